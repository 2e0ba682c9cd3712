import type { ThemeStyle } from './themePreferences'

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
  /** Text and icons on a `primary` fill. */
  onPrimary: string
}

const classicLight: ThemeColors = {
  background: '#F4F1EC',
  surface: '#ffffff',
  card: '#ffffff',
  surfaceAlt: '#F8F5F0',
  surfaceMuted: '#EEE8DF',
  text: '#222222',
  textSecondary: '#5F584D',
  textMuted: '#7A7368',
  border: '#E8E2D8',
  borderStrong: '#DCD4C8',
  overlay: 'rgba(17, 14, 10, 0.42)',
  primary: '#D97757',
  primarySoft: '#F6E9E3',
  danger: '#ff4757',
  dangerSoft: '#fff5f5',
  success: '#22c55e',
  successSoft: '#f0fdf4',
  icon: '#7A7368',
  onPrimary: '#ffffff',
}

const classicDark: ThemeColors = {
  background: '#0f1115',
  surface: '#171a21',
  card: '#171a21',
  surfaceAlt: '#1f2430',
  surfaceMuted: '#2a3040',
  text: '#f3f4f6',
  textSecondary: '#c4c8d0',
  textMuted: '#949aa6',
  border: '#2e3442',
  borderStrong: '#434c5f',
  overlay: 'rgba(0, 0, 0, 0.65)',
  primary: '#e08a6a',
  primarySoft: '#3d2a1f',
  danger: '#ff6b78',
  dangerSoft: '#3d2228',
  success: '#34d399',
  successSoft: '#1a3d2e',
  icon: '#c4c8d0',
  onPrimary: '#ffffff',
}

const handdrawnLight: ThemeColors = {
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
  onPrimary: '#FFFBEE',
}

const handdrawnDark: ThemeColors = {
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
  onPrimary: '#292725',
}

const illustratedLight: ThemeColors = {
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
  onPrimary: '#FFFFFF',
}

const illustratedDark: ThemeColors = {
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
  onPrimary: '#322321',
}

/** The palette of a colour scheme and theme style: always the same record, so it costs nothing on every draw. */
export function getThemeColors(
  colorScheme: 'light' | 'dark' | null | undefined,
  themeStyle: ThemeStyle = 'classic',
): ThemeColors {
  const dark = colorScheme === 'dark'
  if (themeStyle === 'illustrated') return dark ? illustratedDark : illustratedLight
  if (themeStyle === 'handdrawn') return dark ? handdrawnDark : handdrawnLight
  return dark ? classicDark : classicLight
}
