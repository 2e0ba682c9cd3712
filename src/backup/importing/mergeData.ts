import { distinctTexts } from '../../domain/distinctTexts'
import type { CookRecord, MealSetting, PantryItem, Plan, Recipe, ShoppingItem } from '../../domain/records'
import type {
  BackupPayload,
  ExportedCookRecord,
  ExportedPlan,
  ExportedRecipe,
} from '../payload/backupPayload'
import type { BackupAppSettings } from '../payload/localDataSnapshot'
import { recipePicturesForGone, recordPhotosForGone } from './gonePictures'
import {
  type BackupImportOperations,
  importRecipesFromPayload,
  newPantryItem,
  newShoppingItems,
  remapExportedCookRecord,
  remapExportedPlan,
} from './importData'
import { cookRecordKeyFor, normalizedMergeText, recipeKeysFor, shoppingMergeKey } from './mergeKeys'

/** The local data, and what a merge does with it. The caller decides about the transaction around it. */
export interface BackupMergeOperations
  extends Pick<
    BackupImportOperations,
    | 'existingCategories'
    | 'addCategory'
    | 'insertRecipe'
    | 'onRecipeMapped'
    | 'insertShoppingItemsBatch'
    | 'insertCookRecord'
    | 'addOrUpdatePantryItem'
    | 'setMealSettings'
    | 'setTags'
  > {
  existingRecipes: Recipe[]
  existingPlans: Plan[]
  existingShoppingItems: ShoppingItem[]
  existingCookRecords: CookRecord[]
  existingPantryItems: PantryItem[]
  existingMealSettings: MealSetting[]
  existingTags: string[]
  insertPlan: (plan: Plan) => Promise<void>
  /** The local pictures whose file is gone. The backup's take their place. */
  gonePictures?: ReadonlySet<string>
  updateRecipe?: (id: number, changes: Partial<Recipe>) => Promise<void>
  updateCookRecord?: (id: number, changes: Partial<CookRecord>) => Promise<void>
}

export interface BackupMergeCounts {
  recipesAdded: number
  plansAdded: number
  shoppingItemsAdded: number
  cookRecordsAdded: number
  pantryItemsAdded: number
}

/**
 * Adds what the phone doesn't hold yet; what it holds stays. The payload's pictures are taken as they are:
 * `preparePictures` has made files of them.
 */
export async function mergeQuorvelData(
  payload: BackupPayload,
  operations: BackupMergeOperations,
): Promise<BackupMergeCounts> {
  const { count, insertedIds } = await mergeRecipes(payload, operations)

  const plans = newPlans(payload.plans ?? [], operations.existingPlans)
  for (const plan of plans) await operations.insertPlan(remapExportedPlan(plan, insertedIds))

  const shoppingItems = newShoppingItems(
    newOnes(payload.shoppingItems ?? [], shoppingMergeKey, operations.existingShoppingItems),
  )
  if (shoppingItems.length > 0) await operations.insertShoppingItemsBatch(shoppingItems)

  const cookRecordsAdded = await mergeCookRecords(payload.cookRecords ?? [], operations, insertedIds)

  const pantryItems = newOnes(
    (payload.version >= 3 && payload.pantryItems) || [],
    ({ canonicalName }) => normalizedMergeText(canonicalName),
    operations.existingPantryItems,
  )
  for (const item of pantryItems) await operations.addOrUpdatePantryItem(newPantryItem(item))

  if (payload.appSettings) await mergeSettings(payload.appSettings, operations)
  return {
    recipesAdded: count,
    plansAdded: plans.length,
    shoppingItemsAdded: shoppingItems.length,
    cookRecordsAdded,
    pantryItemsAdded: pantryItems.length,
  }
}

/** The elements whose key nothing has yet, neither on the phone nor before them in the list. */
function newOnes<Element>(
  elements: Element[],
  keyOf: (element: Element) => string,
  existing: NoInfer<Element>[],
): Element[] {
  const taken = new Set(['', ...existing.map(keyOf)])
  return elements.filter(element => {
    const key = keyOf(element)
    return !taken.has(key) && taken.add(key)
  })
}

