import { ALL_CATEGORIES } from '../../domain/recipeCategories'
import type { Translate } from '.'
import { foodName } from './foodName'

/**
 * A recipe's category or tag in the shown language, for as long as it bears a name that the app gave it or is a food.
 * Names of the user's own stay as they are.
 */
export function recipeLabel(t: Translate, name: string): string {
  if (name === ALL_CATEGORIES) return t('recipes.categoryAll')
  const key = `recipes.label.${name}` as const
  const label = t(key)
  return label === key ? foodName(t, name) : label
}
