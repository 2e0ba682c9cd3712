import type { CookRecord, NewRecipe, PantryItem, Recipe, ShoppingItem } from '../../domain/records'
import type { BackupAppSettings } from './localDataSnapshot'

export const QUORVEL_FORMAT = 'quorvel'
export const QUORVEL_VERSION = 4
/** Every version that the app has written can still be read. */
export const QUORVEL_SUPPORTED_VERSIONS = [1, 2, 3, 4]

/**
 * A backup as a document. Recipes have no ids in it: plans and cook records name them by their place in the list.
 * A picture is a text: "file://…", "data:…", "https://…", "package://media/…" or "blob://" and its digest.
 */
export interface BackupPayload {
  format: typeof QUORVEL_FORMAT
  version: number
  /** ISO, UTC. */
  exportedAt: string
  recipes: ExportedRecipe[]
  plans?: ExportedPlan[]
  shoppingItems?: ExportedShoppingItem[]
  cookRecords?: ExportedCookRecord[]
  pantryItems?: ExportedPantryItem[]
  appSettings?: BackupAppSettings
}

export type ExportedRecipe = Pick<NewRecipe, 'name' | 'ingredients'> & Partial<NewRecipe>

export interface ExportedRecipeRef {
  recipeIndex: number
  name: string
  category: string
}

export interface ExportedPlan {
  id: string
  date: string
  weekday: string
  mealPlans: Record<string, { id: string; recipes: ExportedRecipeRef[] }>
}

export type ExportedShoppingItem = Omit<ShoppingItem, 'id'>
export type ExportedCookRecord = Omit<CookRecord, 'id' | 'uniqueKey' | 'recipeId'> & { recipeIndex?: number }
export type ExportedPantryItem = Omit<PantryItem, 'id'>

/** Which local recipe stands for one of the payload, and whether it was added just now. */
export type OnRecipeMapped = (recipe: ExportedRecipe, localId: Recipe['id'], inserted: boolean) => void

export type BackupParseResult =
  | { ok: true; payload: BackupPayload }
  | { ok: false; code: 'INVALID_JSON' | 'INVALID_FORMAT' | 'UNSUPPORTED_VERSION' }
