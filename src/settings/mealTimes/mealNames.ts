import { DEFAULT_MEAL_SETTINGS } from '../../domain/meals'
import type { MealSetting } from '../../domain/records'
import type { Translate } from '../../frame/texts'
import { getMealDisplayName } from '../../frame/texts/mealName'

const TIME_OF_NEW_MEALS = '20:00'

export const shownMealName = (meal: MealSetting, t: Translate): string =>
  getMealDisplayName(meal.id, [meal], t)

const usualMeal = (id: string) => DEFAULT_MEAL_SETTINGS.find(meal => meal.id === id)

const idFromName = (name: string) => name.toLowerCase().replace(/[\s,]+/g, '_')

const comparable = (name: string) => name.toLocaleLowerCase()

export const hasRepeatedName = (names: string[]): boolean =>
  new Set(names.map(comparable)).size < names.length

/** As the user reads it or as it is stored. */
const isCalled = (meal: MealSetting, name: string, t: Translate) =>
  [shownMealName(meal, t), meal.name].some(own => comparable(own) === comparable(name))

/**
 * The meal to add under this name; none when there is one already. A usual meal that was deleted comes back as
 * itself: the plans still have its dishes.
 */
export function createMeal(name: string, meals: MealSetting[], t: Translate): MealSetting | undefined {
  const wantedId = idFromName(name)
  // A renamed meal keeps its id, under which its plans are stored. The name that it gave up is free again.
  const isRenamed = (meal: MealSetting) =>
    idFromName(meal.name) !== meal.id && usualMeal(meal.id)?.name !== meal.name
  const isThisMeal = (meal: MealSetting) =>
    isCalled(meal, name, t) || (meal.id === wantedId && !isRenamed(meal))
  if (meals.some(isThisMeal)) return undefined

  const deleted = DEFAULT_MEAL_SETTINGS.filter(usual => meals.every(meal => meal.id !== usual.id))
  const returning = deleted.find(usual => isCalled(usual, name, t))
  if (returning) return returning

  let id = wantedId
  for (let count = 2; meals.some(meal => meal.id === id); count++) id = `${wantedId}_${count}`
  return { id, name, enabled: true, time: TIME_OF_NEW_MEALS }
}

/**
 * The meals after their shown names were typed over. A default name stays stored as it is, and follows the reader's
 * language, when its meal is called what that name reads as.
 */
export function renameMeals(typed: string[], meals: MealSetting[], t: Translate): MealSetting[] {
  return meals.map((meal, index) => {
    const name = typed[index] ?? meal.name
    const known = [meal, usualMeal(meal.id)].find(other => other && shownMealName(other, t) === name)
    return { ...meal, name: known?.name ?? name }
  })
}
