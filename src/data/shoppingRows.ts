import { storedName } from '../domain/foods'
import { parseIngredientTextLine } from '../domain/ingredientLines'
import type { NewShoppingItem, ShoppingItem } from '../domain/records'
import type { SqlValue } from '../platform/database'
import { IS_LISTED } from './changedRows'
import { type BulkWriteOptions, initDatabase, runBulkWrite } from './database'
import { insertRow, updateRow } from './rowStatements'

interface ShoppingRow {
  id: number
  text: string
  canonical_name: string | null
  category: string
  done: number
  sort_order: number
  source_plan_id: string | null
  created_at: string
}

export type ShoppingItemChanges = Partial<
  Pick<ShoppingItem, 'text' | 'canonicalName' | 'category' | 'done' | 'sortOrder'>
>

const SELECT_ITEMS = `SELECT id, text, canonical_name, category, done, sort_order, source_plan_id, created_at
  FROM shopping_items`

/** In the order of the list. */
export const getAllShoppingItems = (): Promise<ShoppingItem[]> => readShoppingItems('ORDER BY sort_order, id')

/** `which` says, in SQL, which ones and in what order. */
export async function readShoppingItems(which: string, ...params: SqlValue[]): Promise<ShoppingItem[]> {
  const database = await initDatabase()
  return (await database.all<ShoppingRow>(`${SELECT_ITEMS} ${which}`, ...params)).map(toItem)
}

const toItem = (row: ShoppingRow): ShoppingItem => ({
  id: row.id,
  text: row.text,
  // Files of earlier versions let it be missing. One such row must not take the whole list away.
  canonicalName: row.canonical_name?.trim() ?? storedName(parseIngredientTextLine(row.text).name),
  category: row.category,
  done: row.done !== 0,
  sortOrder: row.sort_order,
  sourcePlanId: row.source_plan_id ?? undefined,
  createdAt: row.created_at,
})

/** Gives the new id. */
export async function insertShoppingItem(item: NewShoppingItem): Promise<number> {
  return insertRow(await initDatabase(), 'shopping_items', {
    text: item.text,
    canonical_name: item.canonicalName,
    category: item.category,
    done: Number(item.done),
    sort_order: item.sortOrder,
    source_plan_id: item.sourcePlanId,
    created_at: item.createdAt ?? new Date().toISOString(),
  })
}

export async function insertShoppingItemsBatch(
  items: NewShoppingItem[],
  options?: BulkWriteOptions,
): Promise<void> {
  await runBulkWrite(async () => {
    for (const item of items) await insertShoppingItem(item)
  }, options)
}

/** Takes new rows, and listed ones with what they ask for now. It belongs into a transaction. */
export async function enlargeShoppingList(items: NewShoppingItem[], enlarged: ShoppingItem[]): Promise<void> {
  for (const { id, text } of enlarged) await updateShoppingItem(id, { text })
  await insertShoppingItemsBatch(items, { withinTransaction: true })
}

/** Fields that the changes leave out keep their values. */
export async function updateShoppingItem(id: number, changes: ShoppingItemChanges): Promise<void> {
  const database = await initDatabase()
  const row = await database.first<ShoppingRow>(`${SELECT_ITEMS} WHERE id = ?`, id)
  if (!row) return
  await updateRow(database, 'shopping_items', id, {
    text: changes.text ?? row.text,
    canonical_name: changes.canonicalName ?? row.canonical_name,
    category: changes.category ?? row.category,
    done: changes.done === undefined ? row.done : Number(changes.done),
    sort_order: changes.sortOrder ?? row.sort_order,
  })
}

export async function markShoppingItemsPurchased(ids: number[]): Promise<void> {
  if (ids.length === 0) return
  const database = await initDatabase()
  await database.run(
    `UPDATE shopping_items SET done = 1 WHERE done = 0 AND ${IS_LISTED}`,
    JSON.stringify(ids),
  )
}

export async function deleteShoppingItem(id: number): Promise<void> {
  const database = await initDatabase()
  await database.run('DELETE FROM shopping_items WHERE id = ?', id)
}

/** What was already bought stays on the list. */
export async function deletePendingShoppingItemsBySourcePlanId(sourcePlanId: string): Promise<void> {
  const database = await initDatabase()
  await database.run('DELETE FROM shopping_items WHERE source_plan_id = ? AND done = 0', sourcePlanId)
}

export async function clearShoppingDoneItems(): Promise<void> {
  const database = await initDatabase()
  await database.run('DELETE FROM shopping_items WHERE done <> 0')
}

export async function clearAllShoppingItems(): Promise<void> {
  const database = await initDatabase()
  await database.run('DELETE FROM shopping_items')
}
