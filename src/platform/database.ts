import { openDatabaseAsync } from 'expo-sqlite'
import { CONNECTION_SETTINGS, libraryAccess } from './libraryAccess'
import { takeTurns } from './takeTurns'

export type SqlValue = string | number | null

/** One open SQLite file. Statements run in the order in which they were given. */
export interface Database {
  /** Runs a text of one or more statements without parameters. */
  exec(sql: string): Promise<void>
  run(sql: string, ...params: SqlValue[]): Promise<{ lastInsertRowId: number; changes: number }>
  first<Row>(sql: string, ...params: SqlValue[]): Promise<Row | null>
  all<Row>(sql: string, ...params: SqlValue[]): Promise<Row[]>
}

/** Opens (and creates when missing) a database by name in the app's database folder. */
export async function openDatabase(name: string): Promise<Database> {
  await libraryAccess()
  const connection = await openDatabaseAsync(name)
  if (CONNECTION_SETTINGS) await connection.execAsync(CONNECTION_SETTINGS)
  const inTurn = takeTurns()
  return {
    exec: sql => inTurn(() => connection.execAsync(sql)),
    run: (sql, ...params) => inTurn(() => connection.runAsync(sql, params)),
    first: (sql, ...params) => inTurn(() => connection.getFirstAsync(sql, params)),
    all: (sql, ...params) => inTurn(() => connection.getAllAsync(sql, params)),
  }
}
