import { createDefaultMealPlans, DEFAULT_MEAL_SETTINGS } from './meals'
import type { MealPlans, MealSetting, Plan, PlanRecipeRef } from './records'

/** How plans store the day of the week in every language, by `Date.getDay()`. */
const PLAN_WEEKDAYS = ['周日', '周一', '周二', '周三', '周四', '周五', '周六']

/** YYYY-MM-DD of the local day. */
export function formatLocalPlanDate(date: Date): string {
  const [month, day] = [date.getMonth() + 1, date.getDate()].map(part => String(part).padStart(2, '0'))
  return `${String(date.getFullYear()).padStart(4, '0')}-${month}-${day}`
}

/** Noon of that day, so that no daylight-saving change moves it to another one; an invalid date for other texts. */
export function parseLocalPlanDate(text: string): Date {
  const [, year, month, day] = /^(\d{4})-(\d{2})-(\d{2})$/.exec(text) ?? []
  const date = new Date(Number(year), Number(month) - 1, Number(day), 12)
  return formatLocalPlanDate(date) === text ? date : new Date(Number.NaN)
}

/** Noon of the Monday. A Sunday closes its week. */
export function getMondayOfPlanWeek(date: Date): Date {
  const daysSinceMonday = (date.getDay() + 6) % 7
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() - daysSinceMonday, 12)
}

export function getPlanWeekday(text: string): string | undefined {
  return PLAN_WEEKDAYS[parseLocalPlanDate(text).getDay()]
}

/** Minutes since midnight of H:MM or HH:MM. */
function minutesOfMealTime(time: string | undefined): number | undefined {
  const [, hours, minutes] = /^(\d|[01]\d|2[0-3]):([0-5]\d)$/.exec(time ?? '') ?? []
  return hours === undefined ? undefined : Number(hours) * 60 + Number(minutes)
}

/** The enabled meal nearest to the time of day; of two equally near, the one to come. */
export function getDefaultPlanMealId(mealSettings: MealSetting[], now = new Date()): string {
  const enabled = mealSettings.filter(meal => meal.enabled)
  const nowMinutes = now.getHours() * 60 + now.getMinutes()
  let choice = enabled[0]?.id ?? ''
  let nearest = Number.POSITIVE_INFINITY
  for (const { id, time } of enabled) {
    const mealMinutes = minutesOfMealTime(time || DEFAULT_MEAL_SETTINGS.find(meal => meal.id === id)?.time)
    if (mealMinutes === undefined) continue
    const distance = Math.abs(mealMinutes - nowMinutes)
    if (distance < nearest || (distance === nearest && mealMinutes >= nowMinutes)) {
      choice = id
      nearest = distance
    }
  }
  return choice
}

interface RecipeForPlan {
  /** The plan stored for that date. */
  existingPlan?: Plan | null
  date: string
  /** From `freePlanId`; the date when no other plan can have it. */
  newPlanId?: string
  mealId: string
  recipe: PlanRecipeRef
  mealSettings?: MealSetting[]
}

/** The day's plan with one more recipe in one meal. The existing plan stays as it is. */
export function buildPlanWithRecipe({
  existingPlan,
  date,
  newPlanId = date,
  mealId,
  recipe,
  mealSettings,
}: RecipeForPlan): { plan: Plan; alreadyAdded: boolean; isNewPlan: boolean } {
  const mealPlans: MealPlans = createDefaultMealPlans(mealSettings)
  for (const [key, meal] of Object.entries(existingPlan?.mealPlans ?? {})) {
    mealPlans[key] = { id: meal.id || key, recipes: [...(meal.recipes ?? [])] }
  }
  const meal = mealPlans[mealId] ?? { id: mealId, recipes: [] }
  const alreadyAdded = meal.recipes.some(({ id }) => id === recipe.id)
  mealPlans[mealId] = alreadyAdded ? meal : { ...meal, recipes: [...meal.recipes, recipe] }
  return {
    plan: { id: existingPlan?.id ?? newPlanId, date, weekday: getPlanWeekday(date) ?? '', mealPlans },
    alreadyAdded,
    isNewPlan: !existingPlan,
  }
}
