import { DEFAULT_MEAL_SETTINGS } from '../domain/meals'
import type {
  CookRecord,
  MealSetting,
  PantryItem,
  Plan,
  PlannedRecipe,
  Recipe,
  ShoppingItem,
} from '../domain/records'
import { getAllCategories } from './categoryRows'
import { readCookRecords } from './cookRecordRows'
import { initDatabase } from './database'
import { compareTexts, type Kept, keepAll, keepRows } from './keptRows'
import { withLocalDataConsistencyLock as alone } from './localDataLock'
import { getMealSettings } from './mealSettingRows'
import { readPantryItems } from './pantryRows'
import { repairRecipePictures, repairRecordPhotos } from './pictureReferences'
import { getPlanByDate, getPlanById, readPlans } from './planRows'
import {
  countPlannedRecipes,
  getAllRecipes,
  getRecipeById,
  getRecipeBySourceShareId,
  getRecipePlanCounts,
  readRecipes,
} from './recipeRows'
import { readShoppingItems } from './shoppingRows'
import { getAllTags } from './tagRows'

/** What the screens show of the user's data. Rows that a write has left alone stay the same objects. */
export interface DatabaseLists {
  /** Newest first. */
  recipes: PlannedRecipe[]
  /** The first of them, there long before a large library has been read whole. */
  newestRecipes: PlannedRecipe[]
  /** By date. */
  plans: Plan[]
  /** By date. */
  cookRecords: CookRecord[]
  /** In the order of the list. */
  shoppingItems: ShoppingItem[]
  /** By name. */
  pantryItems: PantryItem[]
  /** By name. */
  tags: string[]
  /** In the user's order. */
  categories: string[]
  /** In the order of the day. Empty until the first load. */
  mealSettings: MealSetting[]
  /** While all lists are being loaded, from the start on. */
  isLoading: boolean
  /** Why a list couldn't be loaded, since the latest load of all lists began. */
  error: string | null
  /** Why the latest load of a list failed: what that list holds may be old or missing. */
  failures: { [Name in ListName]?: string }
}

export type ListName = Exclude<keyof DatabaseLists, 'newestRecipes' | 'isLoading' | 'error' | 'failures'>

export const LISTS_AT_START: DatabaseLists = {
  recipes: [],
  newestRecipes: [],
  plans: [],
  cookRecords: [],
  shoppingItems: [],
  pantryItems: [],
  tags: [],
  categories: [],
  mealSettings: [],
  isLoading: true,
  error: null,
  failures: {},
}

export type ListRefreshers = ReturnType<typeof createListRefreshers>

/**
 * The operations that bring the lists up to date and hand over what has changed. None of them ever fails: a list
 * that can't be loaded stays as it was, and `failures` says why.
 */
