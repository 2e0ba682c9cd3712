import { getAllRecipes } from '../../data/recipeRows'
import { convertLegacyRecipeIngredients } from '../../domain/ingredientLines'
import type { Recipe } from '../../domain/records'
import { readText, writeText } from '../../platform/files'
import type { RecipePdfExportJob } from './exportJob'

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

/** Those of the library, in the order of the ids. */
export function selectRecipes(library: Recipe[], ids: number[]): Recipe[] {
  const recipes = new Map(library.map(recipe => [recipe.id, recipe]))
  return ids.flatMap(id => recipes.get(id) ?? [])
}
