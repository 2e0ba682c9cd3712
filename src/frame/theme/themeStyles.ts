import type { ViewStyle } from 'react-native'
import { getThemeColors, type ThemeColors } from './colors'
import { useTheme } from './ThemeProvider'
import type { ThemeStyle } from './themePreferences'

/** Put last in an element's style: the theme's outline then wins over the screen's own. Absent in classic. */
export interface ThemeShapeStyles {
  handdrawn: boolean
  illustrated: boolean
  cardStyle?: ViewStyle
  fieldStyle?: ViewStyle
  buttonStyle?: ViewStyle
  floatingButtonStyle?: ViewStyle
  chipStyle?: ViewStyle
}

/** A sticker: even corners, a strong outline, a thicker bottom edge. */
function sticker(colors: ThemeColors, radius: number, extraBottom: number): ViewStyle {
  return {
    borderWidth: 1.5,
    borderBottomWidth: 1.5 + extraBottom,
    borderColor: colors.borderStrong,
    borderRadius: radius,
    // Corner by corner as well, or a screen's own corner radii would stay.
    borderTopLeftRadius: radius,
    borderTopRightRadius: radius,
    borderBottomLeftRadius: radius,
    borderBottomRightRadius: radius,
    shadowOpacity: 0,
    elevation: 0,
  }
}

/** A shape cut by hand: no two corners alike. */
function handCut(
  colors: ThemeColors,
  width: number,
  [topLeft, topRight, bottomLeft, bottomRight]: [number, number, number, number],
): ViewStyle {
  return {
    borderWidth: width,
    borderColor: colors.borderStrong,
    borderTopLeftRadius: topLeft,
    borderTopRightRadius: topRight,
    borderBottomLeftRadius: bottomLeft,
    borderBottomRightRadius: bottomRight,
    shadowOpacity: 0,
    elevation: 0,
  }
}

function buildShapes(colors: ThemeColors, themeStyle: ThemeStyle): ThemeShapeStyles {
  const shapes = { handdrawn: themeStyle === 'handdrawn', illustrated: themeStyle === 'illustrated' }
  if (shapes.illustrated) {
    return {
      ...shapes,
      cardStyle: sticker(colors, 22, 2),
      fieldStyle: sticker(colors, 20, 0),
      buttonStyle: sticker(colors, 18, 2),
      floatingButtonStyle: sticker(colors, 22, 3),
      chipStyle: sticker(colors, 15, 1),
    }
  }
  if (shapes.handdrawn) {
    const buttonStyle = handCut(colors, 1, [15, 18, 17, 13])
    return {
      ...shapes,
      cardStyle: handCut(colors, 1.2, [16, 13, 14, 18]),
      fieldStyle: handCut(colors, 1.2, [21, 18, 18, 23]),
      buttonStyle,
      floatingButtonStyle: buttonStyle,
      chipStyle: handCut(colors, 1, [13, 10, 11, 14]),
    }
  }
  return shapes
}

const built = new Map<ThemeColors, ThemeShapeStyles>()

/** The shapes of a scheme and style: always the same records, as lists compare the styles of their rows. */
function getThemeShapes(colorScheme: 'light' | 'dark', themeStyle: ThemeStyle): ThemeShapeStyles {
  const colors = getThemeColors(colorScheme, themeStyle)
  let shapes = built.get(colors)
  if (!shapes) {
    shapes = buildShapes(colors, themeStyle)
    built.set(colors, shapes)
  }
  return shapes
}

export function useThemeStyles(): ThemeShapeStyles {
  const { colorScheme, themeStyle } = useTheme()
  return getThemeShapes(colorScheme, themeStyle)
}