export function createListRefreshers(show: (changes: Partial<DatabaseLists>) => void) {
  const plans = keepRows({
    table: 'plans',
    read: readPlans,
    order: (a, b) => compareTexts(a.date, b.date),
  })
  const lists: { [Name in ListName]: Kept<DatabaseLists[Name][number]> } = {
    recipes: keepPlannedRecipes(plans),
    plans,
    cookRecords: keepRows({
      table: 'cook_records',
      read: readCookRecords,
      order: (a, b) => compareTexts(a.date, b.date) || a.id - b.id,
      prepare: repairRecordPhotos,
    }),
    shoppingItems: keepRows({
      table: 'shopping_items',
      read: readShoppingItems,
      order: (a, b) => a.sortOrder - b.sortOrder || a.id - b.id,
    }),
    pantryItems: keepRows({
      table: 'pantry_items',
      read: readPantryItems,
      order: (a, b) => compareTexts(a.canonicalName, b.canonicalName) || a.id - b.id,
    }),
    tags: keepAll(getAllTags),
    categories: keepAll(getAllCategories),
    mealSettings: keepAll(getMealSettings),
  }
  let failures: DatabaseLists['failures'] = {}

  const refresher = (operation: string, name: ListName) => async () => {
    try {
      await lists[name].refresh()
      show({ [name]: lists[name].rows })
      if (!(name in failures)) return
      const { [name]: _, ...others } = failures
      failures = others
      show({ failures })
    } catch (error) {
      fail(operation, error, [name])
      if (name === 'mealSettings') show({ mealSettings: DEFAULT_MEAL_SETTINGS })
    }
  }

  function fail(operation: string, reason: unknown, names: ListName[]) {
    console.error(`${operation} error:`, reason)
    const error = reason instanceof Error ? reason.message : String(reason)
    failures = { ...failures, ...Object.fromEntries(names.map(name => [name, error])) }
    show({ error, failures })
  }

  const refreshers = {
    refreshPlans: refresher('refreshPlans', 'plans'),
    refreshCookRecords: refresher('refreshCookRecords', 'cookRecords'),
    refreshShopping: refresher('refreshShopping', 'shoppingItems'),
    refreshPantry: refresher('refreshPantry', 'pantryItems'),
    refreshTags: refresher('refreshTags', 'tags'),
    refreshCategories: refresher('refreshCategories', 'categories'),
    refreshMealSettings: refresher('refreshMealSettings', 'mealSettings'),
    // The last to be read at the start: the small lists shouldn't wait for thousands of recipes.
    refreshRecipes: refresher('refreshRecipes', 'recipes'),
  }

  return {
    ...refreshers,
    /** Opens the database when needed and loads every list. */
    async refreshAll(): Promise<void> {
      show({ isLoading: true, error: null })
      try {
        await initDatabase()
        // What can't be read now says so when its whole list is read.
        await readFirstSight().then(show, () => {})
        await Promise.all(Object.values(refreshers).map(refresh => refresh()))
      } catch (error) {
        fail('initDatabase', error, Object.keys(lists) as ListName[])
      }
      show({ isLoading: false })
    },
  }
}

/** More than the recipes' tab shows at first. */
const FIRST_ROWS = 12

async function readFirstSight(): Promise<Partial<DatabaseLists>> {
  const [categories, newest, planCounts] = await alone(() =>
    Promise.all([getAllCategories(), getAllRecipes(FIRST_ROWS), getRecipePlanCounts()]),
  )
  const recipes = await repairRecipePictures(newest)
  return {
    categories,
    newestRecipes: recipes.map(recipe => ({ ...recipe, planCount: planCounts.get(recipe.id) ?? 0 })),
  }
}

function keepPlannedRecipes(plans: Kept<Plan>): Kept<PlannedRecipe> {
  const recipes = keepRows<PlannedRecipe>({
    table: 'recipes',
    read: async (...which) =>
      (await readRecipes(...which)).map(recipe => Object.assign(recipe, { planCount: 0 })),
    order: (a, b) => b.id - a.id,
    prepare: repairRecipePictures,
  })
  return {
    get rows() {
      return recipes.rows
    },
    async refresh() {
      // Without readable plans the recipes still show.
      await Promise.all([plans.refresh().catch(() => {}), recipes.refresh()])
      const counts = countPlannedRecipes(plans.rows)
      const isCounted = ({ id, planCount }: PlannedRecipe) => planCount === (counts.get(id) ?? 0)
      if (recipes.rows.every(isCounted)) return
      recipes.rows = recipes.rows.map(recipe =>
        isCounted(recipe) ? recipe : { ...recipe, planCount: counts.get(recipe.id) ?? 0 },
      )
    },
  }
}

/** What a screen reads of one record, straight from the database. */
export const databaseReads = {
  getRecipe: async (id: number): Promise<Recipe | null> => withPictures(await getRecipeById(id)),
  getRecipeBySourceShareId: async (shareId: string): Promise<Recipe | null> =>
    withPictures(await getRecipeBySourceShareId(shareId)),
  getPlan: getPlanById,
  getPlanByDate,
}

async function withPictures(recipe: Recipe | null): Promise<Recipe | null> {
  return recipe && ((await repairRecipePictures([recipe]))[0] ?? null)
}
