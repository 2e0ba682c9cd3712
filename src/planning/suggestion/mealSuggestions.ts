import { fetchChatCompletions } from '../../backend/chatCompletions'
import {
  parseForbiddenIngredientHints,
  recipeViolatesForbiddenHints,
} from '../../domain/forbiddenIngredients'
import type { MealSetting } from '../../domain/records'
import { isQuestionLimit } from '../../frame/texts/refusals'
import { type AiPlanSuggestion, filterAiPlanByForbiddenIngredients } from './forbiddenDishes'
import { readSuggestion } from './suggestionAnswer'
import { buildSuggestionRequest, type SuggestedRecipe } from './suggestionRequest'

interface MealPlansWanted {
  dates: string[]
  /** Only the enabled ones are planned. */
  mealSettings: MealSetting[]
  recipes: SuggestedRecipe[]
  /** The ids of dishes that were planned or suggested before, the latest last. */
  seen?: number[]
  /** In the user's words. */
  userPrompt: string
  /** Gives up waiting. */
  signal?: AbortSignal
}

/**
 * Lets the model fill meals from the user's own recipes. Null when no sound answer came, for whatever reason; fails only
 * when no more questions are taken for now.
 */
export async function suggestMealPlansWithAI({
  dates,
  mealSettings,
  recipes,
  seen,
  userPrompt,
  signal,
}: MealPlansWanted): Promise<AiPlanSuggestion | null> {
  const meals = mealSettings.filter(meal => meal.enabled)
  if (dates.length === 0 || recipes.length === 0 || meals.length === 0) return null
  const recipesById = new Map(recipes.map(recipe => [recipe.id, recipe]))
  const hints = parseForbiddenIngredientHints(userPrompt)
  // The request tells only how a recipe's ingredients begin. What was chosen in vain would leave its meal empty.
  const allowed = recipes.filter(recipe => !recipeViolatesForbiddenHints(recipe, hints))
  try {
    const content = buildSuggestionRequest({ dates, meals, recipes: allowed, seen, userPrompt })
    const answer = await fetchChatCompletions([{ role: 'user', content }], {
      maxTokens: 4096,
      feature: 'plan_ai',
      signal,
    })
    const suggestion = readSuggestion(answer, meals, new Set(recipesById.keys()))
    return filterAiPlanByForbiddenIngredients(suggestion, recipesById, userPrompt)
  } catch (error) {
    if (!signal?.aborted) console.warn('[planAI]', error)
    if (isQuestionLimit(error)) throw error
    return null
  }
}
