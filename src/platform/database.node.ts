import { join } from 'node:path'
import Sqlite from 'libsql'
import type { Database, SqlValue } from './database'
import { phone } from './testPhone.node'

export type { Database, SqlValue }

/** Opens a real SQLite file in the test phone's folder; after `takeNewPhone()` that is a new one. */
export async function openDatabase(name: string): Promise<Database> {
  const connection = new Sqlite(join(phone.folder, 'databases', name))
  // No test outlives a power failure, so none waits for the disk.
  connection.exec('PRAGMA synchronous = OFF')
  const all = <Row>(sql: string, params: SqlValue[]) => connection.prepare(sql).all(params) as Row[]
  return {
    exec: async sql => void connection.exec(sql),
    run: async (sql, ...params) => {
      const { lastInsertRowid, changes } = connection.prepare(sql).run(params)
      return { lastInsertRowId: Number(lastInsertRowid), changes }
    },
    first: async <Row>(sql: string, ...params: SqlValue[]) => all<Row>(sql, params)[0] ?? null,
    all: async <Row>(sql: string, ...params: SqlValue[]) => all<Row>(sql, params),
  }
}
