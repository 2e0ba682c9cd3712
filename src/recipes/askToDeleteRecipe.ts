import { showAlert } from '../frame/alerts'
import type { Translate } from '../frame/texts'

/** Says which recipe would go, and from how many plans. */
export function askToDeleteRecipe(
  t: Translate,
  { name, planCount }: { name: string; planCount: number },
  onConfirm: () => void,
): void {
  const question =
    planCount > 0 ? t('recipes.deleteConfirmWithPlans', name, planCount) : t('recipes.deleteConfirm', name)
  showAlert(t('recipes.deleteTitle'), question, [
    { text: t('common.cancel'), style: 'cancel' },
    { text: t('common.delete'), style: 'destructive', onPress: onConfirm },
  ])
}
