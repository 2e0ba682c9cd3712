import { Asset } from 'expo-asset'
import { HANDDRAWN_FONT_FAMILY, ILLUSTRATED_FONT_FAMILY } from './fontFamilies'

/** What a generated page writes beside the address of a font it embeds. */
export const RECIPE_FONT_FORMAT = 'truetype'

let assets: Record<string, Asset> | undefined

/** The font files of the theme styles by family name. */
export function getRecipeThemeFontAssets(): Record<string, Asset> {
  assets ??= {
    [HANDDRAWN_FONT_FAMILY]: Asset.fromModule(require('../../../assets/fonts/RecipeHand-Regular.ttf')),
    [ILLUSTRATED_FONT_FAMILY]: Asset.fromModule(require('../../../assets/fonts/RecipeRound-Regular.ttf')),
  }
  return assets
}
