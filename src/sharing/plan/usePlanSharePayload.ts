import { useAddressTexts } from '../cards/useAddressTexts'
import {
  buildPlanSharePayloadFromParams,
  buildPlanShareWeekPayloadFromParams,
  type PlanSharePayload,
  type PlanShareWeekPayload,
} from './planSharePayload'

type SharedPlan = { isValid: boolean } & (
  | { mode: 'daily'; plan: PlanSharePayload; weekPlan: null }
  | { mode: 'weekly'; plan: null; weekPlan: PlanShareWeekPayload }
)

/** The plan in the address of the screen; not valid when it has no recipe, or no date. */
export function usePlanSharePayload(): SharedPlan {
  const {
    mode,
    date,
    weekday,
    meals,
    ingredientLines,
    dateRange,
    weekTitle,
    days,
    recipeImages,
    shoppingSourceIds,
  } = useAddressTexts()
  if (mode === 'weekly') {
    const weekPlan = buildPlanShareWeekPayloadFromParams({
      dateRange,
      weekTitle,
      days,
      recipeImages,
      shoppingSourceIds,
    })
    return { mode, plan: null, weekPlan, isValid: weekPlan.stats.recipeCount > 0 }
  }
  const plan = buildPlanSharePayloadFromParams({
    date,
    weekday,
    meals,
    ingredientLines,
    recipeImages,
    shoppingSourceIds,
  })
  const isValid = plan.date.trim() !== '' && plan.stats.recipeCount > 0
  return { mode: 'daily', plan, weekPlan: null, isValid }
}
