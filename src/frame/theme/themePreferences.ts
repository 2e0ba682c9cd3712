import { createStoredChoice, oneOf } from '../../data/storedChoice'
import { THEME_STYLES } from './styles'

export type ThemePreference = 'system' | 'light' | 'dark'

export const themeChoice = createStoredChoice(
  'app_theme',
  'system',
  oneOf<ThemePreference>(['system', 'light', 'dark']),
  { travelsInBackup: true },
)

export const THEME_STYLE_STORAGE_KEY = 'app_theme_style'

export const themeStyleChoice = createStoredChoice(THEME_STYLE_STORAGE_KEY, 'classic', oneOf(THEME_STYLES), {
  travelsInBackup: true,
  undoFailedWrite: true,
})
