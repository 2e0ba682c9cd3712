import { ALL_CATEGORIES } from '../../domain/recipeCategories'
import type { Recipe } from '../../domain/records'
import { inSimplifiedCharacters } from '../../domain/simplifiedCharacters'

export type RecipeSelectOption = Pick<Recipe, 'id' | 'name' | 'category' | 'image'>

/** The recipes of a category whose name or category holds the search text. */
export function findOfferedRecipes<Option extends RecipeSelectOption>(
  recipes: Option[],
  category: string,
  searchText: string,
): Option[] {
  const comparable = (text: string) => inSimplifiedCharacters(text.toLowerCase())
  const wanted = comparable(searchText.trim())
  return recipes.filter(recipe => {
    const isInCategory = category === ALL_CATEGORIES || recipe.category.trim() === category
    return isInCategory && [recipe.name, recipe.category].some(text => comparable(text).includes(wanted))
  })
}

/** What else is ticked stays, also what isn't offered at the moment. */
export function toggleRecipe(selected: number[], id: number): number[] {
  return selected.includes(id) ? selected.filter(other => other !== id) : [...selected, id]
}
