import { Appearance } from 'react-native'

/** Makes the system's own controls light or dark for this app; "system" follows the device again. */
export function overrideAppearance(appearance: 'system' | 'light' | 'dark'): void {
  Appearance.setColorScheme(appearance === 'system' ? 'unspecified' : appearance)
}
