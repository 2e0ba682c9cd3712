import { buildExtras } from './buildExtras'

/**
 * Where the back end answers, as the app was built ("backendUrl", EXPO_PUBLIC_BACKEND_URL) or else on this machine. Paths
 * such as "/api/ai/chat/tasks" follow it: its closing "/" is left out.
 */
export function getBackendBaseUrl(): string {
  const { backendUrl } = buildExtras()
  const built = typeof backendUrl === 'string' && backendUrl
  return (built || process.env.EXPO_PUBLIC_BACKEND_URL || localAddress()).replace(/\/$/, '')
}

function localAddress(): string {
  // The local back end serves the browser build and the API from one address.
  if (process.env.EXPO_OS === 'web') return globalThis.location.origin
  // Under this address the Android emulator reaches the machine that it runs on.
  return process.env.NODE_ENV === 'production' ? '' : 'http://10.0.2.2:8420'
}
