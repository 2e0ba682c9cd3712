import type { FontSource } from 'expo-font'
import { HANDDRAWN_FONT_FAMILY, ILLUSTRATED_FONT_FAMILY } from './fontFamilies'

export { HANDDRAWN_FONT_FAMILY, ILLUSTRATED_FONT_FAMILY }

/** The font files by family name. */
export function getRecipeThemeFontAssets(): Record<string, FontSource> {
  return {}
}
