import { existsSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import sqlite from 'node-sqlite3-wasm'

type Value = string | number | null

/** The server's one SQLite file. Each part of the server makes the tables that it alone reads and writes. */
export interface Store {
  exec(sql: string): void
  /** Runs one statement and gives the number of rows it changed. */
  run(sql: string, ...values: Value[]): number
  first<Row>(sql: string, ...values: Value[]): Row | null
  all<Row>(sql: string, ...values: Value[]): Row[]
  /** Everything that `work` writes is kept, or nothing when it fails. */
  transaction<Result>(work: () => Result): Result
  close(): void
}

export async function openStore(folder: string): Promise<Store> {
  const file = join(folder, 'server.db')
  await removeStaleLock(`${file}.lock`)
  const connection = new sqlite.Database(file)
  connection.exec('PRAGMA busy_timeout = 2000')
  return {
    exec: sql => connection.exec(sql),
    run: (sql, ...values) => connection.run(sql, values).changes,
    first: <Row>(sql: string, ...values: Value[]) => connection.get(sql, values) as Row | null,
    all: <Row>(sql: string, ...values: Value[]) => connection.all(sql, values) as Row[],
    transaction(work) {
      connection.exec('BEGIN IMMEDIATE')
      try {
        const result = work()
        connection.exec('COMMIT')
        return result
      } catch (error) {
        if (connection.inTransaction) connection.exec('ROLLBACK')
        throw error
      }
    },
    close: () => connection.close(),
  }
}

/** The lock is held for milliseconds at a time: one that stays was left by a server that was killed. */
async function removeStaleLock(lock: string) {
  for (let tries = 0; existsSync(lock); tries += 1) {
    if (tries === 10) return rmSync(lock, { recursive: true })
    await wait(50)
  }
}
