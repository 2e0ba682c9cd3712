import { findSameFood, foodKey, storedName } from '../../domain/foods'
import { readTypedIngredient } from '../../domain/ingredientLines'
import { type CategoryGroups, inDisplayOrder, type MergedIngredient } from '../../domain/ingredientMerging'
import type { NewShoppingItem, ShoppingItem } from '../../domain/records'
import type { AmountLanguage } from '../../domain/units'
import { largerLine, lineStillNeeded } from './lineAmounts'

/** The merged ingredients of one or more plans as rows for the shopping list, numbered on from `firstSortOrder`. */
export function flattenMergedIngredientsForShopping(
  merged: CategoryGroups<Pick<MergedIngredient, 'name' | 'text'>>,
  sourcePlanId: string,
  firstSortOrder: number,
): NewShoppingItem[] {
  const ingredients = inDisplayOrder(merged).flatMap(([category, group]) =>
    group.map(({ name, text }) => ({ category, name, text })),
  )
  return ingredients.map(({ category, name, text }, index) => ({
    text,
    canonicalName: storedName(name),
    category,
    done: false,
    sortOrder: firstSortOrder + index,
    sourcePlanId,
  }))
}

/** Leaves out what is at home and closes the gaps in the numbering, from the lowest number that is kept. */
export function filterShoppingRowsByPantry(
  rows: NewShoppingItem[],
  pantryNames: string[],
): NewShoppingItem[] {
  if (!rows.length || !pantryNames.length) return rows
  const findAtHome = findSameFood(pantryNames)
  const kept = rows.filter(row => !findAtHome(row.canonicalName))
  if (kept.length < 2) return kept
  const first = Math.min(...kept.map(row => row.sortOrder))
  return kept.map((row, index) => ({ ...row, sortOrder: first + index }))
}

/** The key by which rows for the same ingredient are found. */
export const shoppingItemMergeKey = (row: Pick<ShoppingItem, 'canonicalName'>): string =>
  foodKey(row.canonicalName)

/**
 * What the list still lacks, how many names it already has, and how many of those are bought. Of a name that is listed
 * with less than is needed it lacks the rest.
 */
export function reconcileShoppingRows(
  existingRows: Pick<ShoppingItem, 'canonicalName' | 'done' | 'text'>[],
  incomingRows: NewShoppingItem[],
  reader: AmountLanguage = 'zh',
): { additions: NewShoppingItem[]; preservedCount: number; purchasedMatchCount: number } {
  const listed = new Map<string, string[]>()
  for (const row of existingRows) {
    const key = shoppingItemMergeKey(row)
    listed.set(key, [...(listed.get(key) ?? []), row.text])
  }
  const purchased = new Set(existingRows.filter(row => row.done).map(shoppingItemMergeKey))
  const incoming = new Map<string, NewShoppingItem>()
  for (const row of incomingRows) {
    const key = shoppingItemMergeKey(row)
    if (key && !incoming.has(key)) incoming.set(key, row)
  }
  const names = [...incoming.keys()]
  return {
    additions: [...incoming].flatMap(([key, row]) => {
      const text = lineStillNeeded(row.text, listed.get(key) ?? [], reader)
      return text ? [{ ...row, text }] : []
    }),
    preservedCount: names.filter(key => listed.has(key)).length,
    purchasedMatchCount: names.filter(key => purchased.has(key)).length,
  }
}

/**
 * Adds what is lacking to the rows that wait for the same, so that no second sync writes 小葱 a second time; only the
 * others are new rows. The week's rows take what any day lacks. A day's take only its own: they are replaced and shared
 * with their day.
 */
export function addToWaitingRows(
  lacking: NewShoppingItem[],
  listed: ShoppingItem[],
  weekKey: string,
  reader: AmountLanguage,
): { additions: NewShoppingItem[]; enlarged: ShoppingItem[] } {
  const placeOf = (row: NewShoppingItem, source = row.sourcePlanId) =>
    `${source} ${shoppingItemMergeKey(row)}`
  const waiting = new Map(listed.filter(({ done }) => !done).map(row => [placeOf(row), row]))
  const findWaiting = (row: NewShoppingItem) =>
    waiting.get(placeOf(row)) ?? waiting.get(placeOf(row, weekKey))
  return {
    additions: lacking.filter(row => !findWaiting(row)),
    enlarged: lacking.flatMap(row => {
      const found = findWaiting(row)
      return found ? { ...found, text: largerLine(found.text, row.text, reader) } : []
    }),
  }
}

/**
 * The name to store for a row whose text was edited: the old one while only words after it changed, so that
 * a note such as 大个的 doesn't cut the row off from its plan.
 */
export function resolveEditedShoppingCanonicalName(
  row: Pick<ShoppingItem, 'text' | 'canonicalName'>,
  newText: string,
): string {
  const text = newText.trim()
  const { name, amount } = readTypedIngredient(text)
  if (amount) return storedName(name)
  if (text === row.text.trim()) return row.canonicalName
  const words = text.split(/\s+/).filter(Boolean)
  const source = foodKey(row.canonicalName)
  const beginsWithSource = words.some((_, index) => foodKey(words.slice(0, index + 1).join(' ')) === source)
  return beginsWithSource ? row.canonicalName : storedName(name)
}
