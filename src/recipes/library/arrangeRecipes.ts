import { ALL_CATEGORIES } from '../../domain/recipeCategories'
import { type RecipeSortKey, sortRecipes } from '../../domain/recipeSearch'
import type { CookRecord, PlannedRecipe } from '../../domain/records'
import { COLLATION_LOCALES, type ResolvedLanguage } from '../../frame/languageChoice'

interface Arrangement {
  category: string
  sortKey: RecipeSortKey
  language: ResolvedLanguage
}

/** The recipes of a category in the chosen order: what a search starts from. */
export function arrangeRecipes(
  recipes: PlannedRecipe[],
  cookRecords: CookRecord[],
  { category, sortKey, language }: Arrangement,
): PlannedRecipe[] {
  const chosen =
    category === ALL_CATEGORIES ? recipes : recipes.filter(recipe => recipe.category === category)
  return sortRecipes(chosen, sortKey, COLLATION_LOCALES[language], cookRecords)
}
