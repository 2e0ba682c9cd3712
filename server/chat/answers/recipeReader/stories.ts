import { findKind } from '../../../../src/domain/foods'
import type { RecipeIngredient } from '../../../../src/domain/records'
import { readEnglish, writeDigits } from './englishItems'
import { CHINESE_FOOD, ENGLISH_FOOD } from './foodNames'
import { listsIngredients } from './ingredientItems'
import type { Line } from './lines'
import { cutIntoSentences, isToReaders, tellsToCook } from './sentences'
import { AMOUNT, HOLDS_AMOUNT, isMeasured } from './writtenAmounts'

/** 葱姜蒜, 盐和料酒 */
const NAMED = new RegExp(`${CHINESE_FOOD}(?:[和跟与與]?${CHINESE_FOOD})*[末泥蓉碎]?`, 'gu')
const NAMED_ONCE = new RegExp(`${CHINESE_FOOD}[末泥蓉碎]?`, 'gu')
/** 两勺生抽, 兩大匙燕麥脆片 */
const AMOUNT_BEFORE = new RegExp(
  `(?<amount>${AMOUNT})的?(?<name>${CHINESE_FOOD}[末泥蓉碎]?|\\p{Script=Han}{2,5}$)`,
  'giu',
)
/** 茄子两根, 放肉絲200克 */
const AMOUNT_BEHIND = new RegExp(
  `(?<name>${CHINESE_FOOD}|(?<=^|[加放倒入用])(?![加放倒入用])\\p{Script=Han}{2,4}?)(?<amount>${AMOUNT})`,
  'giu',
)

/** 一根筷子 is no food. */
const MEASURED = /[克勺匙杯包罐]/

const BETWEEN_CLAUSES = /[，。、；！,;!.:：\s]+(?=\p{Script=Han})/u
/** 鱸魚一條抹一匙鹽 */
const AMOUNT_BESIDE = new RegExp(
  `(?<counted>${CHINESE_FOOD})(?<behind>${AMOUNT})|(?<amount>${AMOUNT})的?(?<name>${CHINESE_FOOD})`,
  'giu',
)

/** In English an ingredient ends here: "2 ripe bananas with the sugar until smooth" */
const BEHIND_NAMES =
  /[,.;:!?()]\s|\s(?:and|with|until|till|into?|to|on|over|for|at|from|then|plus|while|when|before|after|every|so|if|is|are|or)\s/i
const BEFORE_AMOUNT = /^.*?(?<![\w/.])(?=(?:\d|an? |half ))/i
const NAMED_IN_ENGLISH = new RegExp(`(?<![\\w-])${ENGLISH_FOOD}(?![\\w-])`, 'gi')

/** With fewer amounts a text tells of an evening out, or of anything else. */
const FEWEST_AMOUNTS = 2

/** A cook's own words, without a list: 「今天做番茄炒蛋，两个番茄切块，三个鸡蛋打散……」 */
export function readStory(lines: Line[]): { ingredients: RecipeIngredient[]; steps: string[] } | undefined {
  const sentences = lines.flatMap(({ text }) => cutIntoSentences(text)).filter(text => !isToReaders(text))
  const start = sentences.findIndex(
    text => tellsToCook(text) && !(/^\d/.test(text) && listsIngredients(text)),
  )
  const [first = '', ...others] = sentences.slice(start, sentences.findLastIndex(tellsToCook) + 1)
  const steps = [withoutGreeting(first), ...others]
  const announced = sentences.slice(0, start).flatMap(findFoods)
  const found = new Map<string, RecipeIngredient>()
  for (const food of [...announced.filter(({ amount }) => amount), ...steps.flatMap(findFoods)]) {
    const key = (findKind(food.name) ?? food).name
    if (!found.get(key)?.amount) found.set(key, food)
  }
  const ingredients = [...found.values()]
  const isRecipe = first && ingredients.filter(({ amount }) => amount).length >= FEWEST_AMOUNTS
  return isRecipe ? { ingredients, steps } : undefined
}

/** 「闺女，红烧带鱼你记一下啊，带鱼两条切段」 */
function withoutGreeting(sentence: string): string {
  const clauses = sentence.split(/(?<=[，,：:？?！!])/)
  const start = clauses.findIndex(
    clause =>
      HOLDS_AMOUNT.test(clause) ||
      (tellsToCook(clause) && !/[我你妳您]|(?:[啊啦的呢吧哈吗嗎]|[单單]了?)[，：？！]$/.test(clause)),
  )
  return clauses.slice(start).join('').trim()
}

/** The foods of a sentence, each with the amount beside it. */
const findFoods = (sentence: string): RecipeIngredient[] =>
  /\p{Script=Han}/u.test(sentence)
    ? sentence.split(BETWEEN_CLAUSES).flatMap(findChinese)
    : `${writeDigits(sentence)} `.split(BEHIND_NAMES).flatMap(findEnglish)

function findChinese(clause: string): RecipeIngredient[] {
  // 「千万别放盐」
  if (/[别別不][用要]?[放加]/.test(clause)) return []
  const find = (pattern: RegExp) =>
    [...clause.matchAll(pattern)]
      .map(({ groups }) => ({
        name: groups?.name ?? groups?.counted ?? '',
        amount: groups?.amount ?? groups?.behind ?? '',
      }))
      .filter(({ name, amount }) => findKind(name) || (MEASURED.test(amount) && !tellsToCook(name)))
  // Which way most of them are written.
  const [counted = []] = [AMOUNT_BEFORE, AMOUNT_BEHIND, AMOUNT_BESIDE]
    .map(find)
    .sort((one, other) => other.length - one.length)
  const others = [...clause.matchAll(NAMED)].flatMap(({ 0: names, index }) =>
    // A single letter may be of any word: 盐 has to be added.
    names.length > 1 || /[加放撒淋点點些用抹倒刷]$/.test(clause.slice(0, index))
      ? (names.match(NAMED_ONCE) ?? [])
      : [],
  )
  return [...counted, ...others.map(name => ({ name, amount: '' }))]
}

function findEnglish(phrase: string): RecipeIngredient[] {
  const item = readEnglish(phrase.replace(BEFORE_AMOUNT, '').trim())
  if (isMeasured(item.amount) && (/[a-z]/i.test(item.amount) || findKind(item.name))) return [item]
  const [, one] = /\ban? ([a-z ]{3,20})$/.exec(phrase) ?? []
  if (one && findKind(one)) return [{ name: one, amount: '1' }]
  const [, some] = /\bsome ([a-z ]{3,20})$/.exec(phrase) ?? []
  if (some) return [{ name: some, amount: '' }]
  return (phrase.match(NAMED_IN_ENGLISH) ?? []).map(name => ({ name, amount: '' }))
}
