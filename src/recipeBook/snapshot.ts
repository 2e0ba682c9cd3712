import { type RecipeSortKey, sortRecipes } from '../domain/recipeSearch'
import type { CookRecord, PlannedRecipe } from '../domain/records'

export interface RecipeBookRecipe extends PlannedRecipe {
  /** How many times the diary names it. */
  cookedCount: number
}

/** The library as it was when the book was opened. */
export interface RecipeBookSnapshot {
  recipes: RecipeBookRecipe[]
  /** In the order that the user gave them. */
  categories: string[]
}

export interface RecipeBookChapter {
  name: string
  recipes: RecipeBookRecipe[]
}

/** Copies the library, so that the book stays as it is while its recipes change. */
export function createRecipeBookSnapshot(
  recipes: PlannedRecipe[],
  categories: string[],
  cookRecords: CookRecord[],
  sortKey: RecipeSortKey,
  locale: string,
): RecipeBookSnapshot {
  const timesCooked = new Map<number | undefined, number>()
  for (const { recipeId } of cookRecords) timesCooked.set(recipeId, (timesCooked.get(recipeId) ?? 0) + 1)
  const copies = recipes.map(recipe => ({
    ...recipe,
    tags: [...recipe.tags],
    ingredients: recipe.ingredients.map(ingredient => ({ ...ingredient })),
    steps: recipe.steps.map(step => ({ ...step })),
    cookedCount: timesCooked.get(recipe.id) ?? 0,
  }))
  return { recipes: sortRecipes(copies, sortKey, locale, cookRecords), categories: [...categories] }
}

/** One chapter a category, in the user's order; categories that are none of the user's any more come last. */
export function groupRecipeBook(
  recipes: RecipeBookRecipe[],
  categories: string[],
  uncategorizedName: string,
): RecipeBookChapter[] {
  const nameOf = (category: string | undefined) => category?.trim() || uncategorizedName
  const chapters = new Map<string, RecipeBookRecipe[]>(categories.map(category => [nameOf(category), []]))
  for (const recipe of recipes) {
    const name = nameOf(recipe.category)
    const chapter = chapters.get(name)
    if (chapter) chapter.push(recipe)
    else chapters.set(name, [recipe])
  }
  return [...chapters].flatMap(([name, recipes]) => (recipes.length > 0 ? [{ name, recipes }] : []))
}
