import { BottomSheetFlatList, BottomSheetScrollView, BottomSheetTextInput } from '@gorhom/bottom-sheet'
import type { ComponentProps } from 'react'
import { withThemeFont } from '../theme/fontRule'
import { useTheme } from '../theme/ThemeProvider'

/** Inside a sheet these take the place of the toolkit's own, so that scrolling and dragging don't fight. */
export const SheetScrollView = BottomSheetScrollView
export const SheetFlatList = BottomSheetFlatList

/** A text field that the sheet keeps clear of the keyboard. */
export function SheetTextInput({ style, ...rest }: ComponentProps<typeof BottomSheetTextInput>) {
  const { themeStyle } = useTheme()
  return <BottomSheetTextInput {...rest} style={withThemeFont(themeStyle, style)} />
}
