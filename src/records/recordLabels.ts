import { DEFAULT_MEAL_SETTINGS } from '../domain/meals'
import type { MealSetting } from '../domain/records'
import { type TextKey, type Translate, translators } from '../frame/texts'

/** The name that the user gave a cooked dish. Without one it was stored as untitled, in the language of that day. */
export function givenDishName(recipeName: string): string {
  const isUntitled = Object.values(translators).some(t => t('record.unnamedRecipe') === recipeName)
  return isUntitled ? '' : recipeName
}

export function dishLabel(recipeName: string, t: Translate): string {
  return givenDishName(recipeName) || t('record.unnamedRecipe')
}

/** What a record's meal is called, also when its setting has gone or it never had one. */
export function getMealTypeLabel(mealType: string, mealSettings: MealSetting[], t: Translate): string {
  const usual = DEFAULT_MEAL_SETTINGS.find(meal => meal.id === mealType)
  const { name } = mealSettings.find(meal => meal.id === mealType) ?? usual ?? { name: '' }
  if (usual?.name === name) return t(`plan.${mealType}` as TextKey)
  return name || mealType || t('record.uncategorized')
}
