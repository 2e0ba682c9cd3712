import { getThemeColors, type ThemeColors } from './colors'
import { useTheme } from './ThemeProvider'

/** The colours of the scheme and style shown now. */
export function useThemeColors(): ThemeColors {
  const { colorScheme, themeStyle } = useTheme()
  return getThemeColors(colorScheme, themeStyle)
}
