import { INGREDIENT_CATEGORY_KEYS, isIngredientCategory } from '../../domain/ingredientCategories'
import type { Translate } from '.'

/** The category's name in the shown language; a category that the app doesn't know keeps its own. */
export function ingredientCategoryLabel(t: Translate, category: string): string {
  return isIngredientCategory(category)
    ? t(`shopping.category.${INGREDIENT_CATEGORY_KEYS[category]}`)
    : category
}
