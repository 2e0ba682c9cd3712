import { join } from 'node:path'
import sqlite from 'node-sqlite3-wasm'
import type { Database, SqlValue } from './database'
import { phone } from './testPhone.node'

export type { Database, SqlValue }

/** Opens a real SQLite file in the test phone's folder; after `takeNewPhone()` that is a new one. */
export async function openDatabase(name: string): Promise<Database> {
  const connection = new sqlite.Database(join(phone.folder, 'databases', name))
  return {
    exec: async sql => connection.exec(sql),
    run: async (sql, ...params) => {
      const { lastInsertRowid, changes } = connection.run(sql, params)
      return { lastInsertRowId: Number(lastInsertRowid), changes }
    },
    first: async <Row>(sql: string, ...params: SqlValue[]) => connection.get(sql, params) as Row | null,
    all: async <Row>(sql: string, ...params: SqlValue[]) => connection.all(sql, params) as Row[],
  }
}
