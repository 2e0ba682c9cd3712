import { buildExtras } from './buildExtras'

/** Where all other requests of the app go, too. */
export function backEndAddress(): string {
  const { backendUrl } = buildExtras()
  return String(backendUrl || process.env.EXPO_PUBLIC_BACKEND_URL || location.origin).replace(/\/$/, '')
}
