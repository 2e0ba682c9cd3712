import { existsSync, readdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { fileURLToPath, pathToFileURL } from 'node:url'
import { beforeEach, expect, test } from 'vitest'
import type { NewShoppingItem, Plan } from '../domain/records'
import { testRecipe } from '../domain/testRecipes'
import { phone } from '../platform/testPhone.node'
import { initDatabase, runDatabaseTransaction } from './database'
import { createListRefreshers, LISTS_AT_START } from './databaseLists'
import { createDatabaseWrites } from './databaseWrites'
import { subscribeLocalDataMutation } from './localDataChanges'
import { issueLocalDataReplacementConsent } from './replacementConsent'

const shown = { ...LISTS_AT_START }
/** What happens after a write, in its order. */
const happened: unknown[] = []
const refreshers = createListRefreshers(changes => {
  Object.assign(shown, changes)
  happened.push(...Object.keys(changes))
})
const writes = createDatabaseWrites({
  refreshers,
  trackDataMutation: async (action, { target, params }) => {
    happened.push([action, target, params])
  },
  commitPantryMeal: async () => ({
    planId: 'p',
    date: '2025-01-01',
    mealId: 'lunch',
    recipeIds: [],
    isFirstPlan: true,
  }),
})
subscribeLocalDataMutation(() => happened.push('told'))

const soup = testRecipe('汤', { category: '汤类' })
const milk = (more: Partial<NewShoppingItem> = {}): NewShoppingItem => ({
  text: '牛奶 1盒',
  canonicalName: '牛奶',
  category: '蛋奶',
  done: false,
  sortOrder: 0,
  ...more,
})
const plan = (id: string, date: string, mealPlans: Plan['mealPlans'] = {}): Plan => ({
  id,
  date,
  weekday: '',
  mealPlans,
})
function picked(name: string): string {
  const path = join(phone.folder, 'cache', name)
  writeFileSync(path, '')
  return pathToFileURL(path).href
}

beforeEach(async () => {
  await writes.clearAllData(issueLocalDataReplacementConsent('cloud_restore'))
  happened.length = 0
})

test('a write keeps its pictures, then loads the list, tells the listeners and records the event', async () => {
  const id = await writes.addRecipe({ ...soup, image: picked('cover.jpg') })
  expect(happened).toEqual([
    'told',
    'recipes',
    'told',
    ['recipe_add', 'recipe', { recipe_id: id, has_image: true }],
  ])
  const [saved] = shown.recipes
  expect(saved?.image).toMatch(/recipe_images\/recipe_\w+\.jpg$/)
  expect(existsSync(fileURLToPath(saved?.image ?? ''))).toBe(true)
})

test('a save whose picture cannot be copied fails, and leaves neither a row nor a copy behind', async () => {
  const kept = () => readdirSync(join(phone.folder, 'documents/recipe_images'))
  await writes.addRecipe({ ...soup, image: picked('first.jpg') })
  const before = kept()
  // As on a full disk: it is there, but no file comes of it.
  const uncopied = pathToFileURL(join(phone.folder, 'cache')).href
  const steps = [{ description: '煮', image: uncopied }]
  await expect(writes.addRecipe({ ...soup, image: picked('second.jpg'), steps })).rejects.toThrow()
  const meal = { date: '2025-01-01', mealType: 'lunch', recipeName: '汤' }
  await expect(writes.addCookRecord({ ...meal, images: [picked('third.jpg'), uncopied] })).rejects.toThrow()
  expect(kept()).toEqual(before)
  await refreshers.refreshAll()
  expect([shown.recipes.length, shown.cookRecords.length]).toEqual([1, 0])
})

test('a write that fails changes nothing and tells nobody', async () => {
  await writes.addShoppingItemsBatch([milk()])
  happened.length = 0
  const listed = shown.shoppingItems
  const enlarged = listed.map(row => ({ ...row, text: '牛奶 9盒' }))
  const unnamed = milk({ canonicalName: undefined })
  await expect(writes.addShoppingItemsBatch([milk(), unnamed], enlarged)).rejects.toThrow(/NOT NULL/)
  expect(happened).toEqual([])
  await refreshers.refreshShopping()
  expect(shown.shoppingItems).toEqual(listed)
})

test("a saved row outlives the failure of somebody else's transaction", async () => {
  let saving: Promise<number> | undefined
  const restore = runDatabaseTransaction(async () => {
    saving = writes.addShoppingItem(milk())
    await new Promise(resolve => setTimeout(resolve, 20))
    throw new Error('The restore failed')
  })
  await expect(restore).rejects.toThrow('The restore failed')
  await saving
  await refreshers.refreshShopping()
  expect(shown.shoppingItems).toHaveLength(1)
})

test('things to buy are edited, ticked and taken off one by one', async () => {
  const add = (text: string) => writes.addShoppingItem(milk({ text }))
  const [one, two, three] = [await add('牛奶 1盒'), await add('牛奶 2盒'), await add('牛奶 3盒')]
  const list = () => shown.shoppingItems.map(({ text, done }) => (done ? `✓ ${text}` : text))
  await writes.updateShoppingItem(two, { text: '酸奶', canonicalName: '酸奶', sortOrder: 9 })
  await writes.markShoppingItemsPurchased([one, two])
  expect(list()).toEqual(['✓ 牛奶 1盒', '牛奶 3盒', '✓ 酸奶'])
  await writes.updateShoppingItem(two, { done: false })
  expect(shown.shoppingItems[2]).toMatchObject({
    ...milk(),
    text: '酸奶',
    canonicalName: '酸奶',
    sortOrder: 9,
  })
  await writes.clearShoppingDoneItems()
  expect(list()).toEqual(['牛奶 3盒', '酸奶'])
  await writes.deleteShoppingItem(three)
  expect(list()).toEqual(['酸奶'])
})

test("a plan's shopping items are replaced as a whole or not at all, and bought ones stay", async () => {
  const ours = { sourcePlanId: '2025-01-01' }
  await writes.addShoppingItemsBatch([milk({ ...ours, done: true }), milk(ours), milk()])
  const bad = milk({ ...ours, canonicalName: undefined })
  await expect(writes.replaceShoppingItemsForPlan('2025-01-01', [milk(ours), bad])).rejects.toThrow()
  await refreshers.refreshShopping()
  expect(shown.shoppingItems).toHaveLength(3)
  await writes.replaceShoppingItemsForPlan('2025-01-01', [])
  expect(shown.shoppingItems.map(({ done, sourcePlanId }) => [done, sourcePlanId])).toEqual([
    [true, '2025-01-01'],
    [false, undefined],
  ])
})

test('a new plan does not replace one that was moved away from its date', async () => {
  const dates = () => shown.plans.map(({ date }) => date)
  expect(await writes.addPlan(plan('2025-01-01', '2025-01-01'))).toBe(true)
  expect(await writes.updatePlan(plan('2025-01-01', '2025-01-02'))).toBe(false)
  expect(dates()).toEqual(['2025-01-02'])
  expect(await writes.addPlan(plan('2025-01-01', '2025-01-01'))).toBe(false)
  expect(dates()).toEqual(['2025-01-01', '2025-01-02'])
})

test('the lists follow every change of a recipe, its category and its plans', async () => {
  const id = await writes.addRecipe(soup)
  const recipe = () => shown.recipes.find(shownRecipe => shownRecipe.id === id)
  const recipes = [{ id, name: '汤', category: '' }]
  await writes.updateRecipe(id, { name: '羹' })
  await writes.addCategory('宴席')
  await writes.reorderCategories(['宴席', '汤类'])
  await writes.renameCategory('汤类', '羹类')
  await writes.addPlan(plan('2025-01-10', '2025-01-10', { lunch: { id: 'lunch', recipes } }))
  expect(recipe()).toMatchObject({ name: '羹', category: '羹类', planCount: 1 })
  expect(shown.categories.slice(0, 2)).toEqual(['宴席', '羹类'])

  await writes.saveMealSettings([{ id: 'tea', name: '下午茶', enabled: true }])
  const day = () => shown.plans.find(({ date }) => date === '2025-01-10')
  expect(Object.keys(day()?.mealPlans ?? {})).toEqual(['tea', 'lunch'])
  await writes.deletePlan('2025-01-10')
  expect([day(), recipe()?.planCount]).toEqual([undefined, 0])
  await writes.addPlan(plan('2025-01-10', '2025-01-10', { lunch: { id: 'lunch', recipes } }))
  await writes.deleteRecipe(id)
  expect([day(), recipe()]).toEqual([undefined, undefined])
  await writes.addRecipe({ ...soup, category: '羹类' })
  await writes.removeCategory('羹类')
  expect([shown.recipes, shown.categories[1]]).toEqual([[], '家常菜'])
})

test('the dishes of a plan are recorded once', async () => {
  const recipes = [{ id: 7, name: '面', category: '' }]
  const mealPlans = { lunch: { id: 'lunch', recipes }, dinner: { id: 'dinner', recipes } }
  await writes.addPlan(plan('2025-02-01', '2025-02-01', mealPlans))
  const record = () => writes.recordPlan('2025-02-01', shown)
  expect(await record()).toBe(2)
  expect(await record()).toBe(0)
  expect(shown.cookRecords.map(({ uniqueKey }) => uniqueKey)).toEqual([
    '2025-02-01|lunch|7|面',
    '2025-02-01|dinner|7|面',
  ])
  happened.length = 0
  expect(await writes.recordPlan('gone', shown)).toBe(0)
  expect(happened).toEqual([])

  await writes.deleteCookRecord(shown.cookRecords[0]?.id ?? 0)
  const database = await initDatabase()
  expect(await database.all('SELECT unique_key FROM cook_record_sync_tombstones')).toEqual([
    { unique_key: '2025-02-01|lunch|7|面' },
  ])
  // Recorded again, it is no deleted record any more.
  expect(await record()).toBe(1)
  expect(await database.all('SELECT unique_key FROM cook_record_sync_tombstones')).toEqual([])
})

test('a dish that was renamed after it was planned is recorded by its name of today, and once', async () => {
  const id = await writes.addRecipe(testRecipe('红烧肉'))
  const recipes = [{ id, name: '红烧肉', category: '' }]
  await writes.addPlan(plan('2025-02-02', '2025-02-02', { dinner: { id: 'dinner', recipes } }))
  await writes.updateRecipe(id, { name: '外婆红烧肉' })
  const record = () => writes.recordPlan('2025-02-02', shown)
  await record()
  const cooked = shown.cookRecords.find(({ date }) => date === '2025-02-02')
  expect(cooked?.recipeName).toBe('外婆红烧肉')
  await writes.updateCookRecord(cooked?.id ?? 0, { recipeName: '外婆红烧肉', mood: '😋' })
  expect(await record()).toBe(0)
})

test('photos keep their styles and sources when they move into the app', async () => {
  const [photo, original] = [picked('photo.png'), picked('original.png')]
  const id = await writes.addCookRecord({
    date: '2025-03-01',
    mealType: 'lunch',
    recipeName: '面',
    images: [photo, ` ${photo}`],
    imageStyles: { [photo]: 'round' },
    imageSources: { [photo]: original, gone: original },
  })
  const saved = () => shown.cookRecords.find(record => record.id === id)
  const [kept = ''] = saved()?.images ?? []
  expect(kept).toMatch(/recipe_images/)
  expect(saved()).toMatchObject({
    images: [kept],
    imageStyles: { [kept]: 'round' },
    imageSources: { [kept]: original },
  })
  await writes.updateCookRecord(id, { images: [kept, picked('second.png')] })
  expect(saved()?.images).toHaveLength(2)
  expect(saved()?.imageStyles).toEqual({ [kept]: 'round' })
  await writes.updateCookRecord(id, { images: [] })
  expect(saved()?.image).toBeUndefined()
})

test('events tell what was given, names only in part', async () => {
  await writes.addTag('长'.repeat(70))
  expect(happened.at(-1)).toEqual(['tag_add', 'tag', { name: '长'.repeat(64) }])
  expect(shown.tags).toContain('长'.repeat(70))
  happened.length = 0
  await writes.editPantryItems([], { type: 'delete' })
  expect(happened).toEqual([])
  await writes.addPantryItems([])
  expect(happened).toEqual(['pantryItems', 'told', ['pantry_items_add', 'pantry_item', { count: 0 }]])
})
