import { AMOUNT_UNIT } from './ingredientLines'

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

/**
 * What one ingredient's amounts come to: sums by unit first, then the amounts that can't be added, each once. A vague
 * amount beside a real one says nothing. What has to be added is in the language of the ingredient: 鸡蛋 2个 and
 * 盐 适量, but Carrot 2 and Salt.
 */
export function mergeAmounts(texts: string[], inChinese: boolean): string {
  const amounts = texts.map(text => text.trim()).filter(text => text && !VAGUE_AMOUNT.test(text))
  const counted = amounts.map(text => countAmount(text, inChinese))
  // 半斤 stays as it is written unless there is another 半斤 or 一斤 to add it to.
  const staysInWords = (unit: string) =>
    counted.filter(amount => amount?.isInWords && amount.unit === unit).length === 1
  const totals = new Map<string, number>()
  const unreadable = new Set<string>()
  for (const [place, amount] of counted.entries()) {
    if (!amount || (amount.isInWords && staysInWords(amount.unit))) unreadable.add(amounts[place] as string)
    else totals.set(amount.unit, (totals.get(amount.unit) ?? 0) + amount.number)
  }
  const sums = [...totals].filter(([, total]) => total > 0).map(([unit, total]) => formatTotal(total) + unit)
  return [...sums, ...unreadable].join(inChinese ? '、' : ', ') || (inChinese ? '适量' : '')
}

function countAmount(text: string, inChinese: boolean) {
  const [, number, unit = ''] = AMOUNT_IN_DIGITS.exec(text) ?? AMOUNT_IN_WORDS.exec(text) ?? []
  if (number === undefined) return undefined
  const inWords = NUMBERS_IN_WORDS[number]
  return {
    number: inWords ?? Number(number),
    unit: inChinese ? unitInChinese(unit) : unit.replace(/^(?=[a-z])/i, ' '),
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
