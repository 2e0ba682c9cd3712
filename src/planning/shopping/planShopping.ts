import type { CategoryGroups, MergedIngredient } from '../../domain/ingredientMerging'
import type { NewShoppingItem, PantryItem, ShoppingItem } from '../../domain/records'
import {
  filterShoppingRowsByPantry,
  flattenMergedIngredientsForShopping,
  reconcileShoppingRows,
} from './shoppingRows'

interface PlanShopping {
  ingredients: CategoryGroups<MergedIngredient>
  /** The whole list, of every week. */
  shoppingItems: ShoppingItem[]
  pantryItems: Pick<PantryItem, 'canonicalName'>[]
}

/** After everything that is on the list. */
function nextSortOrder(shoppingItems: ShoppingItem[]): number {
  return shoppingItems.reduce((next, item) => Math.max(next, item.sortOrder + 1), 0)
}

/**
 * The rows that one day still needs on the shopping list. "append" leaves out what waits anywhere on the list
 * or was bought for this day. "replace" makes the day's rows anew and leaves out only what was bought for it.
 */
export function listDayShopping(
  mode: 'append' | 'replace',
  planId: string,
  { ingredients, shoppingItems, pantryItems }: PlanShopping,
): NewShoppingItem[] {
  const firstSortOrder = mode === 'replace' ? 0 : nextSortOrder(shoppingItems)
  const needed = flattenMergedIngredientsForShopping(ingredients, planId, firstSortOrder)
  const missingAtHome = filterShoppingRowsByPantry(
    needed,
    pantryItems.map(item => item.canonicalName),
  )
  const listed = shoppingItems.filter(({ sourcePlanId, done }) =>
    mode === 'replace' ? sourcePlanId === planId && done : sourcePlanId === planId || !done,
  )
  return reconcileShoppingRows(listed, missingAtHome).additions
}

export interface WeekShopping {
  additions: NewShoppingItem[]
  /** Names that the week's list already has, and how many of them are bought. */
  preservedCount: number
  purchasedMatchCount: number
  /** Names left out because the pantry has them. */
  excluded: string[]
  /** Whether the week already has rows, whatever they are. */
  isListed: boolean
}

/** What the whole week still needs on its shopping list, its single days' rows counting as listed. */
export function listWeekShopping(
  weekKey: string,
  planIds: string[],
  { ingredients, shoppingItems, pantryItems }: PlanShopping,
): WeekShopping {
  const needed = flattenMergedIngredientsForShopping(ingredients, weekKey, nextSortOrder(shoppingItems))
  const missingAtHome = filterShoppingRowsByPantry(
    needed,
    pantryItems.map(item => item.canonicalName),
  )
  const missingNames = new Set(missingAtHome.map(row => row.canonicalName))
  const excluded = new Set(needed.map(row => row.canonicalName).filter(name => !missingNames.has(name)))
  const sources = new Set([weekKey, ...planIds])
  const listed = shoppingItems.filter(item => item.sourcePlanId && sources.has(item.sourcePlanId))
  return {
    ...reconcileShoppingRows(listed, missingAtHome),
    excluded: [...excluded].filter(Boolean),
    isListed: listed.length > 0,
  }
}
