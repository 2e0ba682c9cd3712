import { BackHandler } from 'react-native'

/** Listens for the phone's back key, the latest listener first; true says that the press is dealt with. */
export function subscribeBackKey(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener)
  return () => subscription.remove()
}
