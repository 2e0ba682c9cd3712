import { DEFAULT_MEAL_SETTINGS } from '../domain/meals'
import type { MealPlans, MealSetting } from '../domain/records'
import type { TextKey, Translate } from '../frame/texts'

/** The meals of a day that hold recipes: the enabled ones in the user's order, then whatever else was planned. */
export function getVisibleMealTypes(mealPlans: MealPlans, mealSettings: MealSetting[]): string[] {
  const withRecipes = Object.keys(mealPlans).filter(id => mealPlans[id]?.recipes.length)
  const enabled = mealSettings.filter(meal => meal.enabled).map(meal => meal.id)
  return [
    ...enabled.filter(id => withRecipes.includes(id)),
    ...withRecipes.filter(id => !enabled.includes(id)),
  ]
}

/**
 * A meal's name as the plan screens show it: translated while it still has its default name. A usual meal keeps that
 * name in the plans of a user who has deleted it.
 */
export function getMealDisplayName(mealId: string, mealSettings: MealSetting[], t: Translate): string {
  const setting = [...mealSettings, ...DEFAULT_MEAL_SETTINGS].find(meal => meal.id === mealId)
  if (!setting) return mealId
  const isDefault = DEFAULT_MEAL_SETTINGS.some(meal => meal.id === mealId && meal.name === setting.name)
  return isDefault ? t(`plan.${mealId}` as TextKey) : setting.name
}

const STORED_WEEKDAYS = [
  ['周日', 'Sun'],
  ['周一', 'Mon'],
  ['周二', 'Tue'],
  ['周三', 'Wed'],
  ['周四', 'Thu'],
  ['周五', 'Fri'],
  ['周六', 'Sat'],
]

/** A plan's stored weekday in the language shown; other texts stay as they are. */
export function translateWeekday(stored: string, t: Translate): string {
  const day = STORED_WEEKDAYS.findIndex(names => names.includes(stored))
  return day < 0 ? stored : t(`plan.weekday${day}`)
}

/** The weekday of a local date in the language shown. */
export function weekdayName(date: Date, t: Translate): string {
  return t(`plan.weekday${date.getDay()}`)
}
