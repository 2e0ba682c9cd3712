import { useLanguage } from '../../frame/LanguageProvider'
import { CardShareScreen, CardsLoading, NothingToShare } from '../cards/CardShareScreen'
import { useCardFonts } from '../cards/useCardFonts'
import { PlanShareCardDailyMenu } from './day/PlanShareCardDailyMenu'
import { BRUSH_FONT } from './HandText'
import {
  PLAN_PICTURE_HEIGHT,
  PLAN_SHARE_CARD_HEIGHT,
  WEEKLY_PICTURE_HEIGHT,
  WEEKLY_PLAN_SHARE_CARD_HEIGHT,
} from './planCardConstants'
import { flattenPlanRecipes } from './planCardTexts'
import type { PlanShareMeal } from './planSharePayload'
import { usePlanSharePayload } from './usePlanSharePayload'
import { PlanShareCardWeeklyMenu } from './week/PlanShareCardWeeklyMenu'

const DESIGNS = {
  daily: [
    { id: 'dailyCover', corners: 18 },
    { id: 'mealBento', corners: 18 },
    { id: 'tableCollage', corners: 5 },
  ],
  weekly: [
    { id: 'warmMinimal', corners: 16 },
    { id: 'sevenDayCalendar', corners: 18 },
    { id: 'weeklyEdition', corners: 0 },
    { id: 'fridgeMenu', corners: 18 },
  ],
} as const

/** Makes a picture of a planned day or week, in the design that the user swipes to. */
export function PlanShareCardPage() {
  const { t } = useLanguage()
  const { plan, weekPlan, mode, isValid } = usePlanSharePayload()
  const isReady = useCardFonts(BRUSH_FONT)
  if (!isValid) return <NothingToShare text={t('planCard.missing')} />
  if (!isReady) return <CardsLoading />
  return (
    <CardShareScreen
      designs={DESIGNS[mode].map(({ id, corners }) => ({
        id,
        name: t(`planCard.${id}`),
        card: weekPlan ? (
          <PlanShareCardWeeklyMenu weekPlan={weekPlan} variant={id} />
        ) : (
          <PlanShareCardDailyMenu plan={plan} variant={id} />
        ),
        corners,
      }))}
      height={weekPlan ? WEEKLY_PLAN_SHARE_CARD_HEIGHT : PLAN_SHARE_CARD_HEIGHT}
      pictureHeight={weekPlan ? WEEKLY_PICTURE_HEIGHT : PLAN_PICTURE_HEIGHT}
      route="/(modals)/plan-share-card"
      events="plan_share_card"
      params={{ mode }}
      title={t('planCard.sharePlan')}
      message={
        weekPlan
          ? describe(
              [weekPlan.dateRange, weekPlan.weekTitle],
              weekPlan.days.flatMap(day => day.meals),
              12,
              t('common.listComma'),
            )
          : describe([plan.date, plan.weekday], plan.meals, 8, t('common.listComma'))
      }
    />
  )
}

/** What goes along with the picture: when it is, and the first dishes. */
function describe(when: string[], meals: PlanShareMeal[], limit: number, comma: string): string {
  const dishes = flattenPlanRecipes(meals).slice(0, limit)
  return [...when, dishes.map(({ name }) => name).join(comma)].filter(Boolean).join('\n')
}
