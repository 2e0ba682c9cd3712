import type { Database } from '../platform/database'

/** Numbers the named categories in the order given, from 1 or a later number on. */
export async function numberCategories(database: Database, names: string[], first = 1): Promise<void> {
  await database.run(
    `UPDATE categories SET sort_order = listed.key + ?
     FROM json_each(?) AS listed WHERE listed.value = categories.name`,
    first,
    JSON.stringify(names),
  )
}

export async function readCategories(database: Database): Promise<string[]> {
  const rows = await database.all<{ name: string }>('SELECT name FROM categories ORDER BY sort_order, id')
  return rows.map(row => row.name)
}
