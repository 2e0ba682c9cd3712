import { AppState } from 'react-native'

/** Whether the app is in the foreground. */
export function isAppActive(): boolean {
  return AppState.currentState !== 'background' && AppState.currentState !== 'inactive'
}

/** Tells of every change between foreground (true) and background (false); gives the function that ends it. */
export function subscribeAppActive(listener: (active: boolean) => void): () => void {
  const subscription = AppState.addEventListener('change', state => listener(state === 'active'))
  return () => subscription.remove()
}
