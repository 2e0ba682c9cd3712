import type { BackupAppSettings, LocalDataSnapshot } from '../payload/localDataSnapshot'

type KitchenData = Omit<LocalDataSnapshot, 'appSettings'> & {
  appSettings?: Pick<
    BackupAppSettings,
    'kitchenProfile' | 'curatedRecipeVisibility' | 'curatedRecipeSortMode'
  >
}

/**
 * Whether there is anything that somebody would miss. Meal times, categories, tags, language and looks don't count:
 * a new phone has them too.
 */
export function hasMeaningfulLocalBackupData({ appSettings = {}, ...lists }: KitchenData): boolean {
  const { recipes, plans, shoppingItems, cookRecords, pantryItems } = lists
  const { kitchenProfile, curatedRecipeVisibility: curated, curatedRecipeSortMode } = appSettings
  return (
    [recipes, plans, shoppingItems, cookRecords, pantryItems].some(list => list.length > 0) ||
    !!kitchenProfile?.name.trim() ||
    !!kitchenProfile?.avatarUri ||
    (!!curated && (!curated.showEntry || curated.hideAddedRecipes || curated.hiddenPackIds.length > 0)) ||
    curatedRecipeSortMode === 'random'
  )
}
