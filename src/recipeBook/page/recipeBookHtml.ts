/*
 * Puts data, styles and scripts together into one HTML string. recipeBookData supplies the content
 * for the page, and also for lettersOfRecipeBook, which needs no fonts and can therefore run
 * before they are loaded.
 */
import { jsonInScript } from '../../domain/html'
import type { ResolvedLanguage } from '../../frame/languageChoice'
import type { RecipeBookRecipe } from '../snapshot'
import type { BookColors } from './bookColors'
import { PAGE_FLIP_ENGINE, RECIPE_BOOK_RUNTIME } from './bundledScripts'
import { recipeBookData } from './recipeBookData'
import type { RecipeBookFontSet } from './recipeBookFonts'
import { recipeBookStyles } from './recipeBookStyles'

interface RecipeBookPage {
  recipes: RecipeBookRecipe[]
  categories?: string[]
  language: ResolvedLanguage
  colors: BookColors
  width: number
  height: number
  fonts: RecipeBookFontSet
}

/** The book as a page that brings everything along but its pictures, and fetches nothing. */
export function buildRecipeBookHtml(page: RecipeBookPage): string {
  const { recipes, categories = [], language, colors, width, height, fonts } = page
  const fromFiles = [fonts.title, fonts.body].filter(({ uri }) => uri)
  // Title and body may share a family, which is then named once.
  const fontFamilies = [...new Set(fromFiles.map(({ family }) => family))]
  const data = recipeBookData({ recipes, categories, language, width, height, fontFamilies })
  // Files are allowed as a source only when a font really comes from one.
  const fontSources = fromFiles.some(({ uri }) => uri?.startsWith('file:')) ? 'data: file:' : 'data:'
  const policy = `default-src 'none'; script-src 'unsafe-inline'; style-src 'unsafe-inline'; img-src data:; font-src ${fontSources};`
  const { version, license, script } = PAGE_FLIP_ENGINE
  return `<!DOCTYPE html>
<html lang="${language}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width,initial-scale=1,maximum-scale=1,user-scalable=no">
<meta http-equiv="Content-Security-Policy" content="${policy}">
<style>${recipeBookStyles(colors, width, height, fonts)}</style>
</head>
<body>
<div id="measuring"></div>
<div id="book"></div>
<script id="book-data" type="application/json">${jsonInScript(data)}</script>
<script>/* Vorla ${version}
${license.replaceAll('*/', '* /')} */
${script.replace(/<(\/script)/gi, '<\\$1')}</script>
<script>${RECIPE_BOOK_RUNTIME}</script>
</body>
</html>`
}

/** Every letter that the pages show, page numbers and arrows among them. */
export const lettersOfRecipeBook = (page: Omit<RecipeBookPage, 'fonts' | 'colors'>): string =>
  `0123456789/·←→…${JSON.stringify(recipeBookData({ categories: [], fontFamilies: [], ...page }))}`
