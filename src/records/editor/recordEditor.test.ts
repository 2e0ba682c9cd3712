import { existsSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import {
  clearAllCookRecords,
  getAllCookRecords,
  insertCookRecord,
  updateCookRecord,
} from '../../data/cookRecordRows'
import { withLocalDataConsistencyLock } from '../../data/localDataLock'
import { DEFAULT_MEAL_SETTINGS } from '../../domain/meals'
import type { NewCookRecord, Recipe } from '../../domain/records'
import { takeOverAlerts } from '../../frame/alerts'
import { findInterruptedForm, takeInterruptedForm } from '../../frame/interruptedForm'
import { translators } from '../../frame/texts'
import { phone } from '../../platform/testPhone.node'
import { createRecordEditor, type HeldRecordForm, type RecordEditor } from './recordEditor'
import { getChosenMeal, startRecordForm } from './recordForm'

const noodles = { id: 7, name: 'Noodles', image: 'file:///cover.jpg' } as Recipe
let editor: RecordEditor
let savedDays: string[]

beforeEach(async () => {
  await clearAllCookRecords()
  savedDays = []
  editor = createRecordEditor()
})
afterEach(() => vi.restoreAllMocks())

const save = () =>
  editor.save({
    t: translators.en,
    mealSettings: [{ id: 'supper', name: 'Supper', enabled: true }],
    // One after the other, as the app writes: a second record would find a key of its own.
    addCookRecord: record => withLocalDataConsistencyLock(() => insertCookRecord(record)),
    updateCookRecord,
    onSaved: day => savedDays.push(day),
  })

function pickPhotos(...names: string[]) {
  const uris = names.map(name => {
    const file = join(phone.folder, 'cache', name)
    writeFileSync(file, name)
    return pathToFileURL(file).href
  })
  phone.pick = { status: 'picked', uris }
  editor.chooseSource(true)
  return editor.addPhotos('library', '/(tabs)/record')
}

async function storeRecord(record: Partial<NewCookRecord>) {
  const id = await insertCookRecord({ date: '2025-03-05', mealType: 'lunch', recipeName: 'Rice', ...record })
  return readRecord(id)
}

async function readRecord(id: number) {
  const record = (await getAllCookRecords()).find(stored => stored.id === id)
  if (!record) throw new Error(`No record ${id}`)
  return record
}

test('a new record keeps what was entered, photos in the order of their choice', async () => {
  editor.openCreate('2025-03-05', noodles)
  await pickPhotos('a.jpg', 'b.png')
  editor.type({ note: ' less salt ' })
  editor.change({ mood: '😋', time: '07:30' })
  await Promise.all([save(), save()])

  expect(savedDays).toEqual(['2025-03-05'])
  const [record, ...others] = await getAllCookRecords()
  expect(others).toEqual([])
  expect(record).toMatchObject({
    recipeId: 7,
    recipeName: 'Noodles',
    mealType: 'supper',
    mood: '😋',
    note: 'less salt',
    createdAt: new Date(2025, 2, 5, 7, 30).toISOString(),
  })
  expect(record?.images?.map(photo => photo.split('.').pop())).toEqual(['jpg', 'jpg', 'png'])
  for (const photo of record?.images?.slice(1) ?? []) expect(existsSync(new URL(photo))).toBe(true)
})

test('a new record is for the meal nearest to its time, unless another is chosen', () => {
  const form = startRecordForm(new Date('2025-03-05T20:56'))
  const mealOf = (changes = {}, meals = DEFAULT_MEAL_SETTINGS) =>
    getChosenMeal({ ...form, ...changes }, meals)
  expect(mealOf()).toBe('dinner')
  expect(mealOf({ time: '07:30' })).toBe('breakfast')
  expect(mealOf({ time: '07:30', mealType: 'lunch' })).toBe('lunch')
  const allOff = DEFAULT_MEAL_SETTINGS.map(meal => ({ ...meal, enabled: false }))
  expect(mealOf({}, allOff)).toBe('breakfast')
})

test('editing clears what was emptied and leaves the rest to the letter', async () => {
  const createdAt = '2025-03-05T04:05:06.789Z'
  const images = ['file:///cut.png', 'file:///b.jpg']
  const imageSources = { 'file:///cut.png': 'file:///whole.jpg' }
  const record = await storeRecord({ createdAt, note: 'good', images, imageSources })

  editor.openEdit(record)
  editor.removePhoto('file:///b.jpg')
  editor.type({ recipeName: '  ' })
  await save()
  const bySource = await readRecord(record.id)
  expect(bySource).toMatchObject({ createdAt, mealType: 'lunch', recipeName: 'Untitled dish', note: 'good' })
  expect(bySource).toMatchObject({ images: ['file:///whole.jpg'], imageSources: undefined })

  editor.hasGone()
  editor.openEdit(bySource)
  editor.removePhoto('file:///whole.jpg')
  editor.type({ note: '' })
  await save()
  expect(await readRecord(record.id)).toMatchObject({ images: undefined, image: undefined, note: '' })
})

test('what comes back late leaves the next form alone', async () => {
  const record = await storeRecord({ recipeName: 'Soup' })
  editor.openCreate()
  const picking = pickPhotos('late.jpg')
  editor.openEdit(record)
  await picking
  expect(editor.read()).toMatchObject({ isAddingPhoto: false, form: { photos: [] } })

  const saving = save()
  editor.openCreate()
  expect(editor.read().form.record).toBe(record)
  editor.close()
  editor.openCreate('2025-01-02')
  expect(editor.read().isOpen).toBe(false)
  editor.hasGone()
  await saving
  expect(savedDays).toEqual([])
  expect(editor.read()).toMatchObject({ isOpen: true, isSaving: false, form: { date: '2025-01-02' } })
})

test('a form is unsaved from the moment in which photos are being chosen, and is not saved without them', async () => {
  editor.openCreate()
  const picking = pickPhotos(...Array.from({ length: 9 }, (_, photo) => `${photo}.jpg`))
  expect(editor.read()).toMatchObject({ isAddingPhoto: true })
  await save()
  expect(editor.read().isOpen).toBe(true)
  await picking
  await save()
  expect((await getAllCookRecords()).map(({ images }) => images?.length)).toEqual([9])
})

test('a form goes on with its photo after the app has ended behind the camera', async () => {
  const record = await storeRecord({ recipeName: 'Soup' })
  editor.openEdit(record)
  editor.type({ note: 'Less salt' })
  editor.chooseSource(true)
  phone.pick = new Promise(() => {})
  void editor.addPhotos('camera', '/(tabs)/record')

  editor = createRecordEditor()
  phone.interruptedPick = { status: 'picked', uris: ['file:///soup.jpg'] }
  await findInterruptedForm()
  const interrupted = takeInterruptedForm('/(tabs)/record')
  if (!interrupted) throw new Error('The form is gone')
  await editor.goOn(interrupted.holds as HeldRecordForm, interrupted.picked)
  expect(editor.read()).toMatchObject({ isChanged: true, isAddingPhoto: false })
  await save()
  const [saved, ...others] = await getAllCookRecords()
  expect(saved).toMatchObject({ id: record.id, note: 'Less salt', images: ['file:///soup.jpg'] })
  expect(others).toEqual([])
})

test('only what the user has entered makes a form a changed one', () => {
  const isChanged = () => editor.read().isChanged
  editor.openCreate(undefined, noodles)
  expect(isChanged()).toBe(false)
  editor.type({ note: 'Less salt' })
  expect(isChanged()).toBe(true)
  editor.type({ note: '' })
  expect(isChanged()).toBe(false)
  editor.change({ mood: '😋' })
  expect(isChanged()).toBe(true)
  editor.openCreate()
  expect(isChanged()).toBe(false)
})

test('a failed save says so, keeps the form and can be tried again', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const alerts: (string | undefined)[] = []
  onTestFinished(takeOverAlerts(({ message }) => alerts.push(message)))
  editor.openCreate('2025-02-30')
  editor.type({ recipeName: 'Pie' })
  await save()
  expect(alerts).toEqual(['Failed to save, please try again'])
  expect(editor.read()).toMatchObject({ isOpen: true, isSaving: false })

  editor.change({ date: '2025-02-28' })
  await save()
  expect((await getAllCookRecords()).at(0)).toMatchObject({ date: '2025-02-28', recipeName: 'Pie' })
})
