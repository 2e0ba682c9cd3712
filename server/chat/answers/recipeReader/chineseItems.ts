import { findKind } from '../../../../src/domain/foods'
import type { RecipeIngredient } from '../../../../src/domain/records'
import { splitIngredientAndAmount } from '../../../../src/import/extraction/ingredientAmounts'
import { splitFoods } from './foodNames'
import { tellsToCook } from './sentences'
import { AMOUNT, HOLDS_AMOUNT, isMeasured } from './writtenAmounts'

/** 番茄 2个 鸡蛋3个 盐少许 */
const NAMES_FIRST = new RegExp(`(?<name>[^\\s]{1,40}?)[\\s:：]{0,3}(?<amount>${AMOUNT})`, 'giu')
/** 2个番茄 一勺生抽 */
const AMOUNTS_FIRST = new RegExp(`(?<amount>${AMOUNT})\\s{0,3}的?(?<name>[^\\s\\d]{1,40})`, 'giu')
const BEGINS_WITH_AMOUNT = new RegExp(`^${AMOUNT}\\s{0,3}\\p{L}`, 'iu')
/** 鱼香汁：生抽2勺, but not 生抽：2勺 */
const LABEL = new RegExp(`^\\p{L}{1,8}[:：]\\s{0,3}(?!${AMOUNT})(?=\\S)`, 'iu')
/** 「太白粉 Potato starch 適量」 */
const TRANSLATION = new RegExp(`(?<=^\\p{Script=Han}{1,12})\\s[a-z][a-z ]{2,40}(?=${AMOUNT}$)`, 'iu')
/** 「料酒1 生抽2 糖3」 */
const RATIO = /^(?:\p{Script=Han}{1,8}\d{1,4}(?:\s{1,3}|$)){2,20}$/u
/** 「糖、鹽各1小匙」 */
const SHARED_AMOUNT = new RegExp(
  `(?<![\\d\\p{Script=Han}])(\\p{Script=Han}{1,8}(?:[、/\\s和跟]{1,3}\\p{Script=Han}{1,8}?){0,6})[\\s:：]{0,3}各(${AMOUNT})`,
  'gu',
)

export const readChinese = (line: string): RecipeIngredient[] =>
  (RATIO.test(line) ? line.replace(/(?<=\D)(?=\d)/g, ' ').replace(/(?<=\d)\s+/g, '、') : line)
    .replace(TRANSLATION, '：')
    .replace(SHARED_AMOUNT, (_, names: string, amount) =>
      names
        .split(/[、/\s和跟]+/)
        .flatMap(splitNames)
        .map(name => `${name}：${amount}`)
        .join('、'),
    )
    .split(/[、，,;；。+＋｜|](?![^（(]{0,60}[）)])/)
    .flatMap(readItems)

function readItems(part: string): RecipeIngredient[] {
  const text = part.trim().replace(LABEL, '')
  const item = splitIngredientAndAmount(text)
  // 胡萝卜小半根
  const isWhole = isMeasured(item.amount) && !HOLDS_AMOUNT.test(item.name) && !item.name.endsWith('小')
  if (isWhole) return splitNames(item.name).map(name => ({ ...item, name }))
  // Some write both ways: 「2个番茄 鸡蛋3个」.
  const isTurned = BEGINS_WITH_AMOUNT.test(text)
  const marked = text.replace(isTurned ? AMOUNTS_FIRST : NAMES_FIRST, '\n$<name>\t$<amount>\n')
  return marked.split('\n').flatMap(piece => {
    const [names = '', amount] = piece.split('\t')
    if (amount) return splitNames(names).map(name => ({ name, amount }))
    return isTurned && piece.trim() ? readItems(piece) : readNames(piece)
  })
}

function splitNames(text: string): string[] {
  const foods = splitFoods(text)
  return foods.length > 0 ? foods : [text]
}

/** Behind 南瓜300g may stand 蒸熟压泥, which is no food. */
const readNames = (text: string): RecipeIngredient[] =>
  text
    .split(/\s+/)
    .flatMap(name => (name && (!tellsToCook(name) || findKind(name)) ? { name, amount: '' } : []))
