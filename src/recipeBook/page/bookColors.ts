import { getThemeColors } from '../../frame/theme/colors'
import { THEME_LOOKS, type ThemeStyle } from '../../frame/theme/styles'
import type { ThemeColors } from '../../frame/theme/styles/look'

/** By their names in the style sheet. Only they change when the phone turns dark: the pages stay as they are set. */
export type BookColors = Record<`--${string}`, string>

export function getBookColors(colorScheme: 'light' | 'dark', themeStyle: ThemeStyle): BookColors {
  const colors = getThemeColors(colorScheme, themeStyle)
  const inkOf = (color: string) => THEME_LOOKS[themeStyle].inks[color] ?? color
  return {
    '--background': colors.background,
    '--paper': colors.surface,
    '--ink': colors.text,
    '--muted': inkOf(colors.textMuted),
    '--line': colors.border,
    '--strong': colors.borderStrong,
    '--rust': colors.primary,
    '--rust-ink': inkOf(colors.primary),
    '--wash': colors.primarySoft,
    '--soft': colors.surfaceAlt,
    '--seal': sealColor(colors),
    '--grain': `${colors.border}40`,
    '--shade': colors.overlay,
  }
}

/** A green that belongs to the ink. */
function sealColor({ success, text }: ThemeColors): string {
  const part = (color: string, place: number) => Number.parseInt(color.slice(place, place + 2), 16)
  const mixed = [1, 3, 5].map(place => Math.round(0.35 * part(success, place) + 0.65 * part(text, place)))
  return `#${mixed.map(value => value.toString(16).padStart(2, '0')).join('')}`
}
