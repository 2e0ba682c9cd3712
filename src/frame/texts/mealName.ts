import { DEFAULT_MEAL_SETTINGS } from '../../domain/meals'
import type { MealSetting } from '../../domain/records'
import type { TextKey, Translate } from '.'

/**
 * A meal's name as the app shows it: translated while it still has its default name. A usual meal keeps that name in
 * the plans of a user who has deleted it.
 */
export function getMealDisplayName(mealId: string, mealSettings: MealSetting[], t: Translate): string {
  const setting = [...mealSettings, ...DEFAULT_MEAL_SETTINGS].find(meal => meal.id === mealId)
  if (!setting) return mealId
  const isDefault = DEFAULT_MEAL_SETTINGS.some(meal => meal.id === mealId && meal.name === setting.name)
  return isDefault ? t(`plan.${mealId}` as TextKey) : setting.name
}
