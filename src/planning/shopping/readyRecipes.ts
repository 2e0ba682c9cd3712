import { findSameFood, isWater } from '../../domain/foods'
import { createNameComparer } from '../../domain/nameOrder'
import { parseLocalPlanDate } from '../../domain/planDates'
import type { MealSetting, PantryItem, Plan, Recipe, ShoppingItem } from '../../domain/records'
import { weekdayName } from '../../frame/dateLabels'
import type { Translate } from '../../frame/texts'
import { getMealDisplayName } from '../../frame/texts/mealName'

export interface CompletedRecipeEntry {
  /** One for each time that a recipe is planned. */
  id: string
  name: string
  date: string
  weekday: string
  mealName: string
}

interface Kitchen {
  recipes: Pick<Recipe, 'id' | 'name' | 'ingredients'>[]
  purchasedRows: Pick<ShoppingItem, 'canonicalName'>[]
  pantryItems: Pick<PantryItem, 'canonicalName'>[]
  mealSettings: MealSetting[]
}

/** The planned recipes whose every ingredient was bought or is at home, in the order in which they are cooked. */
export function listReadyRecipes(
  plans: Plan[],
  { recipes, purchasedRows, pantryItems, mealSettings }: Kitchen,
  t: Translate,
): CompletedRecipeEntry[] {
  const findAtHand = findSameFood([...purchasedRows, ...pantryItems].map(item => item.canonicalName))
  const library = new Map(recipes.map(recipe => [recipe.id, recipe]))
  const compareNames = createNameComparer('zh-Hans-CN')

  function isReady(recipeId: number): boolean {
    const ingredients = library.get(recipeId)?.ingredients ?? []
    const needed = ingredients.filter(({ name }) => name.trim() && !isWater(name))
    return needed.length > 0 && needed.every(({ name }) => findAtHand(name))
  }

  return plans.flatMap(plan => {
    const day = parseLocalPlanDate(plan.date)
    const weekday = Number.isNaN(day.getTime()) ? plan.weekday : weekdayName(day, t)
    return Object.entries(plan.mealPlans).flatMap(([mealId, meal]) =>
      meal.recipes
        .filter(({ id }) => isReady(id))
        .map(({ id, name }) => ({
          id: `${plan.id}:${mealId}:${id}`,
          name: library.get(id)?.name || name,
          date: plan.date,
          weekday,
          mealName: getMealDisplayName(mealId, mealSettings, t),
        }))
        .sort((a, b) => compareNames(a.name, b.name)),
    )
  })
}
