import { Asset } from 'expo-asset'
import { THEME_LOOKS } from './styles'

/** What a generated page writes beside the address of a font it embeds. */
export const RECIPE_FONT_FORMAT = 'truetype'

let assets: Record<string, Asset> | undefined

/** The font files of the theme styles by family name. */
export function getRecipeThemeFontAssets(): Record<string, Asset> {
  assets ??= Object.fromEntries(
    Object.values(THEME_LOOKS).flatMap(({ font }) =>
      font ? [[font.text.fontFamily, Asset.fromModule(font.file())]] : [],
    ),
  )
  return assets
}
