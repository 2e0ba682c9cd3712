import { useRouter } from 'expo-router'
import type { Plan } from '../../domain/records'
import { showAlert } from '../../frame/alerts'
import { useAnchoredMenu } from '../../frame/controls/AnchoredMenu'
import { useLanguage } from '../../frame/LanguageProvider'
import type { PlanShareMode } from '../../sharing/shareModes'
import type { PlanShareRouteParams } from './planShareParams'

/** The way from a share button over its menu to the screen that draws the plans. */
export function usePlanSharing(
  plans: Plan[],
  { onOpen, describe }: { onOpen: () => void; describe: () => PlanShareRouteParams },
) {
  const router = useRouter()
  const { t } = useLanguage()
  const { button, open, close, menu } = useAnchoredMenu()

  function share() {
    const meals = plans.flatMap(plan => Object.values(plan.mealPlans))
    if (meals.every(meal => meal.recipes.length === 0)) {
      showAlert(t('common.notice'), t('plan.noRecipesToShare'))
      return
    }
    onOpen()
    open()
  }

  function onSelect(mode: PlanShareMode) {
    close()
    router.navigate({ pathname: `/(modals)/plan-share-${mode}`, params: describe() })
  }

  return { button, share, menu: { ...menu, onSelect } }
}
