import { buildCookRecordUniqueKey } from '../domain/cookRecordKeys'
import { freePlanId } from '../domain/meals'
import type { PantryMealCommitRequest, PantryMealReceipt } from '../domain/pantryMealRecords'
import type {
  CookRecord,
  MealSetting,
  NewCookRecord,
  NewPantryItem,
  NewRecipe,
  NewShoppingItem,
  Plan,
  Recipe,
  ShoppingItem,
} from '../domain/records'
import { isAppleImageCutoutSupported, removeBackgroundWithAppleNative } from '../platform/imageCutout'
import * as categories from './categoryRows'
import * as cookRecords from './cookRecordRows'
import { clearAllData, runDatabaseTransaction } from './database'
import type { ListRefreshers } from './databaseLists'
import { notifyLocalDataMutation } from './localDataChanges'
import { withLocalDataConsistencyLock as alone } from './localDataLock'
import { setMealSettings } from './mealSettingRows'
import * as pantry from './pantryRows'
import { persistImageUri } from './pictureFiles'
import {
  persistChangedRecordPhotos,
  persistNewRecordPhotos,
  persistRecipePictures,
} from './pictureReferences'
import * as plans from './planRows'
import * as recipes from './recipeRows'
import type { LocalDataReplacementConsent } from './replacementConsent'
import * as shopping from './shoppingRows'
import * as tags from './tagRows'

type EventParams = Record<string, string | number | boolean | null>

export interface WriteSurroundings {
  refreshers: ListRefreshers
  /** Records a usage event. Nobody waits for it. */
  trackDataMutation: (action: string, payload: { target: string; params?: EventParams }) => Promise<void>
  commitPantryMeal: (request: PantryMealCommitRequest) => Promise<PantryMealReceipt>
}

export type DatabaseWrites = ReturnType<typeof createDatabaseWrites>

/**
 * Every write that a screen makes. Each first makes the pictures last that it carries, then writes, loads
 * the changed lists anew, says that data has changed, and records a usage event. When the write fails
 * nothing further happens and the screen gets the failure.
 *
 * A single row is written `alone` too: all writes share one connection, and inside somebody else's
 * transaction this one would be undone together with it.
 */
