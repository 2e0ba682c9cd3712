import type { ViewStyle } from 'react-native'
import { HANDDRAWN_FONT_FAMILY } from '../fontFamilies'
import type { ThemeColors, ThemeLook } from './look'

/** A recipe book written by hand: ink outlines that no ruler has drawn. */
export const handdrawn: ThemeLook = {
  light: {
    background: '#F3EDDF',
    surface: '#FFFBEE',
    card: '#FFFBEE',
    surfaceAlt: '#F7F1E3',
    surfaceMuted: '#E9E0CE',
    text: '#4D493B',
    textSecondary: '#665F4E',
    textMuted: '#817969',
    border: '#B7AB92',
    borderStrong: '#625B48',
    overlay: 'rgba(45, 40, 29, 0.46)',
    primary: '#BA7751',
    primarySoft: '#D7DDC5',
    danger: '#AD4E43',
    dangerSoft: '#F6E3DA',
    success: '#687D50',
    successSoft: '#E5E9D7',
    icon: '#817969',
    primaryFill: '#A16444',
    onPrimary: '#FFFBEE',
  },
  dark: {
    background: '#0f1115',
    surface: '#232629',
    card: '#232629',
    surfaceAlt: '#2C3033',
    surfaceMuted: '#373C3F',
    text: '#F0EEEA',
    textSecondary: '#CECBC4',
    textMuted: '#ABA9A3',
    border: '#42474A',
    borderStrong: '#747875',
    overlay: 'rgba(8, 10, 12, 0.7)',
    primary: '#D7AE8E',
    primarySoft: '#323A34',
    danger: '#E6A29A',
    dangerSoft: '#432F30',
    success: '#BACBA8',
    successSoft: '#303C32',
    icon: '#C4C5BE',
    primaryFill: '#D7AE8E',
    onPrimary: '#292725',
  },
  inks: { '#BA7751': '#835439', '#AD4E43': '#A64B40', '#687D50': '#5B6D46', '#817969': '#696356' },
  shapes(colors) {
    const buttonStyle = handCut(colors, 1, [15, 18, 17, 13])
    return {
      cardStyle: handCut(colors, 1.2, [16, 13, 14, 18]),
      fieldStyle: handCut(colors, 1.2, [21, 18, 18, 23]),
      buttonStyle,
      floatingButtonStyle: buttonStyle,
      chipStyle: handCut(colors, 1, [13, 10, 11, 14]),
    }
  },
  font: {
    // A regular face only: a bold text would be smeared or fall back to the system font.
    text: { fontFamily: HANDDRAWN_FONT_FAMILY, fontWeight: '400' },
    file: () => require('../../../../assets/fonts/RecipeHand-Regular.ttf'),
  },
  drawings: false,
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
