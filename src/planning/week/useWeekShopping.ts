import { useDatabase } from '../../data/DatabaseProvider'
import { showAlert } from '../../frame/alerts'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { useOneAtATime } from '../../frame/useOneAtATime'
import { trackPlanTabEvent } from '../planTabEvents'
import type { PlanWeek } from '../planWeeks'
import { mergePlanIngredients } from '../shopping/planIngredients'
import {
  describeAdditions,
  listWeekShopping,
  type WeekShopping,
  withEnlarged,
} from '../shopping/planShopping'
import { useFailureReport } from '../shopping/useFailureReport'

/** Puts what the week still needs on its shopping list. What waits there already keeps its words. */
export function useWeekShopping(week: PlanWeek, weekOffset: number) {
  const { t, resolvedLanguage: language } = useLanguage()
  const { recipes, shoppingItems, pantryItems, addShoppingItemsBatch } = useDatabase()
  const { run } = useOneAtATime()
  const reportFailure = useFailureReport()

  const add = (shopping: WeekShopping) =>
    run(async () => {
      try {
        await addShoppingItemsBatch(shopping.additions, shopping.enlarged)
        haptics.success()
        showAlert(t('common.success'), describeAdditions(shopping, t))
      } catch (error) {
        reportFailure(error)
      }
    })

  return function syncWeekShopping() {
    trackPlanTabEvent('plan_generate_shopping_click', { week_offset: weekOffset })
    const ingredients = mergePlanIngredients(
      week.plans.map(plan => plan.mealPlans),
      recipes,
      language,
    )
    if (Object.keys(ingredients).length === 0) {
      haptics.warning()
      showAlert(t('common.notice'), t('plan.noIngredients'))
      return
    }
    const shopping = listWeekShopping(week, { ingredients, shoppingItems, pantryItems, language })
    const { additions, enlarged, preservedCount, purchasedMatchCount, isListed } = shopping
    const title = t('plan.generateShoppingSyncTitle')
    const question = t(
      'plan.generateShoppingSyncMessage',
      additions.length,
      preservedCount,
      purchasedMatchCount,
    )
    const message = withEnlarged(question, shopping, t)
    if (additions.length === 0 && enlarged.length === 0) {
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
