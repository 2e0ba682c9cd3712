import { isWater } from '../../domain/foods'
import {
  type CategoryGroups,
  type MergedIngredient,
  mergeIngredientsLocalWithRecipes,
} from '../../domain/ingredientMerging'
import type { MealPlans, Recipe } from '../../domain/records'
import type { ResolvedLanguage } from '../../frame/languageChoice'

/**
 * What is needed to cook everything in these days' meals, disabled meals included, but water. A recipe planned twice
 * counts twice; one that has left the library adds nothing.
 */
export function mergePlanIngredients(
  days: MealPlans[],
  recipes: Pick<Recipe, 'id' | 'name' | 'ingredients'>[],
  language?: ResolvedLanguage,
): CategoryGroups<MergedIngredient> {
  const library = new Map(recipes.map(recipe => [recipe.id, recipe]))
  const planned = days.flatMap(meals => Object.values(meals).flatMap(meal => meal.recipes))
  return mergeIngredientsLocalWithRecipes(
    planned.flatMap(({ id, name }) => {
      const recipe = library.get(id)
      const items = recipe?.ingredients.filter(item => !isWater(item.name)) ?? []
      return items.map(item => ({ item, recipeId: id, recipeName: recipe?.name || name }))
    }),
    language,
  )
}
