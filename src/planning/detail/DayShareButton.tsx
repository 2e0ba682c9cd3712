import { reportAction } from '../../backend/usageEvents'
import { useDatabase } from '../../data/DatabaseProvider'
import type { CategoryGroups, MergedIngredient } from '../../domain/ingredientMerging'
import type { Plan } from '../../domain/records'
import { IconButton } from '../../frame/controls/IconButton'
import { useLanguage } from '../../frame/LanguageProvider'
import { getMealDisplayName } from '../../frame/texts/mealName'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { PlanShareModeMenu } from '../../sharing/ShareModeMenu'
import { buildPlanShareRouteParams, flattenMergedIngredientsToLines } from '../sharing/planShareParams'
import { usePlanSharing } from '../sharing/usePlanSharing'
import { translateWeekday } from '../storedWeekdays'
import { getVisibleMealTypes } from '../visibleMeals'

interface DayShareButtonProps {
  plan: Plan
  ingredients: CategoryGroups<MergedIngredient>
}

export function DayShareButton({ plan, ingredients }: DayShareButtonProps) {
  const { t } = useLanguage()
  const { icon } = useThemeColors()
  const { recipes, mealSettings } = useDatabase()
  const { button, share, menu } = usePlanSharing([plan], {
    onOpen: () =>
      reportAction('plan_detail_share_open_click', {
        route: '/(modals)/PlanDetail',
        params: { targetRoute: 'plan-share-mode-menu' },
      }),
    describe: () => ({
      mode: 'daily',
      ...buildPlanShareRouteParams({
        plan,
        visibleMealIds: getVisibleMealTypes(plan.mealPlans, mealSettings),
        getMealDisplayName: mealId => getMealDisplayName(mealId, mealSettings, t),
        allRecipes: recipes,
        ingredientLines: flattenMergedIngredientsToLines(ingredients),
      }),
      weekday: translateWeekday(plan.weekday, t),
    }),
  })
  return (
    <>
      <IconButton ref={button} icon="share" label={t('common.share')} color={icon} onPress={share} />
      <PlanShareModeMenu {...menu} />
    </>
  )
}
