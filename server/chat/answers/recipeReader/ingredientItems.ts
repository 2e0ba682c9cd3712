import { isKnownAmount } from '../../../../src/domain/amounts'
import { findFood } from '../../../../src/domain/foods'
import type { RecipeIngredient } from '../../../../src/domain/records'
import { UNIT_PATTERN } from '../../../../src/domain/units'
import { splitIngredientAndAmount } from '../../../../src/import/extraction/ingredientAmounts'
import { isFact } from './facts'
import { beginsToCook, tellsToCook } from './sentences'

// The patterns are bounded: a text may hold any run of digits or numerals.
const NUMBER = '(?:\\d[\\d./~～-]{0,9}|[一二三四五六七八九十两兩半几幾]{1,4}|(?:\\d ?)?[¼-¾⅐-⅞])'
export const AMOUNT = `(?:(?:[约約]|小(?=半))?${NUMBER}\\s{0,3}${UNIT_PATTERN}(?![a-z])(?:[（(][^（）()]{0,60}[）)])?|[适適]量|少[许許量]|若干)`
/** 番茄 2个 鸡蛋3个 盐少许 */
const NAMES_FIRST = new RegExp(`(?<name>[^\\s]{1,40}?)[\\s:：]{0,3}(?<amount>${AMOUNT})`, 'giu')
/** 2个番茄 一勺生抽 */
const AMOUNTS_FIRST = new RegExp(`(?<amount>${AMOUNT})\\s{0,3}的?(?<name>[^\\s\\d]{1,40})`, 'giu')
const BEGINS_WITH_AMOUNT = new RegExp(`^${AMOUNT}\\s{0,3}\\p{L}`, 'iu')
export const HOLDS_AMOUNT = new RegExp(AMOUNT, 'iu')
/** 鱼香汁：生抽2勺, but not 生抽：2勺 */
const LABEL = new RegExp(`^\\p{L}{1,8}[:：]\\s{0,3}(?!${AMOUNT})(?=\\S)`, 'iu')

/** The ingredients of a line, in its order. */
export function readIngredients(line: string): RecipeIngredient[] {
  const text = writeOut(line)
  const items = /\p{Script=Han}/u.test(text) ? readChinese(text) : splitEnglish(text).map(readEnglish)
  return items.filter(({ name }) => /\p{L}{2}|\p{Script=Han}/u.test(name))
}

export const isAmountAlone = (text: string): boolean => /\p{L}/u.test(text) && isKnownAmount(text)

/** Whether a line is of a list: most of what it names comes with an amount, and nothing tells what to do with it. */
export function listsIngredients(line: string): boolean {
  const items = readIngredients(line)
  // "Bread, cucumber, cream cheese"
  if (items.length > 2 && items.every(({ name }) => findFood(name))) return true
  const isSetOut = SET_OUT.test(line)
  return items.filter(item => isListed(item, isSetOut)).length * 2 > items.length
}

/** 洗洁精 1瓶 tells nobody to wash, but 加盐少许 tells to add. */
const SET_OUT = /^\p{Script=Han}{1,12}(?:[（(][^（）()]{1,20}[）)])?[\s:：]{1,3}\S{1,12}$/u

function isListed({ name, amount }: RecipeIngredient, isSetOut: boolean): boolean {
  // "180 for 25 minutes"
  if (!isMeasured(amount) || isFact(amount) || /^(?:for|at) /.test(name)) return false
  if (name.length > LONGEST_NAME || isNumberedStep(name, amount)) return false
  return isSetOut || !beginsToCook(name) || findFood(name) !== undefined
}
const LONGEST_NAME = 60

/** 「1 所有东西切丝」, "1 Heat the oil in a large pan" */
const isNumberedStep = (name: string, amount: string): boolean =>
  /^\d{1,2}$/.test(amount) &&
  (/\p{Script=Han}/u.test(name) ? tellsToCook(name) : beginsToCook(name) && name.split(' ').length > 3)

/** Also 「3瓣切末」, "250 g, sliced", "450g/1lb", 2T and 3桶; but not "4.7 out of 5". */
const isMeasured = (amount: string): boolean =>
  isKnownAmount(amount) || STARTS_WITH_AMOUNT.test(amount) || OWN_UNIT.test(amount)
