import type { MealPlans, MealSetting } from '../domain/records'
import type { Translate } from '../frame/texts'

/** The meals of a day that hold recipes: the enabled ones in the user's order, then whatever else was planned. */
export function getVisibleMealTypes(mealPlans: MealPlans, mealSettings: MealSetting[]): string[] {
  const withRecipes = Object.keys(mealPlans).filter(id => mealPlans[id]?.recipes.length)
  const enabled = mealSettings.filter(meal => meal.enabled).map(meal => meal.id)
  return [
    ...enabled.filter(id => withRecipes.includes(id)),
    ...withRecipes.filter(id => !enabled.includes(id)),
  ]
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
