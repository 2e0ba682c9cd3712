import { createStoredChoice, oneOf } from '../storedChoice'

export type ThemePreference = 'system' | 'light' | 'dark'
export type ThemeStyle = 'classic' | 'handdrawn' | 'illustrated'

export const THEME_STYLES: readonly ThemeStyle[] = ['classic', 'handdrawn', 'illustrated']
export const THEME_STYLE_STORAGE_KEY = 'app_theme_style'

export function isAppThemeStyle(value: unknown): value is ThemeStyle {
  return THEME_STYLES.includes(value as ThemeStyle)
}

export const themeChoice = createStoredChoice(
  'app_theme',
  'system',
  oneOf<ThemePreference>(['system', 'light', 'dark']),
  { travelsInBackup: true },
)

export const themeStyleChoice = createStoredChoice(THEME_STYLE_STORAGE_KEY, 'classic', oneOf(THEME_STYLES), {
  travelsInBackup: true,
  undoFailedWrite: true,
})
