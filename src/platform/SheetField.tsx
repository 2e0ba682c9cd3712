import { BottomSheetTextInput } from '@gorhom/bottom-sheet'
import type { ComponentType } from 'react'
import type { TextInputProps } from 'react-native'

/** A text field in a bottom sheet, which keeps it clear of the keyboard. Its reference is the toolkit's own. */
export const SheetField = BottomSheetTextInput as ComponentType<TextInputProps>
