import { TextInput } from 'react-native'

/** Whether a text field has the keyboard. */
export const isTyping = (): boolean => TextInput.State.currentlyFocusedInput() !== null
