import { buildCookRecordUniqueKey } from '../../domain/cookRecordKeys'
import type { CookRecord, Plan } from '../../domain/records'

/** Whether every dish of the day is in the cooking diary. A day without dishes never is. */
export function isDayRecorded(plan: Plan, cookRecords: Pick<CookRecord, 'uniqueKey'>[]): boolean {
  const keys = Object.entries(plan.mealPlans).flatMap(([mealId, meal]) =>
    meal.recipes.map(({ id, name }) => buildCookRecordUniqueKey(plan.date, mealId, id, name)),
  )
  const recorded = new Set(cookRecords.map(record => record.uniqueKey))
  return keys.length > 0 && keys.every(key => recorded.has(key))
}
