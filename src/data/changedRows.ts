import type { Database } from '../platform/database'

/** The tables whose rows the app keeps in its lists. */
const LISTED_TABLES = ['recipes', 'plans', 'cook_records', 'shopping_items', 'pantry_items'] as const
export type ListedTable = (typeof LISTED_TABLES)[number]

export type RowId = number | string

/** The condition for rows whose ids are given as one JSON text. */
export const IS_LISTED = 'id IN (SELECT value FROM json_each(?))'

const NOTES = LISTED_TABLES.flatMap(table =>
  [
    ['INSERT', 'NEW'],
    ['UPDATE', 'NEW'],
    ['DELETE', 'OLD'],
  ].map(
    ([operation, row]) => `CREATE TEMP TRIGGER note_${table}_${operation} AFTER ${operation} ON main.${table}
      BEGIN INSERT INTO changed_rows (source, id) VALUES ('${table}', ${row}.id); END;`,
  ),
).join('\n')

/**
 * From now on SQLite itself notes which rows change, whoever writes them; with a failed transaction its notes
 * are undone too. They are gone with the connection.
 */
export async function noteChangedRows(database: Database): Promise<void> {
  await database.exec(`
    PRAGMA temp_store = MEMORY;
    CREATE TEMP TABLE changed_rows (number INTEGER PRIMARY KEY, source TEXT NOT NULL, id NOT NULL);
    ${NOTES}
    -- A plan that makes room for another of its date goes without a deletion that could be noted.
    CREATE TEMP TRIGGER note_replaced_plan BEFORE INSERT ON main.plans
      BEGIN INSERT INTO changed_rows (source, id) SELECT 'plans', id FROM plans WHERE date = NEW.date; END;
    -- Plans are read against the meals of the day, so new ones change them all.
    CREATE TEMP TRIGGER note_meals AFTER INSERT ON main.meal_settings
      BEGIN INSERT INTO changed_rows (source, id) SELECT 'plans', id FROM plans; END;
  `)
}

/** Which rows have changed since the change of that number, and the number of the latest change. */
export async function readChangedRows(
  database: Database,
  table: ListedTable,
  since: number,
): Promise<{ latest: number; ids: RowId[] }> {
  const notes = await database.first<{ latest: number | null; ids: string }>(
    `SELECT (SELECT MAX(number) FROM changed_rows) AS latest, json_group_array(DISTINCT id) AS ids
     FROM changed_rows WHERE source = ? AND number > ?`,
    table,
    since,
  )
  return { latest: notes?.latest ?? 0, ids: JSON.parse(notes?.ids ?? '[]') }
}
