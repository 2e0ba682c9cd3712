import { DEFAULT_MEAL_SETTINGS } from '../domain/meals'
import { getDefaultPlanMealId } from '../domain/planDates'
import type { CookRecord, MealSetting } from '../domain/records'

/** Text against text: a locale's order would read the digits anew. */
const descending = (a = '', b = '') => (a < b ? 1 : a > b ? -1 : 0)

function byNewest(a: CookRecord, b: CookRecord): number {
  return descending(a.date, b.date) || descending(a.createdAt, b.createdAt) || b.id - a.id
}

/** How a dish went each time, the latest first. */
export function getRecipeRecords(records: CookRecord[], recipeId: number): CookRecord[] {
  return records.filter(record => record.recipeId === recipeId).sort(byNewest)
}

/** The records of a month (YYYY-MM), the latest first. */
export function getMonthRecords(records: CookRecord[], month: string): CookRecord[] {
  return records.filter(record => record.date.startsWith(`${month}-`)).sort(byNewest)
}

/** The records by day, in their order. */
export function groupByDay(records: CookRecord[]): ReadonlyMap<string, CookRecord[]> {
  const days = new Map<string, CookRecord[]>()
  for (const record of records) {
    const day = days.get(record.date)
    if (day) day.push(record)
    else days.set(record.date, [record])
  }
  return days
}

/** How many different meals of a day were recorded. */
export function countMeals(records: CookRecord[]): number {
  return new Set(records.map(record => record.mealType).filter(Boolean)).size
}

/** The meals that a record can belong to: the enabled ones, or all when none is. */
export function listRecordMeals(mealSettings: MealSetting[]): MealSetting[] {
  const enabled = mealSettings.filter(meal => meal.enabled)
  if (enabled.length > 0) return enabled
  return mealSettings.length > 0 ? mealSettings : DEFAULT_MEAL_SETTINGS
}

/** What was cooked at that time is taken for the nearest meal until the user says otherwise. */
export function getUsualRecordMeal(mealSettings: MealSetting[], cookedAt: Date): string {
  const offered = listRecordMeals(mealSettings)
  return getDefaultPlanMealId(offered, cookedAt) || (offered[0]?.id ?? '')
}
