import type { StyleProp, TextStyle } from 'react-native'
import { withDrawnWeight } from '../../platform/fonts'
import { HANDDRAWN_FONT_FAMILY, ILLUSTRATED_FONT_FAMILY } from './fontFamilies'
import type { ThemeStyle } from './themePreferences'

const classic: TextStyle = { fontFamily: 'sans-serif' }
// These fonts have a regular face only: a bold text would be smeared or fall back to the system font.
const handdrawn: TextStyle = { fontFamily: HANDDRAWN_FONT_FAMILY, fontWeight: '400' }
const illustrated: TextStyle = { fontFamily: ILLUSTRATED_FONT_FAMILY, fontWeight: '400' }

/** The family that a theme style brings along; none in classic. */
export function getThemeFontFamily(themeStyle: ThemeStyle): string | undefined {
  if (themeStyle === 'handdrawn') return HANDDRAWN_FONT_FAMILY
  if (themeStyle === 'illustrated') return ILLUSTRATED_FONT_FAMILY
}

/** In classic the caller's font wins over the system font; elsewhere the theme's wins over the caller's. */
export function withThemeFont(themeStyle: ThemeStyle, style: StyleProp<TextStyle>): StyleProp<TextStyle> {
  if (themeStyle === 'handdrawn') return [style, handdrawn]
  if (themeStyle === 'illustrated') return [style, illustrated]
  return [classic, withDrawnWeight(style)]
}
