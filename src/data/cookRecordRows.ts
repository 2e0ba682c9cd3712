/*
 * Stores what was cooked and turns rows into records and back. Each record has a unique key made
 * from date, meal and dish; an insert or update first settles on a free key, then writes. Photos
 * pass through one normalization on the way in and on the way out, so the cover is the first of
 * the list and styles and sources name only photos in it. A second table remembers the keys of
 * deleted records until a record with that key is inserted again.
 */
import { buildCookRecordUniqueKey } from '../domain/cookRecordKeys'
import type { CookRecord, NewCookRecord } from '../domain/records'
import type { Database, SqlValue } from '../platform/database'
import { normalizeCookRecordImages, normalizePhotoMap, normalizeStringImages } from './cookRecordPhotos'
import { initDatabase } from './database'
import { type Columns, insertRow, updateRow } from './rowStatements'

interface CookRecordRow {
  id: number
  /**
   * Date, meal, recipe id and name joined by "|", unless the caller gave a key; a repeated dish
   * has "|dup:1" and so on behind it.
   */
  unique_key: string
  date: string
  meal_type: string
  recipe_id: number | null
  recipe_name: string
  /**
   * Written as a copy of the first entry of `images`. On reading it is added to the list if it
   * isn't there.
   */
  image: string | null
  /**
   * This and the two maps below hold JSON text: a list of references, then objects keyed by photo.
   */
  images: string | null
  image_styles: string | null
  image_sources: string | null
  mood: string | null
  note: string | null
  source_plan_id: string | null
  created_at: string
  updated_at: string
}

const SELECT_RECORDS = `SELECT id, unique_key, date, meal_type, recipe_id, recipe_name, image, images,
  image_styles, image_sources, mood, note, source_plan_id, created_at, updated_at FROM cook_records`

/** By date. */
export const getAllCookRecords = (): Promise<CookRecord[]> => readCookRecords('ORDER BY date, id')

/** `which` says, in SQL, which ones and in what order. */
export async function readCookRecords(which: string, ...params: SqlValue[]): Promise<CookRecord[]> {
  // `which` becomes part of the statement as it stands, so values belong in `params`, one for each
  // "?" in it.
  const database = await initDatabase()
  return (await database.all<CookRecordRow>(`${SELECT_RECORDS} ${which}`, ...params)).map(toRecord)
}

function toRecord(row: CookRecordRow): CookRecord {
  // Comes first because the cover and both maps depend on the final list.
  const images = normalizeCookRecordImages(row.images, row.image)
  return {
    id: row.id,
    uniqueKey: row.unique_key,
    date: row.date,
    mealType: row.meal_type,
    recipeId: row.recipe_id ?? undefined,
    recipeName: row.recipe_name,
    image: images[0],
    images: images.length > 0 ? images : undefined,
    imageStyles: unlessEmpty(normalizePhotoMap(row.image_styles, images)),
    imageSources: unlessEmpty(normalizePhotoMap(row.image_sources, images)),
    mood: row.mood ?? undefined,
    note: row.note ?? undefined,
    sourcePlanId: row.source_plan_id ?? undefined,
    createdAt: row.created_at,
    updatedAt: row.updated_at,
  }
}

const unlessEmpty = (map: Record<string, string>) => (Object.keys(map).length > 0 ? map : undefined)

/** Gives the new id. A second record of the same dish gets a numbered key. */
export async function insertCookRecord(record: NewCookRecord): Promise<number> {
  const database = await initDatabase()
  // The key has to be settled before the row is written: with 2 records of the dish present, this
  // one gets "|dup:2".
  const key = await findFreeKey(database, keyOf(record))
  const id = await insertRow(database, 'cook_records', newColumns(record, key))
  // The dish is recorded again, so its key no longer counts as deleted.
  await forgetDeletion(database, key)
  return id
}

/** Leaves a record that has the key as it is. */
export async function insertCookRecordIfNotExists(record: NewCookRecord): Promise<void> {
  const database = await initDatabase()
  const key = keyOf(record)
  await insertRow(database, 'cook_records', newColumns(record, key), 'ON CONFLICT (unique_key) DO NOTHING')
  // Runs also when the insert was skipped, since a record with that key exists either way.
  await forgetDeletion(database, key)
}

/**
 * An empty key counts as none and is built from the dish.
 */
const keyOf = ({ uniqueKey, date, mealType, recipeId, recipeName }: NewCookRecord): string =>
  uniqueKey || buildCookRecordUniqueKey(date, mealType, recipeId, recipeName)

function newColumns(record: NewCookRecord, key: string): Columns {
  const now = new Date().toISOString()
  return {
    unique_key: key,
    date: record.date,
    meal_type: record.mealType,
    recipe_id: record.recipeId,
    recipe_name: record.recipeName,
    ...photoColumns(
      normalizeStringImages([...(record.images ?? []), record.image]),
      JSON.stringify(record.imageStyles ?? {}),
      JSON.stringify(record.imageSources ?? {}),
    ),
    mood: record.mood,
    note: record.note,
    source_plan_id: record.sourcePlanId,
    created_at: record.createdAt ?? now,
    updated_at: record.updatedAt ?? now,
  }
}

