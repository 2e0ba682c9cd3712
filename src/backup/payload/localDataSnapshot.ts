import type { CuratedRecipeSortMode, CuratedRecipeVisibilityPreferences } from '../../data/curatedPreferences'
import type { KitchenProfile } from '../../data/kitchenProfile'
import type { CookRecord, MealSetting, PantryItem, Plan, Recipe, ShoppingItem } from '../../domain/records'

/** All that the user keeps in the app, at one moment. */
export interface LocalDataSnapshot {
  recipes: Recipe[]
  plans: Plan[]
  shoppingItems: ShoppingItem[]
  cookRecords: CookRecord[]
  pantryItems: PantryItem[]
  appSettings: BackupAppSettings
}

/** The settings that travel with the data. The order of the members decides the digest of a backup. */
export interface BackupAppSettings {
  mealSettings: MealSetting[]
  /** In the user's order. */
  categories: string[]
  tags: string[]
  /** What the user chose, such as "system", not what the app shows. */
  language: string
  theme: string
  themeStyle: string
  kitchenProfile?: KitchenProfile
  curatedRecipeVisibility?: CuratedRecipeVisibilityPreferences
  curatedRecipeSortMode?: CuratedRecipeSortMode
}
