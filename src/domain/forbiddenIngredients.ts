import { normalizeIngredientName } from './ingredientNames'
import type { RecipeIngredient } from './records'

// A hint, no protection: the texts are read by a few words, so never tell anyone that allergens are kept out.

const TRIGGERS = ['不吃', '忌口', '忌', '不要', '别吃', '別吃', '过敏', '過敏', '不能吃']
/** Semicolons count too: they part the tastes from the note that follows. */
const SENTENCE_END = /[。；;\n]/
/** 「不吃辣，但我想吃牛肉、鱼」 forbids neither beef nor fish. */
const WISHES = /(?:^|[，,、])\s*[我也还還但是]*(?:想|喜欢|喜歡|爱吃|愛吃|可以)[^，,]*/g
/** Most people name what they are allergic to first: 我对花生过敏. */
const ALLERGIES = /([^\s，,、。；;：:对對]{1,8})[过過]敏/g
const TOLERATED = /[^\s，,、。；;：:]{0,8}不[过過]敏/g
const MAX_HINT_LENGTH = 32

/** The foods that a text says not to use, as in 「不吃香菜、葱」. */
export function parseForbiddenIngredientHints(request: string): string[] {
  const text = request.replace(TOLERATED, '')
  const said = TRIGGERS.flatMap(trigger => text.split(trigger).slice(1)).map(
    after => after.trimStart().split(SENTENCE_END, 1)[0] ?? '',
  )
  const allergies = [...text.matchAll(ALLERGIES)].map(([, food = '']) => food)
  const hints = [...said, ...allergies]
    .flatMap(foods => foods.replace(WISHES, '').split(/[，,、]/))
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