export function createDatabaseWrites({ refreshers, trackDataMutation, commitPantryMeal }: WriteSurroundings) {
  const { refreshRecipes, refreshPlans, refreshCookRecords, refreshShopping, refreshPantry } = refreshers
  const { refreshTags, refreshCategories, refreshMealSettings, refreshAll } = refreshers

  async function finish(
    changedLists: (() => Promise<void>)[],
    action: string,
    target: string,
    params?: EventParams,
  ): Promise<void> {
    await Promise.all(changedLists.map(refresh => refresh()))
    notifyLocalDataMutation()
    trackDataMutation(action, { target, params }).catch(() => {})
  }

  async function savePlan(action: 'plan_add' | 'plan_update', plan: Plan): Promise<boolean> {
    const { id, isFirst } = await alone(async () => {
      const stored = await plans.getPlanDays()
      // The id of a new plan is its date, which a plan that was moved from there may still have.
      const isTaken = stored.some(other => other.id === plan.id && other.date !== plan.date)
      const id = action === 'plan_add' && isTaken ? freePlanId(plan.date, stored) : plan.id
      await plans.insertPlan({ ...plan, id })
      return { id, isFirst: stored.length === 0 }
    })
    await finish([refreshPlans, refreshRecipes], action, 'plan', { plan_id: id, date: plan.date })
    return isFirst
  }

  return {
    /** Gives the new id. */
    async addRecipe(recipe: NewRecipe): Promise<number> {
      const lasting = await persistRecipePictures(recipe)
      const id = await alone(() => recipes.insertRecipe(lasting))
      await finish([refreshRecipes], 'recipe_add', 'recipe', { recipe_id: id, has_image: !!lasting.image })
      return id
    },
    /** A field that the changes carry without a value is cleared; one that they don't carry stays. */
    async updateRecipe(id: number, changes: Partial<Recipe>): Promise<void> {
      const lasting = await persistRecipePictures(changes)
      await alone(() => recipes.updateRecipe(id, lasting))
      await finish([refreshRecipes], 'recipe_update', 'recipe', { recipe_id: id })
    },
    async deleteRecipe(id: number): Promise<void> {
      await recipes.deleteRecipe(id)
      await finish([refreshRecipes, refreshPlans], 'recipe_delete', 'recipe', { recipe_id: id })
    },
    /** Counts a view; no list is loaded anew. */
    recordRecipeView: (id: number): Promise<void> => alone(() => recipes.incrementRecipeViewCount(id)),

    /** True when there was no plan at all before. */
    addPlan: (plan: Plan): Promise<boolean> => savePlan('plan_add', plan),
    /** True when there was no plan at all before. */
    updatePlan: (plan: Plan): Promise<boolean> => savePlan('plan_update', plan),
    async deletePlan(id: string): Promise<void> {
      await alone(() => plans.deletePlan(id))
      await finish([refreshPlans, refreshRecipes], 'plan_delete', 'plan', { plan_id: id })
    },
    async commitPantryMeal(request: PantryMealCommitRequest): Promise<PantryMealReceipt> {
      const receipt = await commitPantryMeal(request)
      const changedLists = [refreshRecipes, refreshPlans, refreshTags, refreshCategories]
      const params = { plan_id: receipt.planId, date: receipt.date }
      // The meal is in the plan: the failure of a listener must not look like one of the commit.
      await finish(changedLists, 'plan_add', 'plan', params).catch(() => {})
      return receipt
    },

    /** Gives the new id. */
    async addCookRecord(record: NewCookRecord): Promise<number> {
      const lasting = await persistNewRecordPhotos(record)
      let id = 0
      await runDatabaseTransaction(async () => {
        id = await cookRecords.insertCookRecord(lasting)
      })
      await finish([refreshCookRecords], 'cook_record_add', 'cook_record', {
        record_id: id,
        date: record.date,
      })
      return id
    },
    async updateCookRecord(id: number, changes: Partial<CookRecord>): Promise<void> {
      const lasting = await persistChangedRecordPhotos(changes)
      await alone(() => cookRecords.updateCookRecord(id, lasting))
      await finish([refreshCookRecords], 'cook_record_update', 'cook_record', { record_id: id })
    },
    async deleteCookRecord(id: number): Promise<void> {
      await runDatabaseTransaction(async () => {
        await cookRecords.rememberCookRecordSyncDeletionById(id)
        await cookRecords.deleteCookRecord(id)
      })
      await finish([refreshCookRecords], 'cook_record_delete', 'cook_record', { record_id: id })
    },
    async clearAllCookRecords(): Promise<void> {
      await runDatabaseTransaction(cookRecords.clearAllCookRecords)
      await finish([refreshCookRecords], 'cook_record_all_clear', 'cook_record')
    },
    /** Records every dish of a plan that the given records don't hold yet, and gives their number. */
    async recordPlan(
      planId: string,
      known: { cookRecords: CookRecord[]; recipes: Recipe[] },
    ): Promise<number> {
      const plan = await plans.getPlanById(planId)
      if (!plan) return 0
      const knownKeys = new Set(known.cookRecords.map(record => record.uniqueKey))
      const library = new Map(known.recipes.map(recipe => [recipe.id, recipe]))
      let count = 0
      for (const [mealType, meal] of Object.entries(plan.mealPlans)) {
        for (const { id: recipeId, name: plannedName } of meal.recipes) {
          const uniqueKey = buildCookRecordUniqueKey(plan.date, mealType, recipeId, plannedName)
          if (knownKeys.has(uniqueKey)) continue
          const recipe = library.get(recipeId)
          const cover = recipe?.image?.trim()
          const image = cover && (await cutOutDish(await persistImageUri(cover)))
          const record = {
            uniqueKey,
            date: plan.date,
            mealType,
            recipeId,
            // The dish may have got another name since it was planned.
            recipeName: recipe?.name || plannedName,
            image,
            sourcePlanId: plan.id,
          }
          await alone(() => cookRecords.insertCookRecordIfNotExists(record))
          knownKeys.add(uniqueKey)
          count++
        }
      }
      await finish([refreshCookRecords], 'plan_record', 'cook_record', {
        plan_id: planId,
        date: plan.date,
        record_count: count,
      })
      return count
    },

    /** Gives the new id. */
    async addShoppingItem(item: NewShoppingItem): Promise<number> {
      const id = await alone(() => shopping.insertShoppingItem(item))
      await finish([refreshShopping], 'shopping_item_add', 'shopping_item', {
        item_id: id,
        source_plan_id: item.sourcePlanId ?? null,
      })
      return id
    },
    /** All of the items or none, and with them the listed ones that ask for more now. */
    async addShoppingItemsBatch(items: NewShoppingItem[], enlarged: ShoppingItem[] = []): Promise<void> {
      await runDatabaseTransaction(() => shopping.enlargeShoppingList(items, enlarged))
      await finish([refreshShopping], 'shopping_item_batch_add', 'shopping_item', { count: items.length })
    },
    /** The plan's items that aren't bought yet make room for the given ones. */
    async replaceShoppingItemsForPlan(
      planId: string,
      items: NewShoppingItem[],
      enlarged: ShoppingItem[] = [],
    ): Promise<void> {
      await runDatabaseTransaction(async () => {
        await shopping.deletePendingShoppingItemsBySourcePlanId(planId)
        await shopping.enlargeShoppingList(items, enlarged)
      })
      await finish([refreshShopping], 'shopping_items_replace_for_plan', 'shopping_item', {
        source_plan_id: planId,
        count: items.length,
      })
    },
    async markShoppingItemsPurchased(ids: number[]): Promise<void> {
      await alone(() => shopping.markShoppingItemsPurchased(ids))
      await finish([refreshShopping], 'shopping_item_update', 'shopping_item')
    },
    async updateShoppingItem(id: number, changes: shopping.ShoppingItemChanges): Promise<void> {
      await alone(() => shopping.updateShoppingItem(id, changes))
      await finish([refreshShopping], 'shopping_item_update', 'shopping_item', { item_id: id })
    },
    async deleteShoppingItem(id: number): Promise<void> {
      await alone(() => shopping.deleteShoppingItem(id))
      await finish([refreshShopping], 'shopping_item_delete', 'shopping_item', { item_id: id })
    },
    async clearShoppingDoneItems(): Promise<void> {
      await alone(shopping.clearShoppingDoneItems)
      await finish([refreshShopping], 'shopping_done_clear', 'shopping_item')
    },
    async clearAllShoppingItems(): Promise<void> {
      await alone(shopping.clearAllShoppingItems)
      await finish([refreshShopping], 'shopping_all_clear', 'shopping_item')
    },

    /** See `upsertPantryItem` for what happens to details that the item leaves out. */
    async addOrUpdatePantryItem(item: NewPantryItem, options?: pantry.PantryUpsertOptions): Promise<void> {
      await alone(() => pantry.upsertPantryItem(item, options))
      await finish([refreshPantry], 'pantry_item_upsert', 'pantry_item', {
        canonical_name: shorten(item.canonicalName),
      })
    },
    /** Food that is already there stays untouched. */
    async addPantryItems(items: NewPantryItem[]): Promise<void> {
      await pantry.insertPantryItemsIfMissing(items)
      await finish([refreshPantry], 'pantry_items_add', 'pantry_item', { count: items.length })
    },
    async removePantryItemByCanonicalName(name: string): Promise<void> {
      await alone(() => pantry.deletePantryItemByCanonicalName(name))
      await finish([refreshPantry], 'pantry_item_delete', 'pantry_item', { canonical_name: shorten(name) })
    },
    async editPantryItems(ids: number[], edit: pantry.PantryEdit): Promise<void> {
      if (ids.length === 0) return
      await pantry.editPantryItemsById(ids, edit)
      await finish([refreshPantry], 'pantry_items_batch_edit', 'pantry_item', {
        count: ids.length,
        action: edit.type,
      })
    },
    async clearAllPantryItems(): Promise<void> {
      await alone(pantry.clearAllPantryItems)
      await finish([refreshPantry], 'pantry_all_clear', 'pantry_item')
    },

    async addTag(name: string): Promise<void> {
      await alone(() => tags.addTag(name))
      await finish([refreshTags], 'tag_add', 'tag', { name: shorten(name) })
    },
    /** Recipes keep the tags that they carry. */
    async removeTag(name: string): Promise<void> {
      await alone(() => tags.removeTag(name))
      await finish([refreshTags], 'tag_delete', 'tag', { name: shorten(name) })
    },

    async addCategory(name: string): Promise<void> {
      await alone(() => categories.addCategory(name))
      await finish([refreshCategories], 'category_add', 'category', { name: shorten(name) })
    },
    /** Its recipes go with it. */
    async removeCategory(name: string): Promise<void> {
      await categories.removeCategory(name)
      await finish([refreshCategories, refreshRecipes], 'category_delete', 'category', {
        name: shorten(name),
      })
    },
    /** Fails with "CATEGORY_EXISTS" when two categories would get one name. */
    async renameCategories(renames: categories.CategoryRename[]): Promise<void> {
      await categories.renameCategories(renames)
      await finish([refreshCategories, refreshRecipes], 'category_rename', 'category', {
        count: renames.length,
      })
    },
    async renameCategory(oldName: string, newName: string): Promise<void> {
      await categories.renameCategory(oldName, newName)
      await finish([refreshCategories, refreshRecipes], 'category_rename', 'category', {
        old_name: shorten(oldName),
        new_name: shorten(newName),
      })
    },
    async reorderCategories(names: string[]): Promise<void> {
      await categories.reorderCategories(names)
      await finish([refreshCategories], 'category_reorder', 'category', { count: names.length })
    },

    async saveMealSettings(settings: MealSetting[]): Promise<void> {
      await alone(() => setMealSettings(settings))
      // Plans are read against the meal settings.
      await refreshMealSettings()
      await finish([refreshPlans, refreshRecipes], 'meal_settings_save', 'meal_setting', {
        count: settings.length,
      })
    },
    /** Deletes everything but categories and meal times. */
    async clearAllData(consent: LocalDataReplacementConsent): Promise<void> {
      await clearAllData(consent)
      await finish([refreshAll], 'all_data_clear', 'database')
    },
  }
}

/** The dish alone where the system can cut it out of its photo, else the whole photo. */
async function cutOutDish(photo: string): Promise<string> {
  if (!(await isAppleImageCutoutSupported())) return photo
  const dish = await removeBackgroundWithAppleNative(photo).catch(() => '')
  return dish.trim() || photo
}

/** Names go into usage events only in part. */
const shorten = (name: string): string => name.slice(0, 64)
