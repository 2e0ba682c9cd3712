import { ALL_CATEGORIES } from '../../domain/recipeCategories'
import { asPhrase } from '../../domain/recipeSearch'
import type { Recipe } from '../../domain/records'

export type RecipeSelectOption = Pick<Recipe, 'id' | 'name' | 'category' | 'image'>

/** The recipes of a category whose name or category holds the search text. */
export function findOfferedRecipes<Option extends RecipeSelectOption>(
  recipes: Option[],
  category: string,
  searchText: string,
): Option[] {
  const wanted = asPhrase(searchText.trim())
  return recipes.filter(recipe => {
    const isInCategory = category === ALL_CATEGORIES || recipe.category.trim() === category
    return isInCategory && [recipe.name, recipe.category].some(text => asPhrase(text).includes(wanted))
  })
}

/** What else is ticked stays, also what isn't offered at the moment. */
export function toggleRecipe(selected: number[], id: number): number[] {
  return selected.includes(id) ? selected.filter(other => other !== id) : [...selected, id]
}
