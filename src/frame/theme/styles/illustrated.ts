import type { ViewStyle } from 'react-native'
import { ILLUSTRATED_FONT_FAMILY } from '../fontFamilies'
import type { ThemeColors, ThemeLook } from './look'

/** A picture book: rounded letters, stickers, and small drawings with friendly faces. */
export const illustrated: ThemeLook = {
  light: {
    background: '#FFF8F2',
    surface: '#FFFCF8',
    card: '#FFFCF8',
    surfaceAlt: '#F8EDE7',
    surfaceMuted: '#F4E4DB',
    text: '#4F3534',
    textSecondary: '#6C514C',
    textMuted: '#795E59',
    border: '#EAD9D0',
    borderStrong: '#DFC9BF',
    overlay: 'rgba(49, 33, 30, 0.4)',
    primary: '#B04454',
    primarySoft: '#FBE5E4',
    danger: '#AE3F43',
    dangerSoft: '#FBE5E4',
    success: '#496B56',
    successSoft: '#E9F0E5',
    icon: '#795E59',
    primaryFill: '#B04454',
    onPrimary: '#FFFFFF',
  },
  dark: {
    background: '#0f1115',
    surface: '#2D2A28',
    card: '#2D2A28',
    surfaceAlt: '#37312E',
    surfaceMuted: '#403833',
    text: '#F0E8DF',
    textSecondary: '#D2BFB3',
    textMuted: '#B9AA9F',
    border: '#48403B',
    borderStrong: '#665A53',
    overlay: 'rgba(15, 10, 9, 0.65)',
    primary: '#DBA49E',
    primarySoft: '#44302E',
    danger: '#DEA69A',
    dangerSoft: '#45302B',
    success: '#B8C5A8',
    successSoft: '#30392D',
    icon: '#B9AA9F',
    primaryFill: '#DBA49E',
    onPrimary: '#322321',
  },
  inks: { '#B04454': '#AC4251' },
  shapes: colors => ({
    cardStyle: sticker(colors, 22, 2),
    fieldStyle: sticker(colors, 20, 0),
    buttonStyle: sticker(colors, 18, 2),
    floatingButtonStyle: sticker(colors, 22, 3),
    chipStyle: sticker(colors, 15, 1),
  }),
  font: {
    // A regular face only: a bold text would be smeared or fall back to the system font.
    text: { fontFamily: ILLUSTRATED_FONT_FAMILY, fontWeight: '400' },
    file: () => require('../../../../assets/fonts/RecipeRound-Regular.ttf'),
  },
  drawings: true,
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
