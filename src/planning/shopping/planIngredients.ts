import {
  type CategoryGroups,
  type MergedIngredient,
  mergeIngredientsLocalWithRecipes,
} from '../../domain/ingredientMerging'
import type { MealPlans, Recipe } from '../../domain/records'

/**
 * What is needed to cook everything in these days' meals, disabled meals included. A recipe planned twice
 * counts twice; one that has left the library adds nothing.
 */
export function mergePlanIngredients(
  days: MealPlans[],
  recipes: Pick<Recipe, 'id' | 'name' | 'ingredients'>[],
): CategoryGroups<MergedIngredient> {
  const library = new Map(recipes.map(recipe => [recipe.id, recipe]))
  const planned = days.flatMap(meals => Object.values(meals).flatMap(meal => meal.recipes))
  return mergeIngredientsLocalWithRecipes(
    planned.flatMap(({ id, name }) => {
      const recipe = library.get(id)
      return (recipe?.ingredients ?? []).map(item => ({
        item,
        recipeId: id,
        recipeName: recipe?.name || name,
      }))
    }),
  )
}
