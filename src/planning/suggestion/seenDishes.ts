import type { Plan } from '../../domain/records'
import type { AiPlanSuggestion } from './forbiddenDishes'

/** The ids of all planned dishes, day by day. */
export const listPlannedDishes = (plans: Plan[]): number[] =>
  plans.flatMap(({ mealPlans }) =>
    Object.values(mealPlans).flatMap(({ recipes }) => recipes.map(({ id }) => id)),
  )

/** The ids of all suggested dishes. Shuffled, since a small kitchen has no others: they come on other days at least. */
export const shuffleSuggestedDishes = (suggestion: AiPlanSuggestion): number[] =>
  Object.values(suggestion)
    .flatMap(meals => Object.values(meals).flat())
    .map(id => ({ id, place: Math.random() }))
    .sort((one, other) => one.place - other.place)
    .map(({ id }) => id)
