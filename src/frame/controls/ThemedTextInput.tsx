import type { ComponentPropsWithRef } from 'react'
import { TextInput, type TextStyle } from 'react-native'
import { withThemeFont } from '../theme/fontRule'
import { useTheme } from '../theme/ThemeProvider'

export type ThemedTextInputProps = ComponentPropsWithRef<typeof TextInput>

/** A browser frames the field being typed in; the caret tells as much, as on the phone. */
export const noFocusFrame: TextStyle = { outlineWidth: 0, outlineStyle: 'solid' }

export function ThemedTextInput({ style, ...rest }: ThemedTextInputProps) {
  const { themeStyle } = useTheme()
  return <TextInput {...rest} style={[noFocusFrame, withThemeFont(themeStyle, style)]} />
}
