import type { RecipeIngredient } from './records'

/** Words that say an amount on their own, without a number or a unit. */
const VAGUE_AMOUNTS = '适量|適量|少许|少許|少量|一小|一点|一點|一点点|一點點|若干|按需'
const NUMBER = '\\d+(?:\\.\\d+)?'
const QUANTITY = `(?:${NUMBER}(?:[-~]${NUMBER})?|\\d+/\\d+|\\d*[¼-¾⅐-⅞]|[零〇一二两兩三四五六七八九十百千万萬半几幾]+)`
const SIZED_UNIT = '[大小]?(?:茶勺|汤勺|湯勺|茶匙|汤匙|湯匙|勺|匙|片|块|塊|段)'
const PLAIN_UNIT =
  '千克|公斤|公克|毫升|公升|克|g|kg|斤|两|兩|个|個|只|隻|根|瓣|袋|瓶|包|ml|升|l|碗|杯|把|颗|顆|粒|枚|条|條|朵|罐|盒|滴|撮|节|節|头|頭|张|張|份'
/** The source of a pattern for any unit, in which Latin letters may be of any case. */
export const AMOUNT_UNIT = `(?:${SIZED_UNIT}|${PLAIN_UNIT})`
export const ENGLISH_UNIT =
  '(?:cup|tablespoon|teaspoon|ounce|pound|clove|slice|piece|stalk|sprig|stick|head|can|jar|pack)s?|pinch|tbsp|tsp|oz|lbs?|large|medium|small'
const AMOUNT = new RegExp(
  `^(?:${VAGUE_AMOUNTS}|(?:大?[约約])?${QUANTITY}(?:${AMOUNT_UNIT}|${ENGLISH_UNIT})?)$`,
  'i',
)
export const TRAILING_NOTES = /(?:（[^（）]*）|\([^()]*\))+$/

function isIngredientAmountText(text: string): boolean {
  return AMOUNT.test(text.replace(/\s/g, '').replace(TRAILING_NOTES, ''))
}

/** With its notes. A whole recipe pasted into one line would take minutes to try word by word. */
const LONGEST_AMOUNT = 200

/** Splits a line such as 「鸡蛋 2 个」. The shortest ending that reads as an amount is the amount. */
export function parseIngredientTextLine(line: string): RecipeIngredient {
  const name = line.trim()
  const words = name.split(/\s+/)
  let found: RecipeIngredient | undefined
  for (let start = words.length - 1; start > 0; start--) {
    const amount = words.slice(start).join(' ')
    if (amount.length > LONGEST_AMOUNT) break
    if (!amount.split(', ').every(isIngredientAmountText)) continue
    found = { name: words.slice(0, start).join(' '), amount }
    if (!mayBeginEarlier(words[start - 1] ?? '', amount)) break
  }
  return found ?? { name, amount: '' }
}

/** English has spaces within an amount: 「1 1/2 cups」, 「2 cups, 1 tbsp」. */
const mayBeginEarlier = (wordBefore: string, amount: string): boolean =>
  !/\p{Script=Han}/u.test(wordBefore + amount) &&
  (wordBefore.endsWith(',') || (/^\d+$/.test(wordBefore) && /^\d+\//.test(amount)))

/** The ingredient with each of the amounts that a merged line lists: 「土豆 300克、2个」. */
export function parseMergedTextLine(line: string): RecipeIngredient[] {
  const others: string[] = []
  let first = line
  while (true) {
    const end = Math.max(first.lastIndexOf('、'), first.lastIndexOf(','))
    const last = first.slice(end + 1).trim()
    if (end < 0 || last.length > LONGEST_AMOUNT || !isIngredientAmountText(last)) break
    others.unshift(last)
    first = first.slice(0, end)
  }
  const { name, amount } = parseIngredientTextLine(first)
  return [amount, ...others].map(amount => ({ name, amount }))
}

export function normalizeRecipeIngredient({ name, amount }: RecipeIngredient): RecipeIngredient {
  return { name: name.trim(), amount: amount.trim() }
}

/** The line that people read: the name and, when there is one, the amount. */
export function formatRecipeIngredient(ingredient: RecipeIngredient): string {
  const { name, amount } = normalizeRecipeIngredient(ingredient)
  return amount ? `${name} ${amount}` : name
}

/** The lower-case text in which a search looks for its terms. */
export function buildRecipeIngredientSearchText(
  ingredient: RecipeIngredient,
  { ignoreWhitespace = false }: { ignoreWhitespace?: boolean } = {},
): string {
  const { name, amount } = normalizeRecipeIngredient(ingredient)
  const text = [name, amount].filter(Boolean).join(' ').toLowerCase()
  return ignoreWhitespace ? text.replace(/\s/g, '') : text
}

/** Turns lists of earlier versions, which held plain lines, into trimmed pairs. */
export function convertLegacyRecipeIngredients(list: (string | RecipeIngredient)[]): RecipeIngredient[] {
  return list.map(entry =>
    typeof entry === 'string' ? parseIngredientTextLine(entry) : normalizeRecipeIngredient(entry),
  )
}
