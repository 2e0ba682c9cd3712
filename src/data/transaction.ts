import type { Database } from '../platform/database'

type Work = () => Promise<unknown>

/** All of the work takes effect, or nothing of it. */
export const inTransaction = (database: Database, work: Work): Promise<void> =>
  allOrNothing(database, work, { begin: 'BEGIN IMMEDIATE', keep: 'COMMIT', undo: 'ROLLBACK' })

/** The same for work that may run in its caller's transaction or without one. */
export const inSavepoint = (database: Database, work: Work): Promise<void> =>
  allOrNothing(database, work, {
    begin: 'SAVEPOINT work',
    keep: 'RELEASE work',
    undo: 'ROLLBACK TO work; RELEASE work',
  })

async function allOrNothing(
  database: Database,
  work: Work,
  { begin, keep, undo }: Record<'begin' | 'keep' | 'undo', string>,
): Promise<void> {
  await database.exec(begin)
  try {
    await work()
    await database.exec(keep)
  } catch (error) {
    // After some failures SQLite has rolled back by itself; what the caller needs is the first failure.
    await database.exec(undo).catch(() => {})
    throw error
  }
}
