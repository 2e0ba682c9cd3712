import { cpSync, mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { insertCookRecord } from '../../src/data/cookRecordRows'
import { initDatabase, runDatabaseTransaction } from '../../src/data/database'
import { createListRefreshers } from '../../src/data/databaseLists'
import { createDatabaseWrites } from '../../src/data/databaseWrites'
import { insertPantryItemsIfMissing } from '../../src/data/pantryRows'
import { insertPlan } from '../../src/data/planRows'
import { insertRecipe } from '../../src/data/recipeRows'
import { insertShoppingItemsBatch } from '../../src/data/shoppingRows'
import type { NewRecipe, Plan } from '../../src/domain/records'
import { documentsDirectory } from '../../src/platform/files'
import { phone, type TestPhone } from '../../src/platform/testPhone.node'
import { median } from './median'

/** What a kitchen of many years holds. */
const LARGE = { recipes: 5000, cookRecords: 2000, plans: 730, foods: 300 }
/** The same after a month. */
const SMALL = { recipes: 50, cookRecords: 20, plans: 7, foods: 3 }
const NOTHING = { recipes: 0, cookRecords: 0, plans: 0, foods: 0 }
/** Single saves, a thousandth as long as reading everything, take ten times as many. */
const ROUNDS = 15

/** The columns that a reader has to decode, by table. */
const JSON_COLUMNS = {
  recipes: ['tags', 'ingredients', 'ingredient_categories', 'steps'],
  plans: ['meal_plans'],
  cook_records: ['images', 'image_styles', 'image_sources'],
  shopping_items: [],
  pantry_items: [],
  tags: [],
  categories: [],
  meal_settings: [],
}

/**
 * Milliseconds, the median of all rounds. The ways take turns, so that what slows the machine slows both. The test phone
 * is left with the large library; a phone with the small one is given back.
 */
export async function measureStore(): Promise<TestPhone> {
  const readAnew = () => createListRefreshers(() => {}).refreshAll()
  const refreshers = createListRefreshers(() => {})
  const writes = createDatabaseWrites({
    refreshers,
    trackDataMutation: async () => {},
    commitPantryMeal: () => Promise.reject(new Error('Not measured')),
  })
  mkdirSync(fileURLToPath(`${documentsDirectory()}recipe_images/`))
  const dish = recipe(0)
  async function timeSaves() {
    await refreshers.refreshAll()
    const save: number[] = []
    for (let round = 0; round < 10 * ROUNDS; round++)
      save.push(await time(() => writes.updateRecipe(1, dish)))
    return median(save)
  }

  await fillLibrary(NOTHING, SMALL)
  const smallKitchen = { ...phone, folder: `${phone.folder}/small` }
  for (const folder of ['databases', 'documents']) {
    cpSync(join(phone.folder, folder), join(smallKitchen.folder, folder), { recursive: true })
  }
  // The first ones are slow: the script engine has yet to compile what they run.
  await timeSaves()
  const saveAmongFew = await timeSaves()

  await fillLibrary(SMALL, LARGE)
  const saveAmongMany = await timeSaves()
  const layer: number[] = []
  const bare: number[] = []
  const insert: number[] = []
  for (let round = 0; round < ROUNDS; round++) {
    bare.push(await time(readBare))
    layer.push(await time(readAnew))
    insert.push(await time(() => insertRecipe(dish)))
  }
  console.table({
    'read all lists, through the app': `${median(layer).toFixed(1)} ms`,
    'read all lists, bare SELECT and JSON.parse': `${median(bare).toFixed(1)} ms`,
    'app to bare': `${(median(layer) / median(bare)).toFixed(2)} times`,
    'save one of 50 recipes and have the new list': `${saveAmongFew.toFixed(2)} ms`,
    'the same with 5,000': `${saveAmongMany.toFixed(2)} ms`,
    'of which the write itself': `${median(insert).toFixed(2)} ms`,
    'many to few': `${(saveAmongMany / saveAmongFew).toFixed(2)} times`,
  })
  return smallKitchen
}

export async function readBare(): Promise<void> {
  const database = await initDatabase()
  for (const [table, columns] of Object.entries(JSON_COLUMNS)) {
    for (const row of await database.all<Record<string, string>>(`SELECT * FROM ${table}`)) {
      for (const column of columns) JSON.parse(row[column] ?? 'null')
    }
  }
}

export async function time(work: () => Promise<unknown>): Promise<number> {
  const start = performance.now()
  await work()
  return performance.now() - start
}

/** Adds what the second kitchen holds beyond the first. Every recipe and record has its picture file. */
async function fillLibrary(from: typeof LARGE, to: typeof LARGE): Promise<void> {
  await runDatabaseTransaction(async () => {
    for (let index = from.recipes; index < to.recipes; index++) {
      await insertRecipe(recipe(index), { notify: false })
    }
    for (let index = from.plans; index < to.plans; index++) await insertPlan(plan(index))
    for (let index = from.cookRecords; index < to.cookRecords; index++) {
      const images = [picture(`record_${index}`)]
      const recipeId = index + 1
      await insertCookRecord({
        date: day(index),
        mealType: 'dinner',
        recipeId,
        recipeName: `菜 ${recipeId}`,
        images,
      })
    }
  })
  const names = Array.from({ length: to.foods - from.foods }, (_, index) => `食材 ${from.foods + index}`)
  await insertPantryItemsIfMissing(names.map(canonicalName => ({ canonicalName, category: '其他' })))
  await insertShoppingItemsBatch(
    names.map((canonicalName, sortOrder) => ({
      text: `${canonicalName} 2个`,
      canonicalName,
      category: '其他',
      done: false,
      sortOrder,
    })),
  )
}

const recipe = (index: number): NewRecipe => ({
  name: `家常红烧菜 ${index}`,
  category: '家常菜',
  tags: ['下饭菜', '经典'],
  ingredients: Array.from({ length: 9 }, (_, line) => ({
    name: `食材 ${(index + line) % 300}`,
    amount: `${line}0克`,
  })),
  ingredientCategories: Array(9).fill('其他'),
  steps: Array.from({ length: 6 }, (_, step) => ({
    description: `第 ${step + 1} 步：把切好的食材放入锅中，中火翻炒均匀，再加入适量清水煮开。`,
  })),
  image: picture(`recipe_${index}`),
  duration: '30 分钟',
  servings: 2,
  totalCalories: 600,
  caloriesSource: 'estimated',
})

/** One that a browser can show: a broken one would cost it other work. */
const PICTURE = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
)

function picture(name: string): string {
  const uri = `${documentsDirectory()}recipe_images/${name}.png`
  // What follows the end of a picture isn't shown. It makes each another one.
  writeFileSync(fileURLToPath(uri), Buffer.concat([PICTURE, Buffer.from(name)]))
  return uri
}

function plan(index: number): Plan {
  const meal = (id: string, place: number) => {
    const recipeId = ((index * 7 + place) % LARGE.recipes) + 1
    return { id, recipes: [{ id: recipeId, name: `菜 ${recipeId}`, category: '家常菜' }] }
  }
  const mealPlans = { breakfast: meal('breakfast', 0), lunch: meal('lunch', 1), dinner: meal('dinner', 2) }
  return { id: day(index), date: day(index), weekday: '周一', mealPlans }
}

const day = (index: number): string => new Date(Date.UTC(2020, 0, 1 + index)).toISOString().slice(0, 10)
