import type { StyleProp, TextStyle } from 'react-native'
import { SYSTEM_FONT, withDrawnWeight } from '../../platform/fonts'
import { THEME_LOOKS, type ThemeStyle } from './styles'

const system: TextStyle = { fontFamily: SYSTEM_FONT }

/** The family that a theme style brings along; none in classic. */
export function getThemeFontFamily(themeStyle: ThemeStyle): string | undefined {
  return THEME_LOOKS[themeStyle].font?.text.fontFamily
}

/** In classic the caller's font wins over the system font; elsewhere the theme's wins over the caller's. */
export function withThemeFont(themeStyle: ThemeStyle, style: StyleProp<TextStyle>): StyleProp<TextStyle> {
  const { font } = THEME_LOOKS[themeStyle]
  return font ? [style, font.text] : [system, withDrawnWeight(style)]
}
