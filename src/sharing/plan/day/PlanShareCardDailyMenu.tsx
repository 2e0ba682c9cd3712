import type { PlanSharePayload } from '../planSharePayload'
import { PlanShareDailyBento } from './PlanShareDailyBento'
import { PlanShareDailyCollage } from './PlanShareDailyCollage'
import { PlanShareDailyCover } from './PlanShareDailyCover'

/** The day's card in one of its designs. */
export function PlanShareCardDailyMenu({ plan, variant }: { plan: PlanSharePayload; variant: string }) {
  if (variant === 'dailyCover') return <PlanShareDailyCover plan={plan} />
  if (variant === 'mealBento') return <PlanShareDailyBento plan={plan} />
  return <PlanShareDailyCollage plan={plan} />
}
