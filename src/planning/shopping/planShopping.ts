import type { CategoryGroups, MergedIngredient } from '../../domain/ingredientMerging'
import type { NewShoppingItem, PantryItem, ShoppingItem } from '../../domain/records'
import type { AmountLanguage } from '../../domain/units'
import type { Translate } from '../../frame/texts'
import { foodName } from '../../frame/texts/foodName'
import type { PlanWeek } from '../planWeeks'
import { smallerLine } from './lineAmounts'
import {
  addToWaitingRows,
  filterShoppingRowsByPantry,
  flattenMergedIngredientsForShopping,
  reconcileShoppingRows,
  shoppingItemMergeKey,
} from './neededRows'
import { rowsInScope } from './shoppingList'

interface PlanShopping {
  ingredients: CategoryGroups<MergedIngredient>
  /** The whole list, of every week. */
  shoppingItems: ShoppingItem[]
  pantryItems: Pick<PantryItem, 'canonicalName'>[]
  language: AmountLanguage
}

interface DayShopping extends PlanShopping {
  /** What all days of the week need together. */
  weekIngredients: CategoryGroups<MergedIngredient>
}

export interface ShoppingAdditions {
  additions: NewShoppingItem[]
  /** Rows that wait on the list already, with what they are to ask for now. */
  enlarged: ShoppingItem[]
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
 * What one day still needs on its week's shopping list. "append" leaves out what waits there already or was
 * bought for this day. "replace" makes the day's rows anew and leaves out only what was bought for it.
 */
export function listDayShopping(
  mode: 'append' | 'replace',
  planId: string,
  week: PlanWeek,
  { ingredients, weekIngredients, shoppingItems, pantryItems, language }: DayShopping,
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
      language,
    ).additions.map(row => [shoppingItemMergeKey(row), row.text]),
  )
  const { additions: lackedByDay } = reconcileShoppingRows(listedForDay, missingAtHome, language)
  const lacking = lackedByDay.flatMap(row => {
    const lacked = lackedByWeek.get(shoppingItemMergeKey(row))
    const text = lacked && smallerLine(row.text, lacked, language)
    return text ? [{ ...row, text }] : []
  })
  return { ...addToWaitingRows(lacking, listed, week.key, language), excluded }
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
  { ingredients, shoppingItems, pantryItems, language }: PlanShopping,
): WeekShopping {
  const needed = flattenMergedIngredientsForShopping(ingredients, week.key, nextSortOrder(shoppingItems))
  const { missingAtHome, excluded } = leaveOutPantry(needed, pantryItems)
  const listed = rowsOfWeek(week, shoppingItems)
  const { additions: lacking, ...counts } = reconcileShoppingRows(listed, missingAtHome, language)
  return {
    ...counts,
    ...addToWaitingRows(lacking, listed, week.key, language),
    excluded,
    isListed: listed.length > 0,
  }
}

const nameFoods = (names: string[], t: Translate): string =>
  names.map(name => foodName(t, name)).join(t('common.listComma'))

/** What is said, and of which foods that are listed already more is needed. */
export function withEnlarged(said: string, { enlarged }: ShoppingAdditions, t: Translate): string {
  const names = enlarged.map(row => row.canonicalName)
  return names.length > 0 ? `${said}\n\n${t('plan.generateShoppingMoreHint', nameFoods(names, t))}` : said
}

/** How much longer the list is now, what it asks for more of, and what isn't on it because it is at home. */
export function describeAdditions(shopping: ShoppingAdditions, t: Translate): string {
  const { additions, excluded } = shopping
  const added = withEnlarged(t('plan.generateShoppingSyncSuccess', additions.length), shopping, t)
  return excluded.length > 0
    ? `${added}\n\n${t('plan.generateShoppingExcludedHint', nameFoods(excluded, t))}`
    : added
}
