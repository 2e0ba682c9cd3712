import { addCategory, getAllCategories, replaceAllCategories } from '../../data/categoryRows'
import {
  clearAllCookRecords,
  getAllCookRecords,
  insertCookRecord,
  updateCookRecord,
} from '../../data/cookRecordRows'
import {
  writeCuratedRecipeSortMode,
  writeCuratedRecipeVisibilityPreferences,
} from '../../data/curatedPreferences'
import { persistKitchenAvatar, writeKitchenProfile } from '../../data/kitchenProfile'
import { getMealSettings, setMealSettings } from '../../data/mealSettingRows'
import { clearAllPantryItems, getAllPantryItems, upsertPantryItem } from '../../data/pantryRows'
import { findGonePictures } from '../../data/pictureFiles'
import { repairRecipePictures, repairRecordPhotos } from '../../data/pictureReferences'
import { getAllPlans, insertPlan, replaceAllPlans } from '../../data/planRows'
import {
  getAllRecipes,
  getLastRecipeId,
  getRecipeBySourceShareId,
  insertRecipe,
  updateRecipe,
} from '../../data/recipeRows'
import { clearAllShoppingItems, getAllShoppingItems, insertShoppingItemsBatch } from '../../data/shoppingRows'
import { collectSnapshotMediaUris } from '../../data/snapshotMedia'
import { getAllTags, setTags } from '../../data/tagRows'
import type { NewRecipe } from '../../domain/records'
import { languageChoice } from '../../frame/languageChoice'
import { themeChoice, themeStyleChoice } from '../../frame/theme/themePreferences'
import type { BackupPayload } from '../payload/backupPayload'
import type { BackupImportOperations, SettingAppliers } from './importData'
import type { BackupMergeOperations } from './mergeData'

// What `importQuorvelData` and `mergeQuorvelData` do inside a transaction: nothing here takes the lock. The settings
// that are kept outside the database aren't undone with it, so they are applied afterwards.

const withinTransaction = { withinTransaction: true }

/** To be called in the transaction, after everything that it deletes. */
export async function replaceOperations(payload: BackupPayload): Promise<BackupImportOperations> {
  // The recipes that stay keep their categories.
  const used = (await getAllRecipes()).map(({ category }) => category)
  return {
    ...(await recipeOperations(payload)),
    replaceAllPlans: plans => replaceAllPlans(plans, withinTransaction),
    clearAllShoppingItems,
    insertShoppingItemsBatch: items => insertShoppingItemsBatch(items, withinTransaction),
    clearAllCookRecords,
    insertCookRecord,
    clearAllPantryItems,
    addOrUpdatePantryItem: upsertPantryItem,
    setMealSettings,
    setTags,
    setCategories: names => replaceAllCategories([...names, ...used], withinTransaction),
  }
}

/** To be called in the transaction: these are the lists as they are then. */
export async function mergeOperations(payload: BackupPayload): Promise<BackupMergeOperations> {
  const existingRecipes = await repairRecipePictures(await getAllRecipes())
  const existingCookRecords = await repairRecordPhotos(await getAllCookRecords())
  const shown = collectSnapshotMediaUris({ recipes: existingRecipes, cookRecords: existingCookRecords })
  return {
    ...(await recipeOperations(payload)),
    existingRecipes,
    existingPlans: await getAllPlans(),
    existingShoppingItems: await getAllShoppingItems(),
    existingCookRecords,
    existingPantryItems: await getAllPantryItems(),
    existingMealSettings: await getMealSettings(),
    existingTags: await getAllTags(),
    insertPlan,
    insertShoppingItemsBatch: items => insertShoppingItemsBatch(items, withinTransaction),
    insertCookRecord,
    addOrUpdatePantryItem: upsertPantryItem,
    setMealSettings,
    setTags,
    gonePictures: await findGonePictures(shown),
    updateRecipe,
    updateCookRecord,
  }
}

async function recipeOperations({ recipes }: BackupPayload) {
  // The library shows the highest ids first, and the payload has its first recipe first.
  let id = (await getLastRecipeId()) + recipes.length
  return {
    existingCategories: new Set(await getAllCategories()),
    addCategory,
    async insertRecipe(recipe: NewRecipe) {
      // A shared recipe is in the library once. A second copy is one of the user's own.
      const isTaken = recipe.sourceShareId && (await getRecipeBySourceShareId(recipe.sourceShareId))
      const sourceShareId = isTaken ? undefined : recipe.sourceShareId
      return insertRecipe({ ...recipe, sourceShareId }, { notify: false, id: id-- })
    },
  }
}

/** The kitchen is there by then: a setting that can't be stored is left as it was. */
const unlessFails =
  <Value>(store: (value: Value) => Promise<unknown>) =>
  (value: Value) =>
    store(value).catch(error => console.warn('Setting not imported:', error))

export const settingAppliers: Required<SettingAppliers> = {
  applyLanguage: unlessFails(languageChoice.write),
  applyTheme: unlessFails(themeChoice.write),
  applyThemeStyle: unlessFails(themeStyleChoice.write),
  applyKitchenProfile: unlessFails(async ({ name, avatarUri }) => {
    const avatar = avatarUri && (await persistKitchenAvatar(avatarUri).catch(() => null))
    await writeKitchenProfile({ name, avatarUri: avatar })
  }),
  applyCuratedRecipeVisibility: unlessFails(writeCuratedRecipeVisibilityPreferences),
  applyCuratedRecipeSortMode: unlessFails(writeCuratedRecipeSortMode),
}
