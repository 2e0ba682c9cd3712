import { getThemeColors, type ThemeColors } from './colors'
import { THEME_LOOKS, type ThemeStyle } from './styles'
import type { ThemeShapes } from './styles/look'
import { useTheme } from './ThemeProvider'

/** Put last in an element's style: the theme's outline then wins over the screen's own. Absent in classic. */
export interface ThemeShapeStyles extends Partial<ThemeShapes> {
  handdrawn: boolean
  /** Small drawings stand in for line icons and in empty places. */
  illustrated: boolean
}

const built = new Map<ThemeColors, ThemeShapeStyles>()

/** The shapes of a scheme and style: always the same records, as lists compare the styles of their rows. */
function getThemeShapes(colorScheme: 'light' | 'dark', themeStyle: ThemeStyle): ThemeShapeStyles {
  const colors = getThemeColors(colorScheme, themeStyle)
  let shapes = built.get(colors)
  if (!shapes) {
    const look = THEME_LOOKS[themeStyle]
    shapes = {
      handdrawn: themeStyle === 'handdrawn',
      illustrated: look.drawings,
      ...look.shapes?.(colors),
    }
    built.set(colors, shapes)
  }
  return shapes
}

export function useThemeStyles(): ThemeShapeStyles {
  const { colorScheme, themeStyle } = useTheme()
  return getThemeShapes(colorScheme, themeStyle)
}
