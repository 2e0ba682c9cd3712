import { getAllRecipes } from '../../data/recipeRows'
import { convertLegacyRecipeIngredients } from '../../domain/ingredientLines'
import type { Recipe } from '../../domain/records'
import { readText, writeText } from '../../platform/files'
import type { RecipePdfExportJob } from './exportJob'
import { sortRecipesForPdf } from './pdfBatches'

/** The recipes as they were when the job began; as the library has them now when that record is lost. */
export async function readJobRecipeSnapshot({
  snapshotUri,
  recipeIds,
}: Pick<RecipePdfExportJob, 'snapshotUri' | 'recipeIds'>): Promise<Recipe[]> {
  try {
    const stored: Recipe[] = JSON.parse(await readText(snapshotUri))
    return stored.map(recipe => ({
      ...recipe,
      ingredients: convertLegacyRecipeIngredients(recipe.ingredients),
    }))
  } catch {
    const recipes = selectRecipes(await getAllRecipes(), recipeIds)
    if (recipes.length > 0) await writeText(snapshotUri, JSON.stringify(recipes)).catch(() => {})
    return recipes
  }
}

/** What is printed of a recipe, its ingredients and its steps. Views and food values change by themselves. */
const PRINTED_FIELDS = [
  'id',
  'name',
  'category',
  'tags',
  'image',
  'description',
  'difficulty',
  'duration',
  'ingredients',
  'amount',
  'steps',
]

/** Whether the library reads otherwise than the recipes with which a job goes on. */
export async function haveRecipesChanged(
  job: Pick<RecipePdfExportJob, 'snapshotUri' | 'recipeIds'>,
): Promise<boolean> {
  const [before, now] = await Promise.all([readJobRecipeSnapshot(job), getAllRecipes()])
  const print = (recipes: Recipe[]) => JSON.stringify(sortRecipesForPdf(recipes), PRINTED_FIELDS)
  return print(before) !== print(now)
}

/** Those of the library, in the order of the ids. */
export function selectRecipes(library: Recipe[], ids: number[]): Recipe[] {
  const recipes = new Map(library.map(recipe => [recipe.id, recipe]))
  return ids.flatMap(id => recipes.get(id) ?? [])
}
