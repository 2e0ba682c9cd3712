import { getStringAsync } from 'expo-clipboard'
import { AppState, type TextInput } from 'react-native'

/** What was copied last, in any app; blank where the phone doesn't say. */
export const readCopiedText = (): Promise<string> => getStringAsync()

/**
 * Tells when something new may have been copied: the user has come back. Android shows its clipboard only to the
 * window that has the focus, which comes later than the app is active.
 */
export function subscribeReturnOfFocus(listener: () => void): () => void {
  const subscription = AppState.addEventListener('focus', listener)
  return () => subscription.remove()
}

/** Phones keep the lines of a text that is pasted into a field of one line. */
export const keepPastedLines = (
  _onChangeText: (text: string) => void,
): ((field: TextInput | null) => void) | undefined => undefined
