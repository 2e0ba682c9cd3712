import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { Asset } from 'expo-asset'
import { loadAsync } from 'expo-font'
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native'

export const SYSTEM_FONT: string = 'sans-serif'

/** The same letters in every weight: Android draws the heaviest only where a text names no family. */
export const PLAIN_FONT: string | undefined = undefined

/** Other letters that the phone has. */
export const SYSTEM_FACES: Record<'serif' | 'mono' | 'medium', TextStyle> = {
  serif: { fontFamily: 'serif' },
  mono: { fontFamily: 'monospace' },
  medium: { fontFamily: 'sans-serif-medium' },
}

const bold: TextStyle = { fontWeight: '700' }

/** Android draws a text that names its font family regular or bold, and a semi-bold one regular. */
export function withDrawnWeight(style: StyleProp<TextStyle>): StyleProp<TextStyle> {
  return Number(StyleSheet.flatten(style)?.fontWeight) === 600 ? [style, bold] : style
}

const loading = new Map<string, Promise<void>>()

/** Makes fonts, given by family name, available to texts. */
export function offerFonts(fonts: Record<string, Asset>): void {
  for (const [family, font] of Object.entries(fonts)) {
    const loaded = loadAsync(family, font)
    // Whoever waits for it hears of the failure.
    loaded.catch(() => {})
    loading.set(family, loaded)
  }
}

/**
 * Waits for the fonts of the first screen: a text drawn before its font has come is not drawn again, and icons
 * without theirs take no room. The font of another theme style has long come when the user can choose it.
 */
export async function whenDrawable(family: string | undefined): Promise<void> {
  await Promise.all([MaterialIcons.loadFont(), family && loading.get(family)])
}
