import { distinctTexts } from '../domain/distinctTexts'
import { numberCategories, readCategories } from './categoryOrder'
import { type BulkWriteOptions, initDatabase, runBulkWrite, runDatabaseTransaction } from './database'

export interface CategoryRename {
  oldName: string
  newName: string
}

/** In the user's order. */
export async function getAllCategories(): Promise<string[]> {
  return readCategories(await initDatabase())
}

/** Puts the category last; one that exists stays where it is. */
export async function addCategory(name: string): Promise<void> {
  const trimmed = name.trim()
  if (!trimmed) return
  const database = await initDatabase()
  await database.run(
    `INSERT OR IGNORE INTO categories (name, sort_order)
     SELECT ?, COALESCE(MAX(sort_order), 0) + 1 FROM categories`,
    trimmed,
  )
}

export async function replaceAllCategories(names: string[], options?: BulkWriteOptions): Promise<void> {
  const database = await initDatabase()
  await runBulkWrite(async () => {
    await database.run('DELETE FROM categories')
    await database.run(
      'INSERT INTO categories (name, sort_order) SELECT value, key + 1 FROM json_each(?) ORDER BY key',
      JSON.stringify(distinctTexts(names)),
    )
  }, options)
}

/** Deletes the category with all its recipes. Plans keep their entries of them. */
export async function removeCategory(name: string): Promise<void> {
  const trimmed = name.trim()
  if (!trimmed) return
  const database = await initDatabase()
  await runDatabaseTransaction(async () => {
    await database.run('DELETE FROM recipes WHERE category = ?', trimmed)
    await database.run('DELETE FROM categories WHERE name = ?', trimmed)
  })
}

export const renameCategory = (oldName: string, newName: string): Promise<void> =>
  renameCategories([{ oldName, newName }])

/**
 * Renames categories and their recipes' entries, also when names are swapped. Fails with "CATEGORY_EXISTS"
 * when two categories would end up with one name.
 */
export async function renameCategories(renames: CategoryRename[]): Promise<void> {
  const wanted = new Map<string, string>()
  for (const rename of renames) {
    const oldName = rename.oldName.trim()
    const newName = rename.newName.trim()
    if (oldName && newName && oldName !== newName) wanted.set(oldName, newName)
  }
  if (wanted.size === 0) return
  const database = await initDatabase()
  await runDatabaseTransaction(async () => {
    const present = await readCategories(database)
    const result = present.map(name => wanted.get(name) ?? name)
    if (new Set(result).size < result.length) throw new Error('CATEGORY_EXISTS')
    const moves = [...wanted].filter(([oldName]) => present.includes(oldName))
    const rename = async (from: string, to: string) => {
      await database.run('UPDATE categories SET name = ? WHERE name = ?', to, from)
      await database.run('UPDATE recipes SET category = ? WHERE category = ?', to, from)
    }
    // By way of names that nobody has, so that a name can be taken that another rename gives up.
    const taken = new Set([...present, ...wanted.values()])
    const stopovers = moves.map((_, index) => {
      let name = `__category_rename_${Date.now()}_${index}__`
      while (taken.has(name)) name += '_'
      taken.add(name)
      return name
    })
    for (const [index, [oldName]] of moves.entries()) await rename(oldName, stopovers[index] as string)
    for (const [index, [, newName]] of moves.entries()) await rename(stopovers[index] as string, newName)
  })
}

/** Puts the named categories first, in the order given; the others follow in their present order. */
export async function reorderCategories(names: string[]): Promise<void> {
  const wanted = distinctTexts(names)
  if (wanted.length === 0) return
  const database = await initDatabase()
  await runDatabaseTransaction(async () => {
    const present = await readCategories(database)
    await numberCategories(database, [
      ...wanted.filter(name => present.includes(name)),
      ...present.filter(name => !wanted.includes(name)),
    ])
  })
}
