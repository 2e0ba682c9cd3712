import { FOODS, foodKey } from '../../../../src/domain/foods'
import type { RecipeIngredient } from '../../../../src/domain/records'
import { UNIT_PATTERN } from '../../../../src/domain/units'
import { AMOUNT, writeDigits } from './ingredientItems'
import type { Line } from './lines'
import { cutIntoSentences, isToReaders, tellsToCook } from './sentences'

const longestFirst = (names: string[]) => names.sort((a, b) => b.length - a.length).join('|')
const CHINESE_FOOD = longestFirst(FOODS.flatMap(({ names, hant }) => [...names, ...hant]))
const ENGLISH_FOOD = longestFirst(FOODS.flatMap(({ en }) => en.map(name => name.replace(/e?s$/, ''))))

const NAMED = new RegExp(CHINESE_FOOD, 'gu')
/** 两勺生抽 */
const AMOUNT_BEFORE = new RegExp(`(?<amount>${AMOUNT})的?(?<name>${CHINESE_FOOD})`, 'giu')
/** 茄子两根 */
const AMOUNT_BEHIND = new RegExp(`(?<name>${CHINESE_FOOD})(?<amount>${AMOUNT})`, 'giu')
/** "2 cups of flour", "80g of grated cheddar", "a lemon" */
const IN_ENGLISH = new RegExp(
  `(?<amount>\\b(?:\\d[\\d./]{0,5}|an?) ?(?:${UNIT_PATTERN}\\b)?)(?: ?of)? ?(?<name>(?:(?<!\\ban? )[a-z]{3,12} ){0,2}(?:${ENGLISH_FOOD})(?:e?s)?\\b)`,
  'gi',
)

/** With fewer amounts a text tells of an evening out, or of anything else. */
const FEWEST_AMOUNTS = 2

/** A cook's own words, without a list: 「今天做番茄炒蛋，两个番茄切块，三个鸡蛋打散……」 */
export function readStory(lines: Line[]): { ingredients: RecipeIngredient[]; steps: string[] } | undefined {
  const sentences = lines.flatMap(({ text }) => cutIntoSentences(text)).filter(text => !isToReaders(text))
  const steps = sentences.slice(sentences.findIndex(tellsToCook), sentences.findLastIndex(tellsToCook) + 1)
  const mentions = lines
    .flatMap(({ text }) => text.split(/[，。、；！,;!\s]+(?=\p{Script=Han})/u))
    .flatMap(findFoods)
  const ingredients = new Map<string, RecipeIngredient>()
  for (const food of mentions) {
    const key = foodKey(food.name)
    if (!ingredients.get(key)?.amount) ingredients.set(key, food)
  }
  const found = [...ingredients.values()]
  const isRecipe = steps.length > 0 && found.filter(({ amount }) => amount).length >= FEWEST_AMOUNTS
  return isRecipe ? { ingredients: found, steps } : undefined
}

/** The foods of a clause, each with the amount beside it. */
function findFoods(clause: string): RecipeIngredient[] {
  const find = (pattern: RegExp) =>
    [...writeDigits(clause).matchAll(pattern)].map(({ groups }) => ({
      name: groups?.name ?? '',
      amount: groups?.amount?.trim() ?? '',
    }))
  const [before, behind] = [find(AMOUNT_BEFORE), find(AMOUNT_BEHIND)]
  const counted = behind.length > before.length ? behind : before
  // A single letter may be of any word: 盐 has to be added.
  const others = [...clause.matchAll(NAMED)].filter(
    ({ 0: name, index }) => name.length > 1 || /[加放撒淋点點些]$/.test(clause.slice(0, index)),
  )
  return [...counted, ...find(IN_ENGLISH), ...others.map(([name]) => ({ name, amount: '' }))]
}
