import { distinctTexts } from '../domain/distinctTexts'
import { initDatabase } from './database'
import { inSavepoint } from './transaction'

/** By name. */
export async function getAllTags(): Promise<string[]> {
  const database = await initDatabase()
  return (await database.all<{ name: string }>('SELECT name FROM tags ORDER BY name')).map(row => row.name)
}

export async function addTag(name: string): Promise<void> {
  const database = await initDatabase()
  await database.run('INSERT OR IGNORE INTO tags (name) VALUES (?)', name.trim())
}

/** Recipes keep the tags that they carry. */
export async function removeTag(name: string): Promise<void> {
  const database = await initDatabase()
  await database.run('DELETE FROM tags WHERE name = ?', name)
}

/** Replaces all tags. Takes no lock, since a restore calls it inside its transaction. */
export async function setTags(names: string[]): Promise<void> {
  const database = await initDatabase()
  await inSavepoint(database, async () => {
    await database.run('DELETE FROM tags')
    await database.run(
      'INSERT INTO tags (name) SELECT value FROM json_each(?) ORDER BY key',
      JSON.stringify(distinctTexts(names)),
    )
  })
}
