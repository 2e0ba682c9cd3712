import type { RecipeIngredient } from './records'

// A 两 inside a run of numerals is a digit only before 百, 千 or 万. Elsewhere it is the unit: 三两, 十两.
const CHINESE_NUMBER =
  '[零〇一二两兩三四五六七八九十百千万萬](?:[零〇一二三四五六七八九十百千万萬]|[两兩](?=[百千万萬]))*'
const NUMBER = `\\d+(?:\\.\\d+)?|(?:\\d+\\+)?\\d+/\\d+|半|${CHINESE_NUMBER}`
/** In 「1 1/2 杯」 the space stands for a plus; any other may go. */
const SPACE_BEFORE_FRACTION = /(\d)\s+(?=\d+\s*\/)/g
/** 「1½」 is 1 and 1/2, too. */
const FRACTION_SIGN = /(\d\s*)?([¼½¾⅐-⅞])/g
const CHINESE_UNIT =
  '大勺|小勺|大匙|小匙|茶匙|汤匙|湯匙|千克|公斤|公克|毫升|公升|克|斤|两|兩|个|個|只|隻|根|片|勺|匙|瓣|块|塊|袋|瓶|包|升|碗|杯|把|颗|顆|棵|粒|枚|条|條|朵|罐|盒|滴|撮|节|節|头|頭|张|張|份'
/** Those that stay as they are beside any number, and those that take an s. */
const ENGLISH_UNIT = 'tbsp|tsp|oz|lbs?|large|medium|small'
const PLURAL_UNIT = 'cup|tablespoon|teaspoon|ounce|pound|clove|slice|stick|sprig|can'
const UNIT = `${CHINESE_UNIT}|kg|g|ml|l|${ENGLISH_UNIT}|(?:${PLURAL_UNIT})s?`
const AMOUNT = new RegExp(`^(约|約|大约|大約)?(${NUMBER})(?:([-–~～至])(${NUMBER}))?(${UNIT})?(左右)?$`, 'i')

/** Each with all its characters. */
const DIGITS = ['零〇', '一', '二两兩', '三', '四', '五', '六', '七', '八', '九']
const MULTIPLES: Record<string, number> = { 十: 10, 百: 100, 千: 1000, 万: 10000, 萬: 10000 }

interface ScalableAmount {
  prefix: string
  first: number
  /** Stands before the upper number of a range. */
  separator?: string
  second?: number
  unit: string
  suffix: string
}

/** Null for digits side by side: 两三个 is no number but a guess. */
function parseChineseNumber(text: string): number | null {
  let total = 0
  let section = 0
  let digit = 0
  for (const character of text) {
    const unit = MULTIPLES[character]
    if (unit === undefined) {
      if (digit > 0) return null
      digit = DIGITS.findIndex(characters => characters.includes(character))
    } else if (unit === 10000) {
      total += (section + digit) * unit
      section = 0
      digit = 0
    } else {
      section += (digit || 1) * unit
      digit = 0
    }
  }
  return total + section + digit
}

function parseNumber(text: string): number | null {
  if (text === '半') return 0.5
  if (!/^\d/.test(text)) return parseChineseNumber(text)
  const [fraction = '', whole = 0] = text.split('+').reverse()
  const [dividend, divisor = 1] = fraction.split('/').map(Number)
  return divisor === 0 ? null : Number(whole) + Number(dividend) / divisor
}

/** The fractions of an amount as sums, without spaces: 「1½ 杯」 as 1+1/2杯. */
function writeOutFractions(text: string): string {
  return text
    .replace(FRACTION_SIGN, (_, whole = '', sign: string) => {
      const fraction = sign.normalize('NFKD').replace('\u2044', '/')
      return whole ? `${whole}+${fraction}` : fraction
    })
    .replace(SPACE_BEFORE_FRACTION, '$1+')
    .replace(/\s/g, '')
}

function parseAmount(text: string): ScalableAmount | null {
  const match = AMOUNT.exec(writeOutFractions(text))
  if (!match) return null
  const [, prefix = '', firstText = '', separator, secondText, unit = '', suffix = ''] = match
  const first = parseNumber(firstText)
  if (first === null) return null
  if (secondText === undefined) return { prefix, first, unit, suffix }
  const second = parseNumber(secondText)
  return second === null ? null : { prefix, first, separator, second, unit, suffix }
}

export const toTwoDecimals = (value: number) => Math.round((value + Number.EPSILON) * 100) / 100

/** At most two decimals, and no more than it takes: 3, 1.5, 0.67. */
function formatScaledNumber(value: number): string {
  return Number.isFinite(value) ? String(toTwoDecimals(value)) : ''
}

const WORD = new RegExp(`^(?:${ENGLISH_UNIT}|(${PLURAL_UNIT})s?)$`, 'i')

/** As it follows the number: 2克, 2ml, 2 tbsp, 2 cups. */
function nameUnit(unit: string, upTo: number): string {
  const [word, singular] = WORD.exec(unit) ?? []
  if (!word) return unit
  return ` ${singular ? singular + (upTo > 1 ? 's' : '') : word}`
}

/** The ingredient for more or fewer servings. An amount that can't be read stays as it was written. */
export function scaleRecipeIngredient(ingredient: RecipeIngredient, factor: number): RecipeIngredient {
  const amount = Number.isFinite(factor) && factor > 0 && factor !== 1 ? parseAmount(ingredient.amount) : null
  if (!amount) return { ...ingredient }
  const { prefix, first, separator = '', second, unit, suffix } = amount
  const lower = formatScaledNumber(first * factor)
  const upper = second === undefined ? '' : formatScaledNumber(second * factor)
  if (!lower || (separator && !upper)) return { ...ingredient }
  const scaledUnit = nameUnit(unit, Number(upper || lower))
  return { name: ingredient.name, amount: prefix + lower + separator + upper + scaledUnit + suffix }
}

export function scaleRecipeIngredients(ingredients: RecipeIngredient[], factor: number): RecipeIngredient[] {
  return ingredients.map(ingredient => scaleRecipeIngredient(ingredient, factor))
}
