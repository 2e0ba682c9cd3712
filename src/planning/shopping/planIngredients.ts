import { isWater } from '../../domain/foods'
import {
  type CategoryGroups,
  type MergedIngredient,
  mergeIngredientsLocalWithRecipes,
} from '../../domain/ingredientMerging'
import type { MealPlans, Recipe } from '../../domain/records'
import { type Translate, translators } from '../../frame/texts'

/** What adding up puts into a line by itself. */
const ADDED_WORDS: Record<string, string> = { 个: '個', 千克: '公斤', 适量: '適量' }

function writeTraditional(line: string): string {
  return line.replace(/(?<=\d)(?:个|千克)|适量/g, word => ADDED_WORDS[word] ?? word)
}

/**
 * What is needed to cook everything in these days' meals, disabled meals included, but water. A recipe planned twice
 * counts twice; one that has left the library adds nothing.
 */
export function mergePlanIngredients(
  days: MealPlans[],
  recipes: Pick<Recipe, 'id' | 'name' | 'ingredients'>[],
  t?: Translate,
): CategoryGroups<MergedIngredient> {
  const library = new Map(recipes.map(recipe => [recipe.id, recipe]))
  const planned = days.flatMap(meals => Object.values(meals).flatMap(meal => meal.recipes))
  const merged = mergeIngredientsLocalWithRecipes(
    planned.flatMap(({ id, name }) => {
      const recipe = library.get(id)
      const items = recipe?.ingredients.filter(item => !isWater(item.name)) ?? []
      return items.map(item => ({ item, recipeId: id, recipeName: recipe?.name || name }))
    }),
  )
  if (t === translators['zh-Hant']) {
    for (const entry of Object.values(merged).flat()) entry.text = writeTraditional(entry.text)
  }
  return merged
}
