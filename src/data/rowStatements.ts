import type { Database, SqlValue } from '../platform/database'

/** Values by column. An absent one is written as NULL. */
export type Columns = Record<string, SqlValue | undefined>

const parameters = (columns: Columns): SqlValue[] => Object.values(columns).map(value => value ?? null)

/** `onConflict` is the clause that says what happens when the row meets a taken key. */
export async function insertRow(
  database: Database,
  table: string,
  columns: Columns,
  onConflict = '',
): Promise<number> {
  const names = Object.keys(columns)
  const { lastInsertRowId } = await database.run(
    `INSERT INTO ${table} (${names.join(', ')}) VALUES (${names.map(() => '?').join(', ')}) ${onConflict}`,
    ...parameters(columns),
  )
  return lastInsertRowId
}

/** Gives the number of rows changed: 0 when none has the id. */
export async function updateRow(
  database: Database,
  table: string,
  id: number,
  columns: Columns,
): Promise<number> {
  const assignments = Object.keys(columns).map(name => `${name} = ?`)
  const { changes } = await database.run(
    `UPDATE ${table} SET ${assignments.join(', ')} WHERE id = ?`,
    ...parameters(columns),
    id,
  )
  return changes
}
