import { distinctTexts } from '../domain/distinctTexts'
import { isRecord } from '../domain/json'
import { createStoredChoice, json, oneOf } from './storedChoice'

/** What the user sees of the curated recipes. */
export interface CuratedRecipeVisibilityPreferences {
  /** Whether the recipes tab offers them at all. */
  showEntry: boolean
  /** Leaves out what is already copied into the library. */
  hideAddedRecipes: boolean
  hiddenPackIds: string[]
}

/** As the catalog has them, or shuffled. */
export type CuratedRecipeSortMode = 'default' | 'random'

export const DEFAULT_CURATED_RECIPE_VISIBILITY: CuratedRecipeVisibilityPreferences = Object.freeze({
  showEntry: true,
  hideAddedRecipes: false,
  hiddenPackIds: [],
})

export const curatedVisibility = createStoredChoice(
  'curated_recipe_visibility_v1',
  DEFAULT_CURATED_RECIPE_VISIBILITY,
  json(complete),
  { travelsInBackup: true, undoFailedWrite: true },
)

export const curatedSortMode = createStoredChoice<CuratedRecipeSortMode>(
  '@curated_recipe_sort_mode_v1',
  'default',
  oneOf(['default', 'random']),
  { travelsInBackup: true, undoFailedWrite: true },
)

/** Both never fail: what can't be read is the default. */
export const readCuratedRecipeVisibilityPreferences = curatedVisibility.read
export const readCuratedRecipeSortMode = curatedSortMode.read

/** Both give what was stored, and fail when it could not be. */
export const writeCuratedRecipeVisibilityPreferences = (
  preferences: unknown,
): Promise<CuratedRecipeVisibilityPreferences> => curatedVisibility.write(complete(preferences))

export const writeCuratedRecipeSortMode = curatedSortMode.write

function complete(value: unknown): CuratedRecipeVisibilityPreferences {
  const { showEntry, hideAddedRecipes, hiddenPackIds } = isRecord(value) ? value : {}
  const ids = Array.isArray(hiddenPackIds) ? hiddenPackIds.filter(id => typeof id === 'string') : []
  return {
    showEntry: showEntry !== false,
    hideAddedRecipes: hideAddedRecipes === true,
    hiddenPackIds: distinctTexts(ids),
  }
}
