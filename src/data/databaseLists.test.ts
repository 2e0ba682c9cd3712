import { mkdirSync, renameSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { DEFAULT_MEAL_SETTINGS } from '../domain/meals'
import { testRecipe } from '../domain/testRecipes'
import { documentsDirectory } from '../platform/files'
import { phone } from '../platform/testPhone.node'
import { insertCookRecord } from './cookRecordRows'
import { initDatabase, runDatabaseTransaction } from './database'
import { createListRefreshers, LISTS_AT_START } from './databaseLists'
import { upsertPantryItem } from './pantryRows'
import { insertPlan } from './planRows'
import { insertRecipe } from './recipeRows'
import { setTags } from './tagRows'

const shown = { ...LISTS_AT_START }
const refreshers = createListRefreshers(changes => Object.assign(shown, changes))

test('a library that cannot be opened leaves no list that looks empty and sound', async () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {})
  const folder = join(phone.folder, 'databases')
  renameSync(folder, `${folder}.away`)
  await refreshers.refreshAll()
  renameSync(`${folder}.away`, folder)
  const { isLoading, error, failures } = shown
  expect([isLoading, Object.keys(failures).length]).toEqual([false, 8])
  expect(failures.pantryItems).toBe(error)
  expect(logged).toHaveBeenCalledOnce()
  await refreshers.refreshAll()
  expect([shown.error, shown.failures]).toEqual([null, {}])
  logged.mockRestore()
})

test('all lists are loaded, with how often each recipe is planned and pictures found again', async () => {
  mkdirSync(join(phone.folder, 'documents/recipe_images'))
  writeFileSync(join(phone.folder, 'documents/recipe_images/a.jpg'), '')
  const [before, now] = [
    'file:///old/Documents/recipe_images/a.jpg',
    `${documentsDirectory()}recipe_images/a.jpg`,
  ]
  const steps = [{ description: '煮', image: before }, { description: '喝' }]
  const id = await insertRecipe(testRecipe('汤', { steps, image: now }))
  const recipes = [{ id, name: '汤', category: '' }]
  const mealPlans = { lunch: { id: 'lunch', recipes }, dinner: { id: 'dinner', recipes } }
  await insertPlan({ id: 'x', date: '2025-01-01', weekday: '', mealPlans })
  await insertCookRecord({
    date: '2025-01-01',
    mealType: 'lunch',
    recipeName: '汤',
    images: [before, now, 'https://example.com/b.jpg'],
    imageStyles: { [before]: 'round' },
    imageSources: { [now]: before },
  })

  const loading = refreshers.refreshAll()
  expect(shown.isLoading).toBe(true)
  await loading
  expect(shown).toMatchObject({ isLoading: false, error: null, plans: [{ id: 'x' }] })
  expect(shown.recipes).toMatchObject([
    { planCount: 2, image: now, steps: [{ description: '煮', image: now }, { description: '喝' }] },
  ])
  expect(shown.newestRecipes).toEqual(shown.recipes)
  expect(shown.cookRecords).toMatchObject([
    {
      image: now,
      images: [now, 'https://example.com/b.jpg'],
      imageStyles: { [now]: 'round' },
      imageSources: { [now]: now },
    },
  ])
})

test('a list never shows what a failed bulk write had half done', async () => {
  let loading: Promise<void> | undefined
  const restore = runDatabaseTransaction(async () => {
    await setTags(['restored'])
    loading = refreshers.refreshTags()
    await new Promise(resolve => setTimeout(resolve, 20))
    throw new Error('The restore failed')
  })
  await expect(restore).rejects.toThrow('The restore failed')
  await loading
  expect(shown.tags).toHaveLength(10)
})

test('a list that cannot be loaded stays as it was and says why', async () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {})
  const database = await initDatabase()
  await upsertPantryItem({ canonicalName: '米', category: '粮食' })
  await refreshers.refreshPantry()
  await upsertPantryItem({ canonicalName: '面', category: '粮食' })
  await database.exec('ALTER TABLE pantry_items RENAME TO away; ALTER TABLE meal_settings RENAME TO away2')
  await Promise.all([refreshers.refreshPantry(), refreshers.refreshMealSettings()])
  expect(shown.pantryItems).toHaveLength(1)
  expect(shown.failures.pantryItems).toMatch(/no such table/)
  expect(shown.mealSettings).toEqual(DEFAULT_MEAL_SETTINGS)
  expect(logged.mock.calls.map(([label]) => label)).toEqual([
    'refreshPantry error:',
    'refreshMealSettings error:',
  ])

  await database.exec('ALTER TABLE away RENAME TO pantry_items; ALTER TABLE away2 RENAME TO meal_settings')
  await refreshers.refreshPantry()
  expect(shown.pantryItems).toHaveLength(2)
  expect(Object.keys(shown.failures)).toEqual(['mealSettings'])
  expect(shown.error).toMatch(/no such table/)
})
