import {
  isPantryDate,
  isPantryQuantity,
  PANTRY_STORAGE_OPTIONS,
  resolvePantryDetails,
} from '../domain/pantryDetails'
import type { NewPantryItem, PantryDetails, PantryItem } from '../domain/records'
import type { SqlValue } from '../platform/database'
import { IS_LISTED } from './changedRows'
import { initDatabase, runDatabaseTransaction } from './database'
import { withLocalDataConsistencyLock } from './localDataLock'
import { type Columns, insertRow, updateRow } from './rowStatements'

interface PantryRow {
  id: number
  canonical_name: string
  category: string
  source_plan_id: string | null
  quantity: string | null
  storage: string | null
  purchased_on: string | null
  expires_on: string | null
  expiry_estimated: number | null
  created_at: string
  updated_at: string
}

export interface PantryUpsertOptions {
  /** Whether new food without an expiry date gets an estimated one; true when left out. */
  defaultExpiry?: boolean
  /** The item to change, whatever its name was. */
  editId?: number
}

export type PantryEdit = { type: 'delete' } | { type: 'category'; category: string }

const SELECT_ITEMS = `SELECT id, canonical_name, category, source_plan_id, quantity, storage, purchased_on,
  expires_on, expiry_estimated, created_at, updated_at FROM pantry_items`

/** By name. */
export const getAllPantryItems = (): Promise<PantryItem[]> => readPantryItems('ORDER BY canonical_name, id')

/** `which` says, in SQL, which ones and in what order. */
export async function readPantryItems(which: string, ...params: SqlValue[]): Promise<PantryItem[]> {
  const database = await initDatabase()
  return (await database.all<PantryRow>(`${SELECT_ITEMS} ${which}`, ...params)).map(toItem)
}

const toItem = (row: PantryRow): PantryItem => ({
  id: row.id,
  canonicalName: row.canonical_name,
  category: row.category,
  sourcePlanId: row.source_plan_id ?? undefined,
  quantity: row.quantity ?? undefined,
  storage: PANTRY_STORAGE_OPTIONS.find(storage => storage === row.storage),
  purchasedOn: row.purchased_on ?? undefined,
  expiresOn: row.expires_on ?? undefined,
  expiryEstimated: row.expiry_estimated === null ? undefined : row.expiry_estimated !== 0,
  createdAt: row.created_at,
  updatedAt: row.updated_at,
})

/**
 * Writes one item in one of four ways: with `editId` the details are replaced as a whole; food of a known
 * name is merged into what is there; food from a backup (it has a creation time) is taken as it is; and
 * new food gets default details.
 */
export async function upsertPantryItem(
  item: NewPantryItem,
  { defaultExpiry = true, editId }: PantryUpsertOptions = {},
): Promise<void> {
  assertPantryDetails(item)
  const now = new Date()
  const database = await initDatabase()
  const canonicalName = item.canonicalName.trim()
  if (editId !== undefined) {
    const changes = await updateRow(database, 'pantry_items', editId, {
      canonical_name: canonicalName,
      category: item.category,
      ...detailColumns(item),
      updated_at: now.toISOString(),
    })
    if (changes === 0) throw new Error('Pantry item no longer exists')
    return
  }
  const stored = await database.first<PantryRow>(`${SELECT_ITEMS} WHERE canonical_name = ?`, canonicalName)
  await insertRow(
    database,
    'pantry_items',
    {
      canonical_name: canonicalName,
      category: item.category,
      source_plan_id: item.sourcePlanId,
      created_at: item.createdAt ?? now.toISOString(),
      updated_at: item.updatedAt ?? now.toISOString(),
      ...detailColumns(settleDetails()),
    },
    `ON CONFLICT (canonical_name) DO UPDATE SET category = excluded.category,
     source_plan_id = excluded.source_plan_id, updated_at = excluded.updated_at,
     quantity = excluded.quantity, storage = excluded.storage, purchased_on = excluded.purchased_on,
     expires_on = excluded.expires_on, expiry_estimated = excluded.expiry_estimated`,
  )

  function settleDetails(): PantryDetails {
    if (stored) return mergeDetails(toItem(stored), item)
    if (item.createdAt) return item
    const expiresOn = defaultExpiry ? item.expiresOn : item.expiresOn || null
    return resolvePantryDetails({ ...item, canonicalName, expiresOn }, now)
  }
}

function assertPantryDetails({ quantity, storage, purchasedOn, expiresOn }: PantryDetails): void {
  if (expiresOn && !isPantryDate(expiresOn)) throw new Error('Invalid pantry expiry date')
  if (purchasedOn && !isPantryDate(purchasedOn)) throw new Error('Invalid pantry purchase date')
  if (storage != null && !PANTRY_STORAGE_OPTIONS.includes(storage)) throw new Error('Invalid pantry storage')
  if (quantity !== undefined && !isPantryQuantity(quantity)) throw new Error('Invalid pantry quantity')
}

/** What the new details leave out stays as it was; only an expiry of null takes the expiry away. */
function mergeDetails(stored: PantryDetails, given: PantryDetails): PantryDetails {
  const merged: PantryDetails = {
    quantity: given.quantity ?? stored.quantity,
    storage: given.storage ?? stored.storage,
    purchasedOn: given.purchasedOn || stored.purchasedOn,
  }
  if (given.expiresOn === null) return merged
  return {
    ...merged,
    expiresOn: given.expiresOn || stored.expiresOn,
    expiryEstimated: given.expiryEstimated ?? (given.expiresOn ? false : stored.expiryEstimated),
  }
}

const detailColumns = (details: PantryDetails): Columns => ({
  quantity: details.quantity?.trim(),
  storage: details.storage,
  purchased_on: details.purchasedOn || null,
  expires_on: details.expiresOn || null,
  expiry_estimated:
    details.expiresOn && details.expiryEstimated !== undefined ? Number(details.expiryEstimated) : null,
})

export async function deletePantryItemByCanonicalName(name: string): Promise<void> {
  const database = await initDatabase()
  await database.run('DELETE FROM pantry_items WHERE canonical_name = ?', name.trim())
}

export async function editPantryItemsById(ids: number[], edit: PantryEdit): Promise<void> {
  if (ids.length === 0) return
  const database = await initDatabase()
  await withLocalDataConsistencyLock(async () => {
    if (edit.type === 'delete') {
      await database.run(`DELETE FROM pantry_items WHERE ${IS_LISTED}`, JSON.stringify(ids))
    } else {
      await database.run(
        `UPDATE pantry_items SET category = ?, updated_at = ? WHERE category <> ? AND ${IS_LISTED}`,
        edit.category,
        new Date().toISOString(),
        edit.category,
        JSON.stringify(ids),
      )
    }
  })
}

/** Adds the food that isn't at home yet; what is there stays untouched. */
export async function insertPantryItemsIfMissing(items: NewPantryItem[]): Promise<void> {
  if (items.length === 0) return
  const now = new Date()
  const database = await initDatabase()
  await runDatabaseTransaction(async () => {
    for (const item of items) {
      const canonicalName = item.canonicalName.trim()
      if (!canonicalName) continue
      await insertRow(
        database,
        'pantry_items',
        {
          canonical_name: canonicalName,
          category: item.category,
          created_at: now.toISOString(),
          updated_at: now.toISOString(),
          ...detailColumns(resolvePantryDetails({ ...item, canonicalName }, now)),
        },
        'ON CONFLICT (canonical_name) DO NOTHING',
      )
    }
  })
}

export async function clearAllPantryItems(): Promise<void> {
  const database = await initDatabase()
  await database.run('DELETE FROM pantry_items')
}
