import { BottomSheetFlatList, BottomSheetScrollView } from '@gorhom/bottom-sheet'
import { SheetField } from '../../platform/SheetField'
import { withThemeFont } from '../theme/fontRule'
import { useTheme } from '../theme/ThemeProvider'
import { plainField, type ThemedTextInputProps } from './ThemedTextInput'

/** Inside a sheet these take the place of the toolkit's own, so that scrolling and dragging don't fight. */
export const SheetScrollView = BottomSheetScrollView
export const SheetFlatList = BottomSheetFlatList

/** The themed text field of a sheet, which keeps it clear of the keyboard. */
export function SheetTextInput({ style, ...rest }: ThemedTextInputProps) {
  const { themeStyle } = useTheme()
  return <SheetField {...rest} style={[plainField, withThemeFont(themeStyle, style)]} />
}
