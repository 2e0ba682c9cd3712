import type { RecipeIngredient } from './records'

// A 两 inside a run of numerals is a digit only before 百, 千 or 万. Elsewhere it is the unit: 三两, 十两.
const CHINESE_NUMBER =
  '[零〇一二两三四五六七八九十百千万](?:[零〇一二三四五六七八九十百千万]|两(?=[百千万]))*'
const NUMBER = `\\d+(?:\\.\\d+)?|(?:\\d+\\+)?\\d+/\\d+|半|${CHINESE_NUMBER}`
/** In 「1 1/2 杯」 the space stands for a plus; any other may go. */
const SPACE_BEFORE_FRACTION = /(\d)\s+(?=\d+\s*\/)/g
const UNIT =
  '大勺|小勺|茶匙|汤匙|千克|毫升|克|kg|g|斤|两|个|只|根|片|勺|匙|瓣|块|袋|瓶|包|ml|升|l|碗|杯|把|颗|粒|枚|条|朵|罐|盒|滴|撮|节|头|张|份'
const AMOUNT = new RegExp(`^(约|大约)?(${NUMBER})(?:([-~～至])(${NUMBER}))?(${UNIT})?(左右)?$`, 'i')

const CHINESE_DIGITS = '零一二三四五六七八九'
const CHINESE_UNITS: Record<string, number> = { 十: 10, 百: 100, 千: 1000, 万: 10000 }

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
  for (const character of text.replaceAll('〇', '零').replaceAll('两', '二')) {
    const unit = CHINESE_UNITS[character]
    if (unit === undefined) {
      if (digit > 0) return null
      digit = CHINESE_DIGITS.indexOf(character)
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

function parseAmount(text: string): ScalableAmount | null {
  const match = AMOUNT.exec(text.replace(SPACE_BEFORE_FRACTION, '$1+').replace(/\s/g, ''))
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

/** The ingredient for more or fewer servings. An amount that can't be read stays as it was written. */
export function scaleRecipeIngredient(ingredient: RecipeIngredient, factor: number): RecipeIngredient {
  const amount = Number.isFinite(factor) && factor > 0 && factor !== 1 ? parseAmount(ingredient.amount) : null
  if (!amount) return { ...ingredient }
  const { prefix, first, separator = '', second, unit, suffix } = amount
  const lower = formatScaledNumber(first * factor)
  const upper = second === undefined ? '' : formatScaledNumber(second * factor)
  if (!lower || (separator && !upper)) return { ...ingredient }
  return { name: ingredient.name, amount: prefix + lower + separator + upper + unit + suffix }
}

export function scaleRecipeIngredients(ingredients: RecipeIngredient[], factor: number): RecipeIngredient[] {
  return ingredients.map(ingredient => scaleRecipeIngredient(ingredient, factor))
}
