import type { Recipe } from '../../domain/records'
import type { ResolvedLanguage } from '../../frame/languageChoice'
import { translators } from '../../frame/texts'
import type { RecipePdfGrouping } from './exportJob'

export const RECIPE_PDF_RECIPES_PER_VOLUME = 20

/** One planned file. */
export interface RecipePdfExportBatch {
  /** Counted over the whole job. */
  outputNumber: number
  category?: string
  /** Counted within the category, or the whole job without one. */
  categoryVolumeNumber: number
  categoryTotalVolumes: number
  categoryRecipeCount: number
  recipes: Recipe[]
}

/** The newest first. */
export const sortRecipesForPdf = <Entry extends Pick<Recipe, 'id'>>(recipes: Entry[]): Entry[] =>
  [...recipes].sort((a, b) => b.id - a.id)

export function splitRecipePdfVolumes<Entry>(
  list: Entry[],
  size: number = RECIPE_PDF_RECIPES_PER_VOLUME,
): Entry[][] {
  if (!(size > 0 && size < Infinity)) throw new Error('RECIPE_PDF_INVALID_VOLUME_SIZE')
  const volumes = Array.from({ length: Math.ceil(list.length / size) }, (_, volume) => volume * size)
  return volumes.map(start => list.slice(start, start + size))
}

/** The files of a job, in the order in which they are made. */
export function buildBatchesForGrouping(
  recipes: Recipe[],
  language: ResolvedLanguage,
  grouping: RecipePdfGrouping,
  volumeSize?: number,
): RecipePdfExportBatch[] {
  const sorted = sortRecipesForPdf(recipes)
  const series = new Map<string | undefined, Recipe[]>()
  for (const recipe of sorted) {
    const category = recipe.category.trim() || translators[language]('recipePdf.uncategorized')
    const name = grouping === 'category' ? category : undefined
    series.set(name, [...(series.get(name) ?? []), recipe])
  }
  const batches = [...series].flatMap(([category, all]) =>
    splitRecipePdfVolumes(all, volumeSize).map((recipes, index, volumes) => ({
      ...(category !== undefined && { category }),
      categoryVolumeNumber: index + 1,
      categoryTotalVolumes: volumes.length,
      categoryRecipeCount: all.length,
      recipes,
    })),
  )
  return batches.map((batch, index) => ({ outputNumber: index + 1, ...batch }))
}
