import { expect, test } from 'vitest'
import { type Database, openDatabase } from '../platform/database'
import { DEFAULT_RECIPE_CATEGORIES, prepareDatabase } from './schema'

const rows = async (database: Database, sql: string) =>
  (await database.all<Record<string, unknown>>(sql)).map(row => Object.values(row))
const revision = async (database: Database) =>
  Number((await database.first<{ value: string }>(REVISION))?.value)
const listColumns = (database: Database) =>
  rows(
    database,
    `SELECT tables.name, columns.name FROM sqlite_master AS tables, pragma_table_info(tables.name) AS columns
     WHERE tables.type = 'table' ORDER BY 1, 2`,
  )
const REVISION = "SELECT value FROM app_metadata WHERE key = 'cloud_backup_local_revision_v1'"

test('a new library opens seeded at revision 0, and a later start writes nothing', async () => {
  const database = await openDatabase('new.db')
  await prepareDatabase(database)
  const seeds = async () => ({
    tags: await rows(database, 'SELECT id, name FROM tags WHERE id IN (1, 10)'),
    categories: await rows(database, 'SELECT name, sort_order FROM categories ORDER BY id'),
    settings: await rows(database, 'SELECT key FROM meal_settings ORDER BY key'),
    revision: await revision(database),
  })
  expect(await seeds()).toEqual({
    tags: [
      [1, '下饭菜'],
      [10, '粤菜'],
    ],
    categories: DEFAULT_RECIPE_CATEGORIES.map((name, place) => [name, place + 1]),
    settings: [['meal_times'], ['recipe_categories_initialized']],
    revision: 0,
  })
  const before = await seeds()
  await prepareDatabase(database)
  expect(await seeds()).toEqual(before)
})

test('every changed row of the user counts once, also a replaced one', async () => {
  const database = await openDatabase('revision.db')
  await prepareDatabase(database)
  await database.exec(`
    INSERT INTO shopping_items (text, canonical_name) VALUES ('a', 'a'), ('b', 'b'), ('c', 'c');
    INSERT INTO plans (id, date) VALUES ('1', '2025-01-01');
    INSERT OR REPLACE INTO plans (id, date) VALUES ('1', '2025-01-01');
    DELETE FROM shopping_items;
    INSERT INTO cook_record_sync_tombstones (unique_key) VALUES ('not counted')`)
  expect(await revision(database)).toBe(8)
})

const FIRST_VERSION = `
  CREATE TABLE recipes (id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT NOT NULL,
    category TEXT NOT NULL DEFAULT '', tags TEXT DEFAULT '[]', ingredients TEXT DEFAULT '[]',
    steps TEXT DEFAULT '[]', image TEXT, view_count INTEGER DEFAULT 0, description TEXT, difficulty TEXT,
    duration TEXT, created_at TEXT DEFAULT (datetime('now')));
  CREATE TABLE tags (id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT NOT NULL UNIQUE);
  CREATE TABLE categories (id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT NOT NULL UNIQUE);
  CREATE TABLE inventory (id INTEGER);
  CREATE TABLE shopping_items (id INTEGER PRIMARY KEY AUTOINCREMENT, text TEXT NOT NULL,
    category TEXT NOT NULL DEFAULT '其他', done INTEGER NOT NULL DEFAULT 0,
    sort_order INTEGER NOT NULL DEFAULT 0, source_plan_id TEXT, created_at TEXT DEFAULT (datetime('now')));
  CREATE TABLE pantry_items (id INTEGER PRIMARY KEY AUTOINCREMENT, canonical_name TEXT NOT NULL UNIQUE,
    category TEXT NOT NULL DEFAULT '其他', created_at TEXT, updated_at TEXT);
  CREATE TABLE cook_records (id INTEGER PRIMARY KEY AUTOINCREMENT, unique_key TEXT NOT NULL UNIQUE,
    date TEXT NOT NULL, meal_type TEXT NOT NULL DEFAULT '', recipe_id INTEGER,
    recipe_name TEXT NOT NULL DEFAULT '', image TEXT, mood TEXT, note TEXT, source_plan_id TEXT,
    created_at TEXT, updated_at TEXT);
  INSERT INTO recipes (name, ingredients) VALUES
    ('番茄炒蛋', '["鸡蛋 2个",{"name":" 番茄 ","amount":"1个"}]'), ('坏了', '["盐",7]');
  INSERT INTO tags (name) VALUES ('我的');
  INSERT INTO categories (name) VALUES ('下酒菜'), ('汤类'), ('家常菜');
  INSERT INTO shopping_items (text) VALUES ('马铃薯 3个');
  INSERT INTO pantry_items (canonical_name) VALUES ('米');
  INSERT INTO cook_records (unique_key, date, image) VALUES ('key', '2024-05-01', 'photo.jpg');
`

test('the library of an early version is brought up to date without losing a row', async () => {
  const database = await openDatabase('old.db')
  await database.exec(FIRST_VERSION)
  await prepareDatabase(database)
  expect(await rows(database, 'SELECT name, ingredients, servings FROM recipes')).toEqual([
    ['番茄炒蛋', '[{"name":"鸡蛋","amount":"2个"},{"name":"番茄","amount":"1个"}]', null],
    ['坏了', '["盐",7]', null],
  ])
  expect(await rows(database, 'SELECT name FROM tags')).toEqual([['我的']])
  expect(await rows(database, 'SELECT name FROM categories ORDER BY sort_order')).toEqual([
    ['家常菜'],
    ['汤类'],
    ['下酒菜'],
  ])
  expect(await rows(database, 'SELECT text, canonical_name FROM shopping_items')).toEqual([
    ['马铃薯 3个', '土豆'],
  ])
  expect(await rows(database, 'SELECT canonical_name, storage FROM pantry_items')).toEqual([['米', null]])
  expect(await rows(database, 'SELECT image, images, image_sources FROM cook_records')).toEqual([
    ['photo.jpg', '[]', '{}'],
  ])
  // 1 for a library with rows, and one more for each row that was converted.
  expect(await revision(database)).toBe(3)

  // A column that only new files get would fail every save on the phones of today's users.
  const newFile = await openDatabase('newest.db')
  await prepareDatabase(newFile)
  expect(await listColumns(database)).toEqual(await listColumns(newFile))
})

test('a file that cannot be brought up to date stays as it was', async () => {
  const database = await openDatabase('stuck.db')
  await database.exec(FIRST_VERSION)
  await database.exec('DROP TABLE cook_records; CREATE VIEW cook_records AS SELECT 1 AS id')
  await expect(prepareDatabase(database)).rejects.toThrow()
  expect(await rows(database, "SELECT name FROM sqlite_master WHERE name IN ('inventory', 'plans')")).toEqual(
    [['inventory']],
  )
})

test('categories that the user deleted do not come back, tags do', async () => {
  const database = await openDatabase('emptied.db')
  await prepareDatabase(database)
  await database.exec('DELETE FROM categories; DELETE FROM tags')
  await prepareDatabase(database)
  expect(
    await rows(database, 'SELECT (SELECT COUNT(*) FROM categories), (SELECT COUNT(*) FROM tags)'),
  ).toEqual([[0, 10]])
})
