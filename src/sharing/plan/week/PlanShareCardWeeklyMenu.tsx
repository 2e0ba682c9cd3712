import type { PlanShareWeekPayload } from '../planSharePayload'
import { PlanShareWeeklyCalendar } from './PlanShareWeeklyCalendar'
import { PlanShareWeeklyClassic } from './PlanShareWeeklyClassic'
import { PlanShareWeeklyEdition } from './PlanShareWeeklyEdition'
import { PlanShareWeeklyFridge } from './PlanShareWeeklyFridge'

/** The week's card in one of its designs. */
export function PlanShareCardWeeklyMenu({
  weekPlan,
  variant,
}: {
  weekPlan: PlanShareWeekPayload
  variant: string
}) {
  if (variant === 'warmMinimal') return <PlanShareWeeklyClassic weekPlan={weekPlan} />
  if (variant === 'sevenDayCalendar') return <PlanShareWeeklyCalendar weekPlan={weekPlan} />
  if (variant === 'weeklyEdition') return <PlanShareWeeklyEdition weekPlan={weekPlan} />
  return <PlanShareWeeklyFridge weekPlan={weekPlan} />
}
