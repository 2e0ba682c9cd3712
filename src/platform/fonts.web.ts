import type { Asset } from 'expo-asset'
import type { StyleProp, TextStyle } from 'react-native'

/**
 * Android's own letters, where the machine has them. Chinese ones follow the page's language in each of Noto's
 * regional fonts, but only the Korean one leaves no gap after the apostrophe in "What’s new".
 */
export const SYSTEM_FONT: string = 'AppEmoji, Roboto, "Noto Sans CJK KR", sans-serif'

export const PLAIN_FONT: string | undefined = SYSTEM_FONT

export const SYSTEM_FACES: Record<'serif' | 'mono' | 'medium', TextStyle> = {
  serif: { fontFamily: '"Noto Serif", "Noto Serif CJK SC", Georgia, serif' },
  mono: { fontFamily: 'monospace' },
  medium: { fontFamily: SYSTEM_FONT, fontWeight: '500' },
}

/** Whatever the machine draws in colour. Left to itself, a browser in English may find mere outlines first. */
const EMOJI = 'local("Noto Color Emoji"), local("Apple Color Emoji"), local("Segoe UI Emoji")'

/** The browser draws every weight. */
export const withDrawnWeight = (style: StyleProp<TextStyle>): StyleProp<TextStyle> => style

/** The address of each offered font by its family name. */
export const offeredFonts = new Map<string, string>()

/** Makes fonts, given by family name, available to texts; the browser fetches a font when a text uses it. */
export function offerFonts(fonts: Record<string, Asset>): void {
  if (offeredFonts.size === 0) offerEmoji('AppEmoji')
  for (const [family, { uri }] of Object.entries(fonts)) {
    if (offeredFonts.has(family)) continue
    offeredFonts.set(family, uri)
    document.fonts.add(new FontFace(family, `url("${uri}")`, { display: 'swap' }))
    offerEmoji(family)
  }
}

function offerEmoji(family: string): void {
  document.fonts.add(new FontFace(family, EMOJI, { unicodeRange: 'U+200D, U+FE0F, U+1F300-1FAFF' }))
}

const PATIENCE_MS = 3000

/** Waits for the font of the first texts, though not for long: the browser draws them again when it comes. */
export async function whenDrawable(family: string | undefined): Promise<void> {
  if (!family) return
  const late = new Promise(resolve => setTimeout(resolve, PATIENCE_MS))
  await Promise.race([document.fonts.load(`1em ${family}`), late])
}
