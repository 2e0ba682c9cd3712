import type { IngredientCategory } from '../../domain/records'
import type { TextKey, Translate } from '.'

const CATEGORY_KEYS: Readonly<Record<IngredientCategory, TextKey>> = {
  蔬菜: 'shopping.category.vegetable',
  水果: 'shopping.category.fruit',
  肉类: 'shopping.category.meat',
  海鲜: 'shopping.category.seafood',
  蛋奶: 'shopping.category.dairy',
  调料: 'shopping.category.seasoning',
  粮食: 'shopping.category.grain',
  零食: 'shopping.category.snack',
  饮品: 'shopping.category.drink',
  其他: 'shopping.category.other',
}

/** The category's name in the shown language; a category that the app doesn't know keeps its own. */
export function ingredientCategoryLabel(t: Translate, category: string): string {
  return Object.hasOwn(CATEGORY_KEYS, category) ? t(CATEGORY_KEYS[category as IngredientCategory]) : category
}
