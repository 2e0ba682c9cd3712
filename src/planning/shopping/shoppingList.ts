import { normalizePantryIngredientName, pantryKey, storedName } from '../../domain/foods'
import { inferRecipeIngredientCategory } from '../../domain/ingredientCategories'
import { readTypedIngredient } from '../../domain/ingredientLines'
import { groupByCategory, inDisplayOrder } from '../../domain/ingredientMerging'
import { isPantryQuantity } from '../../domain/pantryDetails'
import type { NewPantryItem, NewShoppingItem, PantryItem, Plan, ShoppingItem } from '../../domain/records'
import type { Translate } from '../../frame/texts'
import { ingredientCategoryLabel } from '../../frame/texts/ingredientCategoryLabel'
import { readListedLine } from './lineAmounts'

/** Which of the stored rows a list shows. */
export interface ShoppingScope {
  /** The source of rows for a whole week; left out, the list holds every row there is. */
  weekKey?: string
  currentWeekPlanIds: string[]
}

export function rowsInScope(rows: ShoppingItem[], scope: ShoppingScope): ShoppingItem[] {
  if (!scope.weekKey) return rows
  const sources = new Set([scope.weekKey, ...scope.currentWeekPlanIds])
  return rows.filter(row => row.sourcePlanId && sources.has(row.sourcePlanId))
}

export function plansInScope(plans: Plan[], scope: ShoppingScope): Plan[] {
  return scope.weekKey ? plans.filter(plan => scope.currentWeekPlanIds.includes(plan.id)) : plans
}

export type ShoppingCategoryGroup = [category: string, rows: ShoppingItem[]]

export function groupShoppingRows(rows: ShoppingItem[]): ShoppingCategoryGroup[] {
  return inDisplayOrder(
    groupByCategory(
      rows,
      row => row.category || '其他',
      row => row,
    ),
  )
}

/** A row typed by hand, at the end of the list. */
export function createShoppingRow(
  typed: string,
  listed: ShoppingItem[],
  weekKey: string | undefined,
): NewShoppingItem {
  const text = typed.trim()
  const { name } = readTypedIngredient(text)
  return {
    text,
    canonicalName: storedName(name),
    category: inferRecipeIngredientCategory({ name }),
    done: false,
    sortOrder: listed.length === 0 ? 0 : Math.max(...listed.map(row => row.sortOrder)) + 1,
    sourcePlanId: weekKey,
  }
}

/** What a row becomes at home, where it joins food of another name for the same; nothing when it names no food. */
export function toPantryItem(
  row: ShoppingItem,
  weekKey: string | undefined,
  pantryItems: Pick<PantryItem, 'canonicalName'>[] = [],
): NewPantryItem | undefined {
  const boughtName = normalizePantryIngredientName(row.canonicalName)
  if (!boughtName) return undefined
  const { amount } = readListedLine(row.text)
  const key = pantryKey(boughtName)
  const atHome = pantryItems.find(item => pantryKey(item.canonicalName) === key)
  return {
    canonicalName: atHome?.canonicalName ?? boughtName,
    category: row.category || inferRecipeIngredientCategory({ name: boughtName }),
    quantity: amount && isPantryQuantity(amount) ? amount : undefined,
    sourcePlanId: weekKey,
  }
}

/** The list as a text to paste into a message. */
export function writePendingList(groups: ShoppingCategoryGroup[], t: Translate): string {
  const blocks = groups.map(([category, rows]) =>
    [`【${ingredientCategoryLabel(t, category)}】`, ...rows.map(row => `□ ${row.text}`)].join('\n'),
  )
  return [t('shopping.copyTitle'), ...blocks].join('\n\n')
}
