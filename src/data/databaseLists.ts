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
import { getAllCookRecords } from './cookRecordRows'
import { initDatabase } from './database'
import { withLocalDataConsistencyLock as alone } from './localDataLock'
import { getMealSettings } from './mealSettingRows'
import { getAllPantryItems } from './pantryRows'
import { repairRecipePictures, repairRecordPhotos } from './pictureReferences'
import { getAllPlans, getPlanByDate, getPlanById } from './planRows'
import { getAllRecipes, getRecipeById, getRecipeBySourceShareId, getRecipePlanCounts } from './recipeRows'
import { getAllShoppingItems } from './shoppingRows'
import { getAllTags } from './tagRows'

/** What the screens show of the user's data. A reload replaces a list whole. */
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
  /** Why the latest load of the pantry failed. */
  pantryError: string | null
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
}

export const LISTS_AT_START: DatabaseLists = {
  recipes: [],
  newestRecipes: [],
  plans: [],
  cookRecords: [],
  shoppingItems: [],
  pantryItems: [],
  pantryError: null,
  tags: [],
  categories: [],
  mealSettings: [],
  isLoading: true,
  error: null,
}

export type ListRefreshers = ReturnType<typeof createListRefreshers>

/**
 * The operations that load the lists anew and hand over what has changed. None of them ever fails: a list
 * that can't be loaded stays as it was, and `error` says why.
 *
 * The lists are read `alone`: during somebody's transaction they would show what may yet be undone.
 */
export function createListRefreshers(show: (changes: Partial<DatabaseLists>) => void) {
  let latest = 0
  const shown = new Map<string, number>()

  async function refresh(
    name: string,
    load: () => Promise<Partial<DatabaseLists>>,
    onFailure: (message: string) => Partial<DatabaseLists> = () => ({}),
  ): Promise<void> {
    const started = ++latest
    try {
      const changes = await load()
      // A load that was overtaken by a later one knows less than what is shown.
      if (started < (shown.get(name) ?? 0)) return
      shown.set(name, started)
      show(changes)
    } catch (error) {
      console.error(`${name} error:`, error)
      const message = error instanceof Error ? error.message : String(error)
      show({ error: message, ...onFailure(message) })
    }
  }

  const lists = {
    refreshPlans: () => refresh('refreshPlans', async () => ({ plans: await alone(getAllPlans) })),
    refreshCookRecords: () =>
      refresh('refreshCookRecords', async () => ({
        cookRecords: await repairRecordPhotos(await alone(getAllCookRecords)),
      })),
    refreshShopping: () =>
      refresh('refreshShopping', async () => ({ shoppingItems: await alone(getAllShoppingItems) })),
    refreshPantry: () =>
      refresh(
        'refreshPantry',
        async () => ({ pantryItems: await alone(getAllPantryItems), pantryError: null }),
        pantryError => ({ pantryError }),
      ),
    refreshTags: () => refresh('refreshTags', async () => ({ tags: await alone(getAllTags) })),
    refreshCategories: () =>
      refresh('refreshCategories', async () => ({ categories: await alone(getAllCategories) })),
    refreshMealSettings: () =>
      refresh(
        'refreshMealSettings',
        async () => ({ mealSettings: await alone(getMealSettings) }),
        () => ({ mealSettings: DEFAULT_MEAL_SETTINGS }),
      ),
    // The last to be read at the start: the small lists shouldn't wait for thousands of recipes.
    refreshRecipes: () => refresh('refreshRecipes', async () => ({ recipes: await loadRecipes() })),
  }

  return {
    ...lists,
    /** Opens the database when needed and loads every list. */
    async refreshAll(): Promise<void> {
      show({ isLoading: true, error: null })
      const ended = { isLoading: false }
      await refresh(
        'initDatabase',
        async () => {
          await initDatabase()
          await refresh('readFirstSight', async () => ({
            categories: await alone(getAllCategories),
            newestRecipes: await loadRecipes(FIRST_ROWS),
          }))
          await Promise.all(Object.values(lists).map(refreshList => refreshList()))
          return ended
        },
        () => ended,
      )
    },
  }
}

/** More than the recipes' tab shows at first. */
const FIRST_ROWS = 12

async function loadRecipes(limit?: number): Promise<PlannedRecipe[]> {
  const [recipes, planCounts] = await alone(() => Promise.all([getAllRecipes(limit), getRecipePlanCounts()]))
  const repaired = await repairRecipePictures(recipes)
  return repaired.map(recipe => Object.assign(recipe, { planCount: planCounts.get(recipe.id) ?? 0 }))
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
