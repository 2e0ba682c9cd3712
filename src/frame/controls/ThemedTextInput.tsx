import type { ComponentProps } from 'react'
import { TextInput } from 'react-native'
import { withThemeFont } from '../theme/fontRule'
import { useTheme } from '../theme/ThemeProvider'

export type ThemedTextInputProps = ComponentProps<typeof TextInput>

export function ThemedTextInput({ style, ...rest }: ThemedTextInputProps) {
  const { themeStyle } = useTheme()
  return <TextInput {...rest} style={withThemeFont(themeStyle, style)} />
}
