import { NUTRITION_FIELDS, normalizeTotalCalories } from '../../domain/nutrition'
import type { RecipeNutrition } from '../../domain/records'
import type { Translate } from '../texts'

export interface NutritionItem {
  name: string
  /** Absent when the recipe doesn't say. */
  value?: number
  unit: string
  /** What a screen reader says of the item. */
  spoken: string
}

/** The four totals of the whole recipe; none at all when the recipe has no valid one. */
export function listNutritionItems(nutrition: RecipeNutrition, t: Translate): NutritionItem[] {
  const items = NUTRITION_FIELDS.map(({ key, sourceKey, labelKey, unit }) => {
    const name = t(labelKey)
    const value = normalizeTotalCalories(nutrition[key])
    const spoken = [name]
    if (value === undefined) spoken.push(t('recipes.caloriesPlaceholder'))
    else {
      spoken.push(`${value} ${unit}`, t('recipes.nutritionWholeRecipe'))
      if (nutrition[sourceKey] === 'estimated') spoken.push(t('recipes.caloriesEstimated'))
    }
    return { name, value, unit, spoken: spoken.join(t('common.comma')) }
  })
  return items.some(({ value }) => value !== undefined) ? items : []
}
