import type { Database } from '../platform/database'

/** All of the work takes effect, or nothing of it. */
export async function inTransaction(database: Database, work: () => Promise<unknown>): Promise<void> {
  await database.exec('BEGIN IMMEDIATE')
  try {
    await work()
    await database.exec('COMMIT')
  } catch (error) {
    // After some failures SQLite has rolled back by itself; what the caller needs is the first failure.
    await database.exec('ROLLBACK').catch(() => {})
    throw error
  }
}

/** The same for work that may run in its caller's transaction or without one. */
export async function inSavepoint(database: Database, work: () => Promise<unknown>): Promise<void> {
  await database.exec('SAVEPOINT work')
  try {
    await work()
    await database.exec('RELEASE work')
  } catch (error) {
    await database.exec('ROLLBACK TO work; RELEASE work').catch(() => {})
    throw error
  }
}