/**
 * Both maps are cut down to the given photos at each write, so removing a photo removes its style
 * and source too.
 */
const photoColumns = (images: string[], styles: string | null, sources: string | null): Columns => ({
  image: images[0],
  images: JSON.stringify(images),
  image_styles: JSON.stringify(normalizePhotoMap(styles, images)),
  image_sources: JSON.stringify(normalizePhotoMap(sources, images)),
})

/** Fields that the changes leave out keep their values. */
export async function updateCookRecord(id: number, changes: Partial<CookRecord>): Promise<void> {
  const database = await initDatabase()
  // The whole row is needed: the key and the photos are worked out from old and new values
  // together.
  const row = await database.first<CookRecordRow>(`${SELECT_RECORDS} WHERE id = ?`, id)
  if (!row) return
  // Here and below, null counts as left out, just like undefined; an empty text replaces the
  // stored value.
  const date = changes.date ?? row.date
  const mealType = changes.mealType ?? row.meal_type
  const recipeName = changes.recipeName ?? row.recipe_name
  // The plan of the day finds the dish by its key, which may hold the name that it was planned by.
  const isSameDish = date === row.date && mealType === row.meal_type && recipeName === row.recipe_name
  // "…|dup:2" goes back to its plain form, so the record can lose its number once that key is
  // free. A new date, meal or name needs a newly built key.
  const base = isSameDish
    ? row.unique_key.replace(/\|dup:\d+$/, '')
    : buildCookRecordUniqueKey(date, mealType, row.recipe_id, recipeName)
  // A given map replaces the stored one as a whole; entries are not merged.
  const { imageStyles, imageSources } = changes
  // Passing the id keeps the record from colliding with its own key, which would number it anew at
  // every change.
  await updateRow(database, 'cook_records', id, {
    unique_key: await findFreeKey(database, base, id),
    date,
    meal_type: mealType,
    recipe_id: changes.recipeId ?? row.recipe_id,
    recipe_name: recipeName,
    ...photoColumns(
      changedImages(normalizeCookRecordImages(row.images, row.image), changes),
      imageStyles ? JSON.stringify(imageStyles) : row.image_styles,
      imageSources ? JSON.stringify(imageSources) : row.image_sources,
    ),
    mood: changes.mood ?? row.mood,
    note: changes.note ?? row.note,
    created_at: changes.createdAt ?? row.created_at,
    updated_at: new Date().toISOString(),
  })
}

/** A list replaces the photos; a cover alone goes in front of them; an empty cover takes the first away. */
function changedImages(stored: string[], { images, image }: Partial<CookRecord>): string[] {
  // The list wins when a cover is given too, and an empty list removes all photos.
  if (images) return normalizeStringImages(images)
  if (image == null) return stored
  // A cover already in the list moves to the front: b before a, b, c gives b, a, c.
  return image.trim() ? normalizeStringImages([image, ...stored]) : stored.slice(1)
}

/** The base key, or its first free numbered form. `ownId` is the record that may keep its key. */
async function findFreeKey(database: Database, base: string, ownId = 0): Promise<string> {
  let key = base
  // Each round tests the last candidate and then builds the next from the plain base, so numbers
  // don't pile up. A gap is filled: with the base and "|dup:2" taken, the result is "|dup:1".
  for (let count = 1; await isTaken(key); count++) key = `${base}|dup:${count}`
  return key

  async function isTaken(candidate: string): Promise<boolean> {
    // An insert passes 0 as the id, standing for no record of its own.
    const sql = 'SELECT 1 FROM cook_records WHERE unique_key = ? AND id <> ?'
    return (await database.first(sql, candidate, ownId)) !== null
  }
}

export async function deleteCookRecord(id: number): Promise<void> {
  const database = await initDatabase()
  // Leaves no trace of the key by itself; that takes a call of
  // `rememberCookRecordSyncDeletionById` beforehand.
  await database.run('DELETE FROM cook_records WHERE id = ?', id)
}

/** Keeps the record's key, so that a deletion by the user can be told from a record that never was. */
export async function rememberCookRecordSyncDeletionById(id: number): Promise<void> {
  // Reads the key from the record's row, so it has to run before the deletion; afterwards it would
  // find nothing to keep.
  const database = await initDatabase()
  await database.run(
    `INSERT OR IGNORE INTO cook_record_sync_tombstones (unique_key, created_at)
     SELECT TRIM(unique_key), ? FROM cook_records WHERE id = ? AND TRIM(unique_key) <> ''`,
    new Date().toISOString(),
    id,
  )
}

async function forgetDeletion(database: Database, key: string): Promise<void> {
  await database.run('DELETE FROM cook_record_sync_tombstones WHERE unique_key = ?', key)
}

export async function clearAllCookRecords(): Promise<void> {
  const database = await initDatabase()
  // The remembered keys go as well, so afterwards no record counts as deleted by the user.
  await database.exec('DELETE FROM cook_records; DELETE FROM cook_record_sync_tombstones')
}
