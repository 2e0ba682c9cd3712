/*
 * Makes PDF files of recipes and plans. Each generator embeds the photos, builds the page and
 * hands it to print, which names the file and moves it into the cache directory. The order
 * matters, as the page can show only pictures that are already in its data.
 */
import type { Recipe } from '../../domain/records'
import type { ResolvedLanguage } from '../../frame/languageChoice'
import { translators } from '../../frame/texts'
import { cacheDirectory, moveFile } from '../../platform/files'
import { printToPdf } from '../../platform/printing'
import { buildPlanSharePdfHtml } from './planPdf'
import type { PlanPosterInput } from './planPoster'
import { embedRecipeImages } from './preparedPosters'
import { buildRecipeSharePdfHtml } from './recipePdf'
import type { ShareImageData } from './shareImages'

export interface SharePdf {
  uri: string
  fileName: string
  pageCount: number
  printedInBrowser: false
}

/**
 * In points, of which 72 make an inch.
 */
const A4 = { width: 595, height: 842 }
const LONGEST_NAME = 48

/** One recipe with all its photos on A4. */
export async function generateRecipeSharePdf(input: {
  recipe: Recipe
  language: ResolvedLanguage
}): Promise<SharePdf> {
  const { recipe, language } = input
  const imageData = await embedRecipeImages(recipe)
  const page = buildRecipeSharePdfHtml({ ...input, generatedAt: new Date(), imageData })
  return print(page, recipe.name, translators[language]('shareDocument.completeRecipe'))
}

/** A planned day or week on A4, with its recipes and their photos. */
export async function generatePlanSharePdf(input: PlanPosterInput): Promise<SharePdf> {
  const imageData: ShareImageData = {}
  // One recipe after the other keeps a single photo open at a time, and each recipe gets its own
  // time limit. The keys contain the recipe's id, so the records merge without clashing.
  for (const recipe of input.recipes) Object.assign(imageData, await embedRecipeImages(recipe))
  const page = buildPlanSharePdfHtml({ ...input, generatedAt: new Date(), imageData })
  const t = translators[input.language]
  return input.mode === 'weekly'
    ? print(page, input.plan.dateRange, t('shareDocument.weeklyPlan'))
    : print(page, input.plan.date, t('shareDocument.mealPlan'))
}

async function print(page: string, about: string, kind: string): Promise<SharePdf> {
  const ending = safeFileName(kind.toLowerCase())
  // An empty subject is replaced by the kind, which then stands twice, as in
  // weekly-menu-weekly-menu.pdf.
  const fileName = `${about ? safeFileName(about) : ending}-${ending}.pdf`
  const { uri: printed, pageCount } = await printToPdf(page, A4)
  // The address is encoded while fileName stays readable: 100% becomes 100%25 here. Equal names
  // lead to the same address, so a new print takes the place of the last one.
  const uri = `${cacheDirectory()}${encodeURIComponent(fileName)}`
  await moveFile(printed, uri)
  return { uri, fileName, pageCount, printedInBrowser: false }
}

/** A name that every file system takes. */
function safeFileName(text: string): string {
  // Each run of forbidden characters, spaces and hyphens shrinks to one hyphen first, so taking
  // one off either end is enough.
  const name = text.replace(/[\\/:*?"<>|\s-]+/g, '-').replace(/^-|-$/g, '')
  // Spreading cuts by whole code points, where a plain slice could halve an emoji and make
  // encodeURIComponent throw.
  return [...name].slice(0, LONGEST_NAME).join('') || 'quorvel'
}
