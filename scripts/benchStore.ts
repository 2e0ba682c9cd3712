import { mkdirSync, writeFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { insertCookRecord } from '../src/data/cookRecordRows'
import { initDatabase, runDatabaseTransaction } from '../src/data/database'
import { createListRefreshers } from '../src/data/databaseLists'
import { createDatabaseWrites } from '../src/data/databaseWrites'
import { insertPantryItemsIfMissing } from '../src/data/pantryRows'
import { insertPlan } from '../src/data/planRows'
import { insertRecipe } from '../src/data/recipeRows'
import { insertShoppingItemsBatch } from '../src/data/shoppingRows'
import type { NewRecipe, Plan } from '../src/domain/records'
import { documentsDirectory } from '../src/platform/files'
import { median } from './median'

const RECIPES = 5000
const COOK_RECORDS = 2000
const PLANS = 730
const PANTRY_ITEMS = 300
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

/** Milliseconds, the median of all rounds. The ways take turns, so that what slows the machine slows both. */
export async function measureStore(): Promise<Record<string, string>> {
  await fillLibrary()
  const refreshers = createListRefreshers(() => {})
  const writes = createDatabaseWrites({
    refreshers,
    trackDataMutation: async () => {},
    commitPantryMeal: () => Promise.reject(new Error('Not measured')),
  })
  const layer: number[] = []
  const bare: number[] = []
  const save: number[] = []
  const insert: number[] = []
  for (let round = 0; round < ROUNDS; round++) {
    bare.push(await time(readBare))
    layer.push(await time(refreshers.refreshAll))
    insert.push(await time(() => insertRecipe(recipe(round))))
    save.push(await time(() => writes.addRecipe(recipe(round))))
  }
  return {
    'read all lists, through the app': `${median(layer).toFixed(1)} ms`,
    'read all lists, bare SELECT and JSON.parse': `${median(bare).toFixed(1)} ms`,
    'app to bare': `${(median(layer) / median(bare)).toFixed(2)} times`,
    'save one recipe and show the new list': `${median(save).toFixed(1)} ms`,
    'of which the write itself': `${median(insert).toFixed(1)} ms`,
  }
}

async function readBare(): Promise<void> {
  const database = await initDatabase()
  for (const [table, columns] of Object.entries(JSON_COLUMNS)) {
    for (const row of await database.all<Record<string, string>>(`SELECT * FROM ${table}`)) {
      for (const column of columns) JSON.parse(row[column] ?? 'null')
    }
  }
}

async function time(work: () => Promise<unknown>): Promise<number> {
  const start = performance.now()
  await work()
  return performance.now() - start
}

/** A kitchen of many years; every recipe and record has its picture file. */
async function fillLibrary(): Promise<void> {
  mkdirSync(fileURLToPath(`${documentsDirectory()}recipe_images/`))
  await runDatabaseTransaction(async () => {
    for (let index = 0; index < RECIPES; index++) await insertRecipe(recipe(index), { notify: false })
    for (let index = 0; index < PLANS; index++) await insertPlan(plan(index))
    for (let index = 0; index < COOK_RECORDS; index++) {
      const images = [picture(`record_${index}`)]
      const recipeId = (index % RECIPES) + 1
      await insertCookRecord({
        date: day(index),
        mealType: 'dinner',
        recipeId,
        recipeName: `菜 ${recipeId}`,
        images,
      })
    }
  })
  const names = Array.from({ length: PANTRY_ITEMS }, (_, index) => `食材 ${index}`)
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
const PICTURE = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64')

function picture(name: string): string {
  const uri = `${documentsDirectory()}recipe_images/${name}.gif`
  writeFileSync(fileURLToPath(uri), PICTURE)
  return uri
}

function plan(index: number): Plan {
  const meal = (id: string, place: number) => {
    const recipeId = ((index * 7 + place) % RECIPES) + 1
    return { id, recipes: [{ id: recipeId, name: `菜 ${recipeId}`, category: '家常菜' }] }
  }
  const mealPlans = { breakfast: meal('breakfast', 0), lunch: meal('lunch', 1), dinner: meal('dinner', 2) }
  return { id: day(index), date: day(index), weekday: '周一', mealPlans }
}

const day = (index: number): string => new Date(Date.UTC(2020, 0, 1 + index)).toISOString().slice(0, 10)