const STARTS_WITH_AMOUNT = new RegExp(`^${AMOUNT}(?:[^\\s\\d]{0,12}$|[,，])`, 'iu')
const OWN_UNIT = /^\d[\d.–~-]{0,9} ?(?:[a-z]{1,12}\.?|\p{Script=Han}{1,2})?(?:$|[,，/(（]| x )/iu

/** 「糖、鹽各1小匙」 */
const SHARED_AMOUNT = new RegExp(
  `(?<![\\d\\p{Script=Han}])(\\p{Script=Han}{1,8}(?:[、/\\s和跟]{1,3}\\p{Script=Han}{1,8}?){1,6})[\\s:：]{0,3}各(${AMOUNT})`,
  'gu',
)

/** 「芋頭……300克」, "Cream – 100 ml", 「鸡胸肉（1块）」 and 「糖、鹽各1小匙」 as 「糖：1小匙、鹽：1小匙」 */
const writeOut = (line: string): string =>
  line
    .replace(/[.。;；\s]{1,9}$/, '')
    .replace(/\s{0,9}(?:[.…·]{2,99}|\s[-–—─]{1,99}\s)\s{0,9}(?=[\d¼-¾一-龥a])/g, '：')
    .replace(/^([^（(：:]{1,20})[（(]([^（）()]{1,20})[）)]$/, (written, name, amount) =>
      isKnownAmount(amount) && !HOLDS_AMOUNT.test(name) ? `${name}：${amount}` : written,
    )
    .replace(SHARED_AMOUNT, (_, names: string, amount) =>
      names
        .split(/[、/\s和跟]+/)
        .map(name => `${name}：${amount}`)
        .join('、'),
    )

const readChinese = (text: string) => text.split(/[、，,;；。+＋](?![^（(]{0,60}[）)])/).flatMap(readItems)

function readItems(part: string): RecipeIngredient[] {
  const text = part.trim().replace(LABEL, '')
  const item = splitIngredientAndAmount(text)
  if (isMeasured(item.amount) && !HOLDS_AMOUNT.test(item.name)) return [item]
  // Some write both ways: 「2个番茄 鸡蛋3个」.
  const isTurned = BEGINS_WITH_AMOUNT.test(text)
  const marked = text.replace(isTurned ? AMOUNTS_FIRST : NAMES_FIRST, '\n$<name>\t$<amount>\n')
  return marked.split('\n').flatMap(piece => {
    const [name = '', amount] = piece.split('\t')
    if (amount) return { name, amount }
    return isTurned && piece.trim() ? readItems(piece) : namesOnly(piece)
  })
}

const namesOnly = (text: string) => text.split(/\s+/).flatMap(name => (name ? { name, amount: '' } : []))

/** One line may hold them all: "2 eggs, 1 cup milk, salt", or the text of a page without its line breaks. */
function splitEnglish(text: string): string[] {
  const parts = text.split(/, +| [/+•] /)
  const isList = parts.length > 2 && parts.every(part => findFood(part))
  if (isList || parts.filter(part => isMeasured(readEnglish(part).amount)).length > 1) return parts
  return /^\d.{60}/.test(text) ? text.split(/(?<=[a-z)]) +(?=[\d¼-¾⅐-⅞])/) : [text]
}

const UNIT_OF = new RegExp(`^(?=${UNIT_PATTERN} of )`, 'i')
/** "2 x 400g tins", "450g/1lb", "2T" */
const SEVERAL_SIZES =
  /^(\d[\d./]{0,5}[a-z]|\d{1,3} ?x ?\d{1,4} ?[a-z]{1,3} (?:tins?|cans?|packs?|packets?|jars?)|\d\S{0,9}\/\d\S{0,9}(?: oz)?) (?=\p{L})/iu

function readEnglish(text: string): RecipeIngredient {
  const [sizes = ''] = SEVERAL_SIZES.exec(text) ?? []
  // "1/2 cup" is one size.
  if (sizes && !/^\d+\/\d+ $/.test(sizes)) return { name: text.slice(sizes.length), amount: sizes.trim() }
  return splitIngredientAndAmount(
    text.replace(UNIT_OF, 'a ').replace(/^(?:half an?|[a-z]{3,6}) /i, writeDigits),
  )
}

const IN_WORDS = 'one two three four five six seven eight nine ten eleven twelve'.split(' ')
const NUMBER_IN_WORDS = new RegExp(`\\b(?:${IN_WORDS.join('|')})\\b`, 'gi')

/** "two cups" as "2 cups", "half an onion" as "1/2 onion" */
export const writeDigits = (text: string): string =>
  text
    .replace(/\bhalf an? /gi, '1/2 ')
    .replace(NUMBER_IN_WORDS, word => String(IN_WORDS.indexOf(word.toLowerCase()) + 1))
