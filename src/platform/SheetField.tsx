import { BottomSheetTextInput } from '@gorhom/bottom-sheet'

/** A text field in a bottom sheet, which keeps it clear of the keyboard. */
export const SheetField = BottomSheetTextInput
