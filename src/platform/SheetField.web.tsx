import { TextInput } from 'react-native'

/** A text field in a bottom sheet; the browser itself keeps it clear of the keyboard. */
export const SheetField = TextInput
