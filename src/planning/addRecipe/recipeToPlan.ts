import { DEFAULT_MEAL_SETTINGS } from '../../domain/meals'
import { getMondayOfPlanWeek } from '../../domain/planDates'
import type { MealSetting, Plan, PlanMeal } from '../../domain/records'

/** The days of this week and the next. Earlier days of this week are among them: a meal may be noted afterwards. */
export function listPlanDays(today: Date): Date[] {
  const monday = getMondayOfPlanWeek(today)
  return Array.from(
    { length: 14 },
    (_, day) => new Date(monday.getFullYear(), monday.getMonth(), monday.getDate() + day, 12),
  )
}

/** The meals that a recipe can be put into. Without any settings these are the usual three. */
export function listOfferedMeals(mealSettings: MealSetting[]): MealSetting[] {
  const meals = mealSettings.length > 0 ? mealSettings : DEFAULT_MEAL_SETTINGS
  return meals.filter(meal => meal.enabled)
}

export function listPlannedMeals(plan: Plan | undefined): PlanMeal[] {
  return Object.entries(plan?.mealPlans ?? {})
    .filter(([, meal]) => meal.recipes.length > 0)
    .map(([id, meal]) => ({ ...meal, id }))
}