async function mergeRecipes(payload: BackupPayload, operations: BackupMergeOperations) {
  const keysOf = recipeKeysFor(payload.recipes)
  const idsByKey = new Map<string, number>()
  const register = (recipe: ExportedRecipe | Recipe, id: number) => {
    for (const key of keysOf(recipe)) if (!idsByKey.has(key)) idsByKey.set(key, id)
  }
  for (const recipe of operations.existingRecipes) register(recipe, recipe.id)

  const localRecipes = new Map(operations.existingRecipes.map(recipe => [recipe.id, recipe]))
  const restoredPictures: [id: number, Partial<Recipe>][] = []
  const result = await importRecipesFromPayload(payload, {
    ...operations,
    findExistingRecipeId: recipe =>
      keysOf(recipe)
        .map(key => idsByKey.get(key))
        .find(id => id !== undefined),
    onRecipeMapped(recipe, id, inserted) {
      register(recipe, id)
      const local = localRecipes.get(id)
      const pictures = local && recipePicturesForGone(local, recipe, operations.gonePictures)
      if (pictures) restoredPictures.push([id, pictures])
      localRecipes.delete(id)
      operations.onRecipeMapped?.(recipe, id, inserted)
    },
  })
  for (const [id, pictures] of restoredPictures) await operations.updateRecipe?.(id, pictures)
  return result
}

/** There is one plan a day, and one an id. */
function newPlans(plans: ExportedPlan[], existing: Plan[]): ExportedPlan[] {
  const ids = new Set(existing.map(({ id }) => id))
  const dates = new Set(existing.map(({ date }) => date))
  return plans.filter(({ id, date }) => !ids.has(id) && !dates.has(date) && ids.add(id) && dates.add(date))
}

async function mergeCookRecords(
  records: ExportedCookRecord[],
  operations: BackupMergeOperations,
  insertedIds: number[],
): Promise<number> {
  const keyOf = cookRecordKeyFor(records)
  const localRecords = new Map<string, CookRecord | undefined>()
  for (const record of operations.existingCookRecords) {
    if (!localRecords.has(keyOf(record))) localRecords.set(keyOf(record), record)
  }
  const localRecipes = new Set(operations.existingRecipes.map(({ id }) => id))
  let count = 0
  for (const record of records) {
    const key = keyOf(record)
    const local = localRecords.get(key)
    if (local) {
      const photos = recordPhotosForGone(local, record, operations.gonePictures)
      // Its recipe was deleted, and the backup has brought it back under another id.
      const { recipeId } = remapExportedCookRecord(record, insertedIds)
      const isOrphaned = local.recipeId !== undefined && !localRecipes.has(local.recipeId)
      const changes = { ...photos, ...(isOrphaned && recipeId !== undefined && { recipeId }) }
      if (Object.keys(changes).length > 0) await operations.updateCookRecord?.(local.id, changes)
    }
    if (!localRecords.has(key)) {
      await operations.insertCookRecord(remapExportedCookRecord(record, insertedIds))
      count++
    }
    localRecords.set(key, undefined)
  }
  return count
}

async function mergeSettings(settings: BackupAppSettings, operations: BackupMergeOperations): Promise<void> {
  const { existingMealSettings, existingTags, existingCategories, addCategory } = operations
  const mealIds = new Set(existingMealSettings.map(({ id }) => id))
  const meals = settings.mealSettings.filter(({ id }) => !mealIds.has(id))
  if (meals.length > 0) await operations.setMealSettings([...existingMealSettings, ...meals])

  const tags = newOnes(settings.tags, normalizedMergeText, existingTags)
  if (tags.length > 0) await operations.setTags([...existingTags, ...tags])

  for (const name of distinctTexts(settings.categories)) {
    if (existingCategories.has(name)) continue
    await addCategory(name)
    existingCategories.add(name)
  }
}
