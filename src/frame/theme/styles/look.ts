import type { ViewStyle } from 'react-native'

/** All that makes a theme style. */
export interface ThemeLook {
  light: ThemeColors
  dark: ThemeColors
  /** What letters are drawn in where a colour of the palettes is too pale for them, by that colour. */
  inks: Record<string, string>
  /** Put last in an element's style: they win over the screen's own outline. Null leaves the screens as they are. */
  shapes: ((colors: ThemeColors) => ThemeShapes) | null
  /** Every text is drawn in it. Null leaves them to the system's font. */
  font: ThemeFont | null
  /** Small drawings stand in for line icons and in empty places. */
  drawings: boolean
}

export interface ThemeFont {
  text: { fontFamily: string; fontWeight: '400' }
  file: () => number
}

export interface ThemeShapes {
  cardStyle: ViewStyle
  fieldStyle: ViewStyle
  buttonStyle: ViewStyle
  floatingButtonStyle: ViewStyle
  chipStyle: ViewStyle
}

export interface ThemeColors {
  /** The screen behind everything. */
  background: string
  /** Sheets, bars, panels. */
  surface: string
  card: string
  /** A second, tinted surface: input fields, inner cards, unselected chips. */
  surfaceAlt: string
  /** Muted fills: secondary buttons, image placeholders, progress tracks. */
  surfaceMuted: string
  text: string
  textSecondary: string
  /** Hints, captions, placeholders. */
  textMuted: string
  border: string
  borderStrong: string
  /** The translucent backdrop behind modals and sheets. */
  overlay: string
  /** The accent: active tabs, main buttons, highlights. */
  primary: string
  /** A light accent fill for chips and selected rows. */
  primarySoft: string
  danger: string
  dangerSoft: string
  success: string
  successSoft: string
  /** The default tint of line icons. */
  icon: string
  /** `primary` as the ground of letters. */
  primaryFill: string
  /** Text and icons on a `primaryFill`. */
  onPrimary: string
}
