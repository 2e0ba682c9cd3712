import type { PantryMealCommitRequest } from '../../domain/pantryMealRecords'
import { makeLocalDish } from '../pantryMeals'
import type { RecipeMatch } from './recipeMatches'

/** A match that the user is about to put into a meal. Sent again, it still counts once. */
export interface PendingMeal extends RecipeMatch {
  confirmationId: string
}

/** The add sheet shows the user all that a match lacks, so adding it accepts that too. */
export function buildMealRequest(
  { recipe, match, confirmationId }: PendingMeal,
  date: string,
  mealId: string,
): PantryMealCommitRequest {
  const pantryNames = [...match.used, ...match.related.map(({ owned }) => owned)]
  return {
    confirmationId,
    date,
    mealId,
    dishes: [makeLocalDish(recipe)],
    constraints: { selected: pantryNames, peopleCount: 2, dishCount: 1, allowSupplement: false, tastes: [] },
    pantryNames,
    missingConfirmed: match.related.length + match.missing.length > 0,
    quickMatch: match,
    matchMode: match.related.length > 0 ? 'ai' : 'exact',
  }
}
