/*
 * Writes cook records to the database and reads them back, to pin down three rules: how keys are
 * numbered and freed, which fields a partial change leaves alone, and how cover, photo list,
 * styles and sources stay in step. The table is emptied before each test, so counts and keys start
 * afresh.
 */
import { beforeEach, expect, test } from 'vitest'
import type { NewCookRecord } from '../domain/records'
import {
  clearAllCookRecords,
  deleteCookRecord,
  getAllCookRecords,
  insertCookRecord,
  insertCookRecordIfNotExists,
  updateCookRecord,
} from './cookRecordRows'
import { initDatabase } from './database'

/**
 * The space at the end of the name is deliberate input: the built key holds the trimmed name.
 */
const dish = (date: string, more: Partial<NewCookRecord> = {}): NewCookRecord => ({
  date,
  mealType: 'lunch',
  recipeId: 12,
  recipeName: '番茄炒蛋 ',
  ...more,
})
const read = async (id: number) => (await getAllCookRecords()).find(record => record.id === id)

beforeEach(clearAllCookRecords)

test('the same dish again gets a numbered key, and loses the number when the plain key is free', async () => {
  const day = '2025-03-01'
  const ids = [
    await insertCookRecord(dish(day)),
    await insertCookRecord(dish(day)),
    await insertCookRecord(dish(day)),
  ]
  const base = `${day}|lunch|12|番茄炒蛋`
  const keys = async () => Promise.all(ids.map(async id => (await read(id))?.uniqueKey))
  expect(await keys()).toEqual([base, `${base}|dup:1`, `${base}|dup:2`])
  // The plain key is taken, so this inserts nothing, where `insertCookRecord` would have added a
  // fourth record.
  await insertCookRecordIfNotExists(dish(day, { note: 'again' }))
  expect(await getAllCookRecords()).toHaveLength(3)

  await deleteCookRecord(ids[0] ?? 0)
  // Any update looks for a free key again. The third record drops its "|dup:2" and finds the plain
  // key free; the second isn't updated and keeps its number.
  await updateCookRecord(ids[2] ?? 0, { mood: 'good' })
  expect(await keys()).toEqual([undefined, `${base}|dup:1`, base])
})

test('a change keeps what it does not carry', async () => {
  const written = { mood: '😋', note: 'less salt', createdAt: '2025-03-04T04:00:00.000Z' }
  const id = await insertCookRecord(dish('2025-03-04', written))
  await updateCookRecord(id, { mood: '😐' })
  // An empty text is a value and clears the note; only a field left out keeps the stored one.
  await updateCookRecord(id, { note: '' })
  await updateCookRecord(id, { createdAt: '2025-03-04T05:00:00.000Z' })
  expect(await read(id)).toMatchObject({ mood: '😐', note: '', createdAt: '2025-03-04T05:00:00.000Z' })
})

test('styles and sources follow the photos', async () => {
  const photos = async () => {
    const { image, images, imageStyles, imageSources } = (await read(id)) ?? {}
    return { image, images, imageStyles, imageSources }
  }
  // The list comes before the cover, so c goes last and a becomes the cover. The style of "gone"
  // has no photo and is dropped.
  const id = await insertCookRecord(
    dish('2025-03-02', {
      images: [' a ', 'b', 'a', ''],
      image: 'c',
      imageStyles: { a: 'round', b: 'plate', gone: 'round' },
      imageSources: { b: 'original' },
    }),
  )
  expect(await photos()).toEqual({
    image: 'a',
    images: ['a', 'b', 'c'],
    imageStyles: { a: 'round', b: 'plate' },
    imageSources: { b: 'original' },
  })
  // A blank cover removes a, the first photo, and its style with it; b moves up.
  await updateCookRecord(id, { image: ' ' })
  expect(await photos()).toEqual({
    image: 'b',
    images: ['b', 'c'],
    imageStyles: { b: 'plate' },
    imageSources: { b: 'original' },
  })
  await updateCookRecord(id, { image: 'new' })
  expect((await read(id))?.images).toEqual(['new', 'b', 'c'])
  await updateCookRecord(id, { images: [] })
  // Without photos all four fields are undefined, which `toEqual` treats as absent.
  expect(await photos()).toEqual({})
})

test('the cover of an early version joins the photos', async () => {
  const id = await insertCookRecord(dish('2025-03-03'))
  const database = await initDatabase()
  // Written past the row functions, since they would never store a repeated photo or a number in
  // the list.
  await database.run(`UPDATE cook_records SET images = '["a"," a ",5]', image = 'cover' WHERE id = ?`, id)
  expect((await read(id))?.images).toEqual(['a', 'cover'])
})
