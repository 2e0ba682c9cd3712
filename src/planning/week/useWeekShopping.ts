import { useDatabase } from '../../data/DatabaseProvider'
import { showAlert } from '../../frame/alerts'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { useOneAtATime } from '../../frame/useOneAtATime'
import type { PlanWeek } from '../planWeeks'
import { mergePlanIngredients } from '../shopping/planIngredients'
import { listWeekShopping, type WeekShopping } from '../shopping/planShopping'
import { trackPlanTabEvent } from './usePlanTab'

/** Puts what the week still needs on its shopping list. Rows that are there already are never touched. */
export function useWeekShopping(week: PlanWeek, weekOffset: number) {
  const { t } = useLanguage()
  const { recipes, shoppingItems, pantryItems, addShoppingItemsBatch } = useDatabase()
  const { run } = useOneAtATime()

  const add = ({ additions, excluded }: WeekShopping) =>
    run(() =>
      addShoppingItemsBatch(additions).then(
        () => reportAdded(additions.length, excluded),
        error => console.error('Week shopping failed:', error),
      ),
    )

  function reportAdded(count: number, excluded: string[]) {
    haptics.success()
    const added = t('plan.generateShoppingSyncSuccess', count)
    const atHome =
      excluded.length > 0 && t('plan.generateShoppingExcludedHint', excluded.join(t('common.listComma')))
    showAlert(t('common.success'), atHome ? `${added}\n\n${atHome}` : added)
  }

  return function syncWeekShopping() {
    trackPlanTabEvent('plan_generate_shopping_click', { week_offset: weekOffset })
    const ingredients = mergePlanIngredients(
      week.plans.map(plan => plan.mealPlans),
      recipes,
    )
    if (Object.keys(ingredients).length === 0) {
      haptics.warning()
      showAlert(t('common.notice'), t('plan.noIngredients'))
      return
    }
    const planIds = week.plans.map(plan => plan.id)
    const shopping = listWeekShopping(week.key, planIds, { ingredients, shoppingItems, pantryItems })
    const { additions, preservedCount, purchasedMatchCount, isListed } = shopping
    const title = t('plan.generateShoppingSyncTitle')
    const message = t(
      'plan.generateShoppingSyncMessage',
      additions.length,
      preservedCount,
      purchasedMatchCount,
    )
    if (additions.length === 0) {
      haptics.light()
      showAlert(title, message)
    } else if (!isListed) {
      void add(shopping)
    } else {
      showAlert(title, message, [
        { text: t('common.cancel'), style: 'cancel' },
        { text: t('plan.generateShoppingSyncAction'), onPress: () => void add(shopping) },
      ])
    }
  }
}
