import { getThemeFontFamily } from '../../frame/theme/fontRule'
import { getRecipeThemeFontAssets, RECIPE_FONT_FORMAT } from '../../frame/theme/fonts'
import type { ThemeStyle } from '../../frame/theme/styles'
import { SYSTEM_FONT } from '../../platform/fonts'
import { addressForPage } from '../../platform/pageFonts'

export interface RecipeBookFont {
  family: string
  /** Where the page finds the font, and how it is written; neither for one of the system's. */
  uri?: string
  format?: string
}

export interface RecipeBookFontSet {
  title: RecipeBookFont
  body: RecipeBookFont
}

/** The reader's font of a theme style. It may have no other letters than those of the text. */
export async function loadRecipeBookFonts(
  themeStyle: ThemeStyle,
  text: () => string,
): Promise<RecipeBookFontSet> {
  const family = getThemeFontFamily(themeStyle)
  const font = family ? await readFont(family, text) : { family: SYSTEM_FONT }
  return { title: font, body: font }
}

async function readFont(family: string, text: () => string): Promise<RecipeBookFont> {
  const asset = getRecipeThemeFontAssets()[family]
  const uri = asset && (await addressForPage(asset, text))
  if (!uri) throw new Error('RECIPE_BOOK_FONT_MISSING')
  return { family, uri, format: RECIPE_FONT_FORMAT }
}
