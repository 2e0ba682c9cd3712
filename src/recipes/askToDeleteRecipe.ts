/*
 * Handles the talking around a recipe's deletion, and deletes nothing itself. The caller asks
 * first, acts on the resolved boolean, and reports here if the deletion throws.
 */
import { showAlert } from '../frame/alerts'
import { haptics } from '../frame/haptics'
import { askBeforeLoss } from '../frame/questions'
import type { Translate } from '../frame/texts'
import { storingFailure } from '../frame/texts/failureText'

/** Says which recipe would go, and from how many plans. */
export function askToDeleteRecipe(
  t: Translate,
  { name, planCount }: { name: string; planCount: number },
): Promise<boolean> {
  // A count of 2 names the plans too, while 0 asks about the recipe alone.
  const message =
    planCount > 0 ? t('recipes.deleteConfirmWithPlans', name, planCount) : t('recipes.deleteConfirm', name)
  return askBeforeLoss(t, t('recipes.deleteTitle'), message)
}

/**
 * The raw error goes to the console only. The user gets a translated text picked by
 * storingFailure.
 */
export function sayRecipeNotDeleted(t: Translate, error: unknown): void {
  console.error('deleteRecipe error:', error)
  haptics.error()
  showAlert(t('common.error'), t(storingFailure(error, 'recipes.deleteFailed')))
}
