import {
  parseForbiddenIngredientHints,
  type RecipeUnderTest,
  recipeViolatesForbiddenHints,
} from '../../domain/forbiddenIngredients'

/** Recipe ids by date and meal id. */
export type AiPlanSuggestion = Record<string, Record<string, number[]>>

/** The suggestion without recipes that hold what the request says not to use, or that nobody knows. */
export function filterAiPlanByForbiddenIngredients(
  suggestion: AiPlanSuggestion,
  recipeInfoById: ReadonlyMap<number, RecipeUnderTest>,
  userPrompt: string,
): AiPlanSuggestion {
  const hints = parseForbiddenIngredientHints(userPrompt)
  if (!hints.length) return suggestion
  const isAllowed = (id: number) => {
    const recipe = recipeInfoById.get(id)
    return recipe !== undefined && !recipeViolatesForbiddenHints(recipe, hints)
  }
  const withoutForbidden = (meals: Record<string, number[]>) =>
    Object.fromEntries(
      Object.entries(meals)
        .filter(([, ids]) => Array.isArray(ids))
        .map(([mealId, ids]) => [mealId, ids.filter(isAllowed)]),
    )
  return Object.fromEntries(
    Object.entries(suggestion).map(([date, meals]) => [date, withoutForbidden(meals)]),
  )
}
