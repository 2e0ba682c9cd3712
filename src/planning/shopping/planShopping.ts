import type { CategoryGroups, MergedIngredient } from '../../domain/ingredientMerging'
import type { NewShoppingItem, PantryItem, ShoppingItem } from '../../domain/records'
import type { Translate } from '../../frame/texts'
import { foodName } from '../../frame/texts/foodName'
import type { PlanWeek } from '../planWeeks'
import { smallerLine } from './lineAmounts'
import { rowsInScope } from './shoppingList'
import {
  filterShoppingRowsByPantry,
  flattenMergedIngredientsForShopping,
  reconcileShoppingRows,
  shoppingItemMergeKey,
} from './shoppingRows'

interface PlanShopping {
  ingredients: CategoryGroups<MergedIngredient>
  /** The whole list, of every week. */
  shoppingItems: ShoppingItem[]
  pantryItems: Pick<PantryItem, 'canonicalName'>[]
}

interface DayShopping extends PlanShopping {
  /** What all days of the week need together. */
  weekIngredients: CategoryGroups<MergedIngredient>
}

export interface ShoppingAdditions {
  additions: NewShoppingItem[]
  /** Names left out because the pantry has them. */
  excluded: string[]
}

/** The rows that a week's list shows, its single days' among them. */
const rowsOfWeek = ({ key, plans }: Pick<PlanWeek, 'key' | 'plans'>, rows: ShoppingItem[]) =>
  rowsInScope(rows, { weekKey: key, currentWeekPlanIds: plans.map(plan => plan.id) })

/** After everything that is on the list. */
function nextSortOrder(shoppingItems: ShoppingItem[]): number {
  return shoppingItems.reduce((next, item) => Math.max(next, item.sortOrder + 1), 0)
}

function leaveOutPantry(needed: NewShoppingItem[], pantryItems: PlanShopping['pantryItems']) {
  const pantryNames = pantryItems.map(item => item.canonicalName)
  const missingAtHome = filterShoppingRowsByPantry(needed, pantryNames)
  const missingNames = new Set(missingAtHome.map(row => row.canonicalName))
  const excluded = new Set(needed.map(row => row.canonicalName).filter(name => !missingNames.has(name)))
  excluded.delete('')
  return { missingAtHome, excluded: [...excluded] }
}

/**
 * The rows that one day still needs on its week's shopping list. "append" leaves out what waits there already or was
 * bought for this day. "replace" makes the day's rows anew and leaves out only what was bought for it.
 */
export function listDayShopping(
  mode: 'append' | 'replace',
  planId: string,
  week: PlanWeek,
  { ingredients, weekIngredients, shoppingItems, pantryItems }: DayShopping,
): ShoppingAdditions {
  const firstSortOrder = mode === 'replace' ? 0 : nextSortOrder(shoppingItems)
  const needed = flattenMergedIngredientsForShopping(ingredients, planId, firstSortOrder)
  const { missingAtHome, excluded } = leaveOutPantry(needed, pantryItems)
  const listed = rowsOfWeek(week, shoppingItems).filter(({ sourcePlanId, done }) =>
    sourcePlanId === planId ? mode === 'append' || done : !done,
  )
  const listedForDay = listed.filter(row => row.sourcePlanId === planId)
  // Rows of the whole week are for this day, too, and so is what other days have listed beyond their need.
  const lackedByWeek = new Map(
    reconcileShoppingRows(
      listed,
      flattenMergedIngredientsForShopping(weekIngredients, week.key, 0),
    ).additions.map(row => [shoppingItemMergeKey(row), row.text]),
  )
  const additions = reconcileShoppingRows(listedForDay, missingAtHome).additions.flatMap(row => {
    const lacked = lackedByWeek.get(shoppingItemMergeKey(row))
    const text = lacked && smallerLine(row.text, lacked)
    return text ? [{ ...row, text }] : []
  })
  return { additions, excluded }
}

export interface WeekShopping extends ShoppingAdditions {
  /** Names that the week's list already has, and how many of them are bought. */
  preservedCount: number
  purchasedMatchCount: number
  /** Whether the week already has rows, whatever they are. */
  isListed: boolean
}

/** What the whole week still needs on its shopping list, its single days' rows counting as listed. */
export function listWeekShopping(
  week: PlanWeek,
  { ingredients, shoppingItems, pantryItems }: PlanShopping,
): WeekShopping {
  const needed = flattenMergedIngredientsForShopping(ingredients, week.key, nextSortOrder(shoppingItems))
  const { missingAtHome, excluded } = leaveOutPantry(needed, pantryItems)
  const listed = rowsOfWeek(week, shoppingItems)
  return { ...reconcileShoppingRows(listed, missingAtHome), excluded, isListed: listed.length > 0 }
}

/** How much longer the list is now, and what isn't on it because it is at home. */
export function describeAdditions({ additions, excluded }: ShoppingAdditions, t: Translate): string {
  const added = t('plan.generateShoppingSyncSuccess', additions.length)
  const names = excluded.map(name => foodName(t, name)).join(t('common.listComma'))
  const atHome = names && t('plan.generateShoppingExcludedHint', names)
  return atHome ? `${added}\n\n${atHome}` : added
}
