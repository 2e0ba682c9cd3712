import { normalizeRecipeIngredient } from '../domain/ingredientLines'
import { isRecord, parseList } from '../domain/json'
import type { RecipeIngredient, RecipeStep } from '../domain/records'

export function isStoredRecipeIngredient(value: unknown): value is RecipeIngredient {
  return isRecord(value) && typeof value.name === 'string' && typeof value.amount === 'string'
}

/** One line that can't be read empties the whole list: a recipe with a missing ingredient would mislead the cook. */
export function parseRecipeIngredients(text: string | null): RecipeIngredient[] {
  const stored = parseList(text)
  return stored.every(isStoredRecipeIngredient) ? stored.map(normalizeRecipeIngredient) : []
}

/** One for each ingredient: a damaged one leaves its place empty. */
export const parseIngredientCategories = (text: string | null): string[] =>
  parseList(text).map(category => (typeof category === 'string' ? category : ''))

export function normalizeSteps(steps: unknown): RecipeStep[] {
  if (!Array.isArray(steps)) return []
  return steps.flatMap(step => {
    // Old versions stored plain texts.
    if (typeof step !== 'object') return [{ description: String(step) }]
    if (!isRecord(step) || typeof step.description !== 'string') return []
    const { description, image } = step
    return [typeof image === 'string' ? { description, image } : { description }]
  })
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
