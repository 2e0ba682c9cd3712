import type { StyleProp, ViewStyle } from 'react-native'
import { useDatabase } from '../../data/DatabaseProvider'
import { MainButton } from '../../frame/controls/MainButton'
import { useLanguage } from '../../frame/LanguageProvider'
import { PlanShareModeMenu } from '../../sharing/ShareModeMenu'
import { trackPlanTabEvent } from '../planTabEvents'
import { getWeekTitle, type PlanWeek } from '../planWeeks'
import { buildWeekShareRouteParams } from '../sharing/planShareParams'
import { usePlanSharing } from '../sharing/usePlanSharing'

interface WeekShareButtonProps {
  week: PlanWeek
  weekOffset: number
  today: Date
  style: StyleProp<ViewStyle>
}

export function WeekShareButton({ week, weekOffset, today, style }: WeekShareButtonProps) {
  const { t } = useLanguage()
  const { recipes, mealSettings } = useDatabase()
  const { button, share, menu } = usePlanSharing(week.plans, {
    onOpen: () =>
      trackPlanTabEvent('plan_share_week_open_click', {
        week_offset: weekOffset,
        targetRoute: 'plan-share-mode-menu',
      }),
    describe: () =>
      buildWeekShareRouteParams(week, getWeekTitle(weekOffset, today, t), { recipes, mealSettings, t }),
  })
  return (
    <>
      <MainButton ref={button} icon="share" label={t('plan.shareWeekPlan')} onPress={share} style={style} />
      <PlanShareModeMenu {...menu} />
    </>
  )
}
