import { scaleRecipeIngredient } from './amountScaling'
import { AMOUNT_UNIT, TRAILING_NOTES } from './ingredientLines'

const VAGUE_AMOUNT = /^(适量|適量|少许|少許|少量|一小|一点|一點|若干)$/
/** Whatever the unit is: 1棵 and 1棵 make 2棵. */
const AMOUNT_IN_DIGITS = /^(\d+(?:\.\d+)?)\s*(\p{L}*)$/u
const NUMBERS_IN_WORDS: Record<string, number> = {
  ...{ '1/2': 0.5, '½': 0.5 },
  ...{ 半: 0.5, 一: 1, 二: 2, 两: 2, 兩: 2, 三: 3, 四: 4, 五: 5, 六: 6, 七: 7, 八: 8, 九: 9, 十: 10 },
}
/** Only with a unit that is known, as 一些 and 三四个 count nothing. */
const AMOUNT_IN_WORDS = new RegExp(
  `^(${Object.keys(NUMBERS_IN_WORDS).join('|')})\\s*(${AMOUNT_UNIT}|棵)$`,
  'i',
)

const RANGE = /[-–~～至]/
const WITH_PLURAL =
  /^( (?:cup|tablespoon|teaspoon|ounce|pound|clove|slice|piece|stalk|sprig|stick|head|can|jar|pack))s?$/i

/**
 * What one ingredient's amounts come to: sums by unit first, then the amounts that can't be added, each once: 2-3个,
 * but 约600克 for 约200克 wanted three times. A vague amount beside a real one says nothing. What has to be added is in
 * the language of the ingredient: 鸡蛋 2个 and 盐 适量, but Carrot 2 and Salt.
 */
export function mergeAmounts(texts: string[], inChinese: boolean): string {
  const wanted = texts.map(text => text.trim()).filter(text => text && !VAGUE_AMOUNT.test(text))
  // 2个（约300g）: what a recipe notes of its own two says nothing of the sum.
  const amounts = wanted.length > 1 ? wanted.map(text => text.replace(TRAILING_NOTES, '')) : wanted
  const counted = amounts.map(text => countAmount(text, inChinese))
  // 半斤 stays as it is written unless there is another 半斤 or 一斤 to add it to.
  const staysInWords = (unit: string) =>
    counted.filter(amount => amount?.isInWords && amount.unit === unit).length === 1
  const totals = new Map<string, number>()
  const asWritten = new Map<string, number>()
  for (const [place, text] of amounts.entries()) {
    const amount = counted[place]
    if (!amount || (amount.isInWords && staysInWords(amount.unit))) {
      asWritten.set(text, (asWritten.get(text) ?? 0) + 1)
    } else totals.set(amount.unit, (totals.get(amount.unit) ?? 0) + amount.number)
  }
  const others = [...asWritten].map(([amount, times]) =>
    RANGE.test(amount) ? amount : scaleRecipeIngredient({ name: '', amount }, times).amount,
  )
  return [...writeTotals(totals), ...others].join(inChinese ? '、' : ', ') || (inChinese ? '适量' : '')
}

/** Totals by unit as people read them. */
export const writeTotals = (totals: Iterable<[unit: string, total: number]>): string[] =>
  [...totals]
    .filter(([, total]) => total > 0)
    .map(([unit, total]) => formatTotal(total) + unit.replace(WITH_PLURAL, total > 1 ? '$1s' : '$1'))

export function countAmount(text: string, inChinese: boolean) {
  const [, number, unit = ''] = AMOUNT_IN_DIGITS.exec(text) ?? AMOUNT_IN_WORDS.exec(text) ?? []
  if (number === undefined) return undefined
  const inWords = NUMBERS_IN_WORDS[number]
  return {
    number: inWords ?? Number(number),
    unit: (inChinese ? unitInChinese(unit) : unit.replace(/^(?=[a-z])/i, ' ')).replace(WITH_PLURAL, '$1'),
    isInWords: inWords !== undefined,
  }
}

/** As it follows the number: 2个, 2克, 2ml, 2 oz. */
function unitInChinese(unit: string): string {
  if (!/^[a-z]/i.test(unit) || /^m?l$/i.test(unit)) return unit || '个'
  return { g: '克', kg: '千克' }[unit.toLowerCase()] ?? ` ${unit}`
}

/** Twelve digits: 0.1 and 0.2 make 0.3, not 0.30000000000000004. */
function formatTotal(total: number): string {
  return String(Number(total.toPrecision(12)))
}
