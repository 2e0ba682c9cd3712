import { THEME_LOOKS, type ThemeStyle } from './styles'
import type { ThemeColors } from './styles/look'

export type { ThemeColors }

/** The palette of a colour scheme and theme style: always the same record, so it costs nothing on every draw. */
export function getThemeColors(
  colorScheme: 'light' | 'dark' | null | undefined,
  themeStyle: ThemeStyle = 'classic',
): ThemeColors {
  const { light, dark } = THEME_LOOKS[themeStyle] ?? THEME_LOOKS.classic
  return colorScheme === 'dark' ? dark : light
}
