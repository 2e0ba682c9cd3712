import { normalizeRecipeIngredient } from '../domain/ingredientLines'
import { isRecord, parseJson } from '../domain/json'
import type { RecipeIngredient, RecipeStep } from '../domain/records'

export function isStoredRecipeIngredient(value: unknown): value is RecipeIngredient {
  return isRecord(value) && typeof value.name === 'string' && typeof value.amount === 'string'
}

/** One line that can't be read empties the whole list: a recipe with a missing ingredient would mislead the cook. */
export function parseRecipeIngredients(text: string | null): RecipeIngredient[] {
  const stored = parseJson(text, [])
  if (!Array.isArray(stored) || !stored.every(isStoredRecipeIngredient)) return []
  return stored.map(normalizeRecipeIngredient)
}

export function normalizeSteps(steps: unknown): RecipeStep[] {
  if (!Array.isArray(steps)) return []
  return steps.map(step => (isStoredStep(step) ? step : { description: String(step) }))
}

function isStoredStep(value: unknown): value is RecipeStep {
  return isRecord(value) && typeof value.description === 'string'
}

/** Steps as they are stored. Old backups and imports hand over plain texts. */
export function serializeSteps(steps: unknown): RecipeStep[] {
  if (!Array.isArray(steps)) return []
  return steps.map(step =>
    typeof step === 'string' ? { description: step } : { description: step.description, image: step.image },
  )
}

export function normalizeServings(value: unknown): number | undefined {
  const servings = Number(value)
  return Number.isFinite(servings) && servings > 0 ? servings : undefined
}
