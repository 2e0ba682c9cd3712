import { ALL_CATEGORIES } from '../../domain/recipeCategories'
import { type RecipeSortKey, sortRecipes } from '../../domain/recipeSearch'
import type { CookRecord, PlannedRecipe } from '../../domain/records'
import type { ResolvedLanguage } from '../../frame/languageChoice'

/** How names sort in each language. */
const COLLATION_LOCALES: Record<ResolvedLanguage, string> = {
  zh: 'zh-Hans-CN',
  'zh-Hant': 'zh-Hant-TW',
  en: 'en',
}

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
