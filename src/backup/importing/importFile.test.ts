import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { fileURLToPath, pathToFileURL } from 'node:url'
import { beforeEach, expect, test, vi } from 'vitest'
import { getAllCategories } from '../../data/categoryRows'
import { clearAllData } from '../../data/database'
import { writeKitchenProfile } from '../../data/kitchenProfile'
import { getAllRecipes, insertRecipe } from '../../data/recipeRows'
import { issueLocalDataReplacementConsent } from '../../data/replacementConsent'
import { testRecipe } from '../../domain/testRecipes'
import { phone } from '../../platform/testPhone.node'
import { captureCurrentCloudBackupSnapshot } from '../cloud/captureSnapshot'
import { readQuorvelFile } from '../package/readPackage'
import { writeQuorvelPackageFile } from '../package/writePackage'
import { comparable, fillKitchen, testPicture } from '../testKitchen'
import { importQuorvelFile } from './importFile'

const consent = issueLocalDataReplacementConsent('local_backup_import')
const file = pathToFileURL(join(phone.folder, 'cache', 'kitchen.quorvel')).href
const pictures = () => readdirSync(join(phone.folder, 'documents', 'recipe_images'))

const capture = async () => (await captureCurrentCloudBackupSnapshot('zh', 'dark')).snapshot

async function importAll() {
  const read = await readQuorvelFile(file)
  if (!read.ok) throw new Error(read.code)
  return importQuorvelFile(file, read.payload, consent)
}

beforeEach(async () => {
  await clearAllData(consent)
  rmSync(join(phone.folder, 'documents', 'recipe_images'), { recursive: true, force: true })
})

test('a kitchen comes back from its file: every row in its order, every picture', async () => {
  await fillKitchen()
  const picturesBefore = pictures().length
  const before = await capture()
  await writeQuorvelPackageFile(before, file)

  await clearAllData(consent)
  await writeKitchenProfile({ name: '', avatarUri: null })
  expect(await importAll()).toEqual({ recipeCount: 3, damagedPictures: 0 })
  const after = await capture()
  expect(comparable(after)).toEqual(comparable(before))
  expect(after.appSettings.kitchenProfile?.avatarUri).toContain('/kitchen_profile/')
  expect(pictures()).toHaveLength(2 * picturesBefore)

  // Once more: the recipes are added, the rest is replaced. The shared one keeps its link only once.
  await importAll()
  const twice = await capture()
  expect(twice.recipes.map(({ name }) => name)).toEqual(['新菜', '番茄汤', '旧菜', '新菜', '番茄汤', '旧菜'])
  expect([twice.plans, twice.cookRecords, twice.shoppingItems].map(list => list.length)).toEqual([1, 1, 1])
  expect(twice.plans[0]?.mealPlans.lunch?.recipes[0]?.id).toBe(twice.recipes[1]?.id)
})

test('a damaged picture is left out and counted, and the rest comes', async () => {
  const [image, step] = [testPicture('soup'), testPicture('pot')]
  await insertRecipe(testRecipe('汤', { image, steps: [{ description: '煮', image: step }] }))
  await writeQuorvelPackageFile(await capture(), file)
  await clearAllData(consent)
  const archive = readFileSync(fileURLToPath(file))
  const place = archive.indexOf(readFileSync(fileURLToPath(image)))
  archive.writeUInt8((archive[place] ?? 0) ^ 1, place)
  writeFileSync(fileURLToPath(file), archive)
  expect(await importAll()).toEqual({ recipeCount: 1, damagedPictures: 1 })
  const [soup] = await getAllRecipes()
  expect([soup?.image, soup?.steps[0]?.image]).toEqual([undefined, expect.stringContaining('import_')])
  expect(pictures()).toHaveLength(1)
})

test('an import that fails leaves the library as it was, and no pictures', async () => {
  await insertRecipe(testRecipe('汤', { image: testPicture('soup') }))
  await writeQuorvelPackageFile(await capture(), file)
  await insertRecipe(testRecipe('面', { category: '自创' }))
  const before = await capture()

  const read = await readQuorvelFile(file)
  if (!read.ok) throw new Error(read.code)
  const plan = { id: 'a', date: '2026-07-10', weekday: '周五', mealPlans: {} }
  const broken = { ...read.payload, plans: [plan, plan] }
  await expect(importQuorvelFile(file, broken, consent)).rejects.toThrow()
  expect(await capture()).toEqual(before)
  expect(pictures()).toEqual([])
  await expect(importQuorvelFile(file, read.payload, { ...consent })).rejects.toThrow('CONFIRMATION_REQUIRED')
})

test('no file makes a picture of what else this phone keeps', async () => {
  const preferences = join(phone.folder, 'documents', 'preferences.xml')
  writeFileSync(preferences, '<map/>')
  const [image, kept] = [pathToFileURL(preferences).href, testPicture('soup')]
  const steps = [image, kept].map(image => ({ description: '煮', image }))
  const recipes = [{ name: '汤', ingredients: [], image, steps }]
  await importQuorvelFile(file, { format: 'quorvel', version: 4, exportedAt: '', recipes })
  const [soup] = await getAllRecipes()
  expect([soup?.image, ...(soup?.steps ?? []).map(step => step.image)]).toEqual([undefined, undefined, kept])
})

test('an older file brings its recipes alone, and categories that local recipes need stay', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  await insertRecipe(testRecipe('面', { category: '自创' }))
  const payload = {
    format: 'quorvel' as const,
    exportedAt: '',
    recipes: [{ name: ' ', category: ' 新类 ', ingredients: [] }],
    plans: [],
    appSettings: {
      mealSettings: [],
      categories: ['汤类'],
      tags: [],
      language: 'xx',
      theme: '',
      themeStyle: '',
    },
  }
  await importQuorvelFile(file, { ...payload, version: 1 })
  expect((await getAllRecipes())[0]).toMatchObject({ name: 'Untitled', category: '新类' })
  expect(await getAllCategories()).toContain('家常菜')
  await importQuorvelFile(file, { ...payload, version: 3 }, consent)
  expect(await getAllCategories()).toEqual(['汤类', '新类', '自创'])
})
