import { isRecord, parseJson } from './json'
import type { MealPlans, MealSetting, Plan, PlanMeal, PlanRecipeRef } from './records'

export const DEFAULT_MEAL_SETTINGS: MealSetting[] = [
  { id: 'breakfast', name: '早餐', enabled: true, time: '08:00' },
  { id: 'lunch', name: '午餐', enabled: true, time: '12:00' },
  { id: 'dinner', name: '晚餐', enabled: true, time: '18:30' },
]

export function getMealEmoji(mealId: string): string {
  if (mealId === 'breakfast') return '🍳'
  return mealId === 'lunch' ? '🍱' : '🍽\uFE0F'
}

/** HH:MM, 00:00 to 23:59, as meal settings store it. */
export function isMealTime(value: unknown): value is string {
  return typeof value === 'string' && /^([01]\d|2[0-3]):[0-5]\d$/.test(value)
}

/** An empty meal for each configured one, enabled or not. */
export function createDefaultMealPlans(mealSettings: MealSetting[] = DEFAULT_MEAL_SETTINGS): MealPlans {
  return Object.fromEntries(mealSettings.map(({ id }): [string, PlanMeal] => [id, { id, recipes: [] }]))
}

/** A plan's stored meals: every configured one first, then those that are no longer configured. */
export function normalizeMealPlans(
  text: string | null | undefined,
  mealSettings: MealSetting[] = DEFAULT_MEAL_SETTINGS,
): MealPlans {
  const stored = parseJson(text, {})
  const meals = new Map(Object.entries(createDefaultMealPlans(mealSettings)))
  for (const [key, meal] of Object.entries(isRecord(stored) ? stored : {})) {
    const { id, recipes } = isRecord(meal) ? meal : {}
    meals.set(key, {
      id: id ? String(id) : key,
      recipes: Array.isArray(recipes) ? recipes.filter(isPlannedRecipe) : [],
    })
  }
  return Object.fromEntries(meals)
}

/** A damaged element must not keep the rest of the day from showing. */
const isPlannedRecipe = (value: unknown): value is PlanRecipeRef =>
  isRecord(value) && typeof value.name === 'string' && typeof (value.category ?? '') === 'string'

/**
 * The id for a new plan: its date, or a numbered one when a plan that was moved to another date still
 * has that id. Without this the new plan would replace the moved one.
 */
export function freePlanId(date: string, plans: Pick<Plan, 'id' | 'date'>[]): string {
  const taken = new Set(plans.filter(plan => plan.date !== date).map(plan => plan.id))
  let id = date
  for (let count = 2; taken.has(id); count++) id = `${date}-${count}`
  return id
}
