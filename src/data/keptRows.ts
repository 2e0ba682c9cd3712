import type { SqlValue } from '../platform/database'
import { takeTurns } from '../platform/takeTurns'
import { IS_LISTED, type ListedTable, type RowId, readChangedRows } from './changedRows'
import { initDatabase } from './database'
import { withLocalDataConsistencyLock as alone } from './localDataLock'

/** Rows of the user's data as they were last read. */
export interface Kept<Row> {
  readonly rows: Row[]
  /** Done when `rows` holds every write that had ended before. */
  refresh(): Promise<void>
}

/**
 * Makes a reader of the user's data. It reads `alone`: during somebody's transaction it would see what may yet be
 * undone. As long as it waits for its turn, it answers everybody who asks.
 */
function createReader<Found>(
  read: () => Promise<Found>,
  use: (found: Found) => void | Promise<void>,
): () => Promise<void> {
  const inTurn = takeTurns()
  let waiting: Promise<void> | undefined
  return () => {
    waiting ??= inTurn(async () => {
      const found = await alone(() => {
        waiting = undefined
        return read()
      })
      await use(found)
    })
    return waiting
  }
}

/** For short lists: reads them whole each time. */
export function keepAll<Row>(read: () => Promise<Row[]>): Kept<Row> {
  const kept = {
    rows: [] as Row[],
    refresh: createReader(read, found => {
      kept.rows = found
    }),
  }
  return kept
}

interface RowSource<Row> {
  table: ListedTable
  /** Reads the rows that the end of an SQL statement chooses. */
  read: (which: string, ...params: SqlValue[]) => Promise<Row[]>
  order: (a: Row, b: Row) => number
  /** What rows need before they show, while others use the database. */
  prepare?: (rows: Row[]) => Promise<Row[]>
}

/**
 * Keeps all rows of a table in their order. After the first time only those are read that have changed; the others
 * stay the same objects, so that screens draw only what is new.
 */
export function keepRows<Row extends { id: RowId }>({
  table,
  read,
  order,
  prepare = async rows => rows,
}: RowSource<Row>) {
  /** The latest change that the rows hold. */
  let seen: number | undefined

  const kept = {
    rows: [] as Row[],
    refresh: createReader(
      async () => {
        const { latest, ids } = await readChangedRows(await initDatabase(), table, seen ?? 0)
        if (seen === undefined) return { latest, ids, found: await read('') }
        const found = ids.length > 0 ? await read(`WHERE ${IS_LISTED}`, JSON.stringify(ids)) : []
        return { latest, ids, found }
      },
      async ({ latest, ids, found }) => {
        const prepared = await prepare(found)
        const changed = new Set(ids)
        if (seen === undefined || changed.size > 0) {
          kept.rows = [...kept.rows.filter(row => !changed.has(row.id)), ...prepared].sort(order)
        }
        seen = latest
      },
    ),
  }
  return kept
}

/** As SQLite orders texts, by code point: JavaScript's own comparison puts rare characters before common ones. */
export function compareTexts(a: string, b: string): number {
  for (let place = 0; ; place++) {
    const one = a.codePointAt(place) ?? -1
    const other = b.codePointAt(place) ?? -1
    if (one !== other || one < 0) return one - other
  }
}
