import type { PantryMealReceipt } from '../domain/pantryMealRecords'
import { initDatabase } from './database'

/** Receipts outlive the deletion of all data: a confirmation counts once for good. */
export async function getPantryMealReceipt(key: string): Promise<PantryMealReceipt | null> {
  const database = await initDatabase()
  const row = await database.first<{ value: string }>('SELECT value FROM app_metadata WHERE key = ?', key)
  return row && JSON.parse(row.value)
}

export async function savePantryMealReceipt(key: string, receipt: PantryMealReceipt): Promise<void> {
  const database = await initDatabase()
  await database.run(
    'INSERT OR REPLACE INTO app_metadata (key, value) VALUES (?, ?)',
    key,
    JSON.stringify(receipt),
  )
}
