import { normalizeIngredientName } from './ingredientNames'
import type { RecipeIngredient } from './records'

// A hint, no protection: the texts are read by a few words, so never tell anyone that allergens are kept out.

const TRIGGERS = ['不吃', '忌口', '忌', '不要', '别吃', '过敏', '不能吃']
/**
 * Up to the end of the sentence, in which the same word may come once more: 不吃香菜，不吃葱. Semicolons end it
 * too: they part the tastes from the note that follows.
 */
const AFTER_TRIGGER = TRIGGERS.map(trigger => new RegExp(`${trigger}\\s*(?=([^。；;\\n]+))`, 'g'))
const MAX_HINT_LENGTH = 32

/** The foods that a text says not to use, as in 「不吃香菜、葱」. */
export function parseForbiddenIngredientHints(text: string): string[] {
  const said = AFTER_TRIGGER.flatMap(pattern => [...text.matchAll(pattern)].map(match => match[1] ?? ''))
  const hints = said
    .flatMap(foods => foods.split(/[，,、]/))
    .map(piece =>
      piece
        .trim()
        .replace(/^的+/, '')
        .replace(/等$/, '')
        .replace(/^[放加用]+/, ''),
    )
  return [...new Set(hints)].filter(hint => hint && hint.length <= MAX_HINT_LENGTH)
}

export interface RecipeUnderTest {
  name: string
  ingredients?: Pick<RecipeIngredient, 'name'>[]
}

function ingredientViolates(ingredientName: string, hint: string): boolean {
  const name = ingredientName.trim()
  if (!name) return false
  const canonicalName = normalizeIngredientName(name)
  const canonicalHint = normalizeIngredientName(hint)
  return (
    name.includes(hint) ||
    canonicalName.includes(canonicalHint) ||
    canonicalHint.includes(canonicalName) ||
    (hint.length >= 2 && canonicalName.includes(hint))
  )
}

/** Broad on purpose: 蚝油 also hits an ingredient named 油. */
export function recipeViolatesForbiddenHints(recipe: RecipeUnderTest, hints: string[]): boolean {
  return hints
    .map(hint => hint.trim())
    .filter(Boolean)
    .some(
      hint =>
        recipe.name.includes(hint) ||
        recipe.name.includes(normalizeIngredientName(hint)) ||
        (recipe.ingredients ?? []).some(({ name }) => ingredientViolates(name, hint)),
    )
}
