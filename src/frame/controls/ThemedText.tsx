import type { ComponentPropsWithRef } from 'react'
import { Text } from 'react-native'
import { withThemeFont } from '../theme/fontRule'
import { useTheme } from '../theme/ThemeProvider'

export interface ThemedTextProps extends ComponentPropsWithRef<typeof Text> {
  /** Says what the text is for; it changes nothing in the drawing. */
  variant?: 'heading'
}

/** Every text of the app: the toolkit's text in the theme style's font. */
export function ThemedText({ variant: _, style, ...rest }: ThemedTextProps) {
  const { themeStyle } = useTheme()
  return <Text {...rest} style={withThemeFont(themeStyle, style)} />
}
