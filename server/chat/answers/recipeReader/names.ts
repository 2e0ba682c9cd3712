import { TRAILING_NOTES } from '../../../../src/domain/amounts'
import { findFood } from '../../../../src/domain/foods'
import type { RecipeIngredient } from '../../../../src/domain/records'
import { isFact } from './facts'
import { readHeading } from './headings'
import { HOLDS_AMOUNT, writeDigits } from './ingredientItems'
import type { Line } from './lines'
import { endsSentence, isToReaders } from './sentences'

const LONGEST_TITLE = 200
const LONGEST_NAME = 60
const MOST_LINES = 30

export const NAME_LABEL = /^[【［[]?(?:菜名|[标標][题題]|名[称稱]|title|recipe)\s{0,3}[:：】\]]\s{0,3}/i
/** 「第二款 蒸茄子」 */
const NUMBER = /^第?[\d一二三四五六七八九十]{1,2}[款道.、)）]\s{0,3}/

/** 「【红烧肉】」, **红烧肉** */
const QUOTED = /[【「《“]([^】」》”]{2,30})[】」》”]/g
/** A page's title ends with the site's. */
const BEFORE_SITE = /[_|｜]|\s[-–—]\s/
const BETWEEN_PHRASES =
  /\s[-–—|·»>]\s|—+|[_|｜，。！!？?：:;；~～→＞【】「」《》“”[\]（(）)\p{Extended_Pictographic}]|[,.]\s|\s{2,}|　/u

const oneOf = (...words: string[]) => `(?:${words.join('|')})`

/** 「今天我们来做一道」, 「秋天多喝这碗」 */
const ANNOUNCED = new RegExp(
  `^.{0,20}${oneOf(
    '今[天日]份?|[这這]是|以下是|下面是|[这這][碗道份个個]|[你妳您]要|分享|教(?:你|大家)',
    '[来來要]做|我[们們]做|[给給]我做|[学學试試]做|把(?=.{2,12}做)',
  )}(?:[来來]?做)?(?:一?[道个個碗份])?`,
)
/** "Here's an easy recipe for", "how to make" */
const ANNOUNCED_IN_ENGLISH = new RegExp(
  `^.{0,60}?\\b${oneOf("here(?:['’]s| is)|how (?:to|i|we) (?:make|cook|do)|recipe for|asked for|making")}\\s(?:${oneOf('an?|the|my|that|this|those|these|some|easy|simple|delicious|quick|recipe for')}\\s)*`,
  'i',
)
/** 「2024/3/2 剁椒鱼头」, 「5分钟鸡蛋灌饼」 */
const TIME_BEFORE = /^(?:\d{4}[-./]\d{1,2}[-./]\d{1,2}\s{1,3}|\d{1,3}(?:分[钟鐘]|[- ]min(?:ute)?s? ))/i
/** "ok so chili", "the ONLY pancakes" */
const FILLERS = /^(?:ok(?:ay)? so |the only |my (?:famous |favou?rite )?)/i
/** 「简单的」, 「被问了800遍的」 */
const PRAISE = /^[^是]{0,20}的(?!家常|[做作配食方比])(?=.{2})/
/** What is said behind the name: 「番茄炒蛋的做法」, 「咖哩雞這樣煮最好吃」, "lentil soup you asked about" */
const ABOUT = new RegExp(
  `(?<=.{2})${oneOf(
    '的?(?:家常|[详詳][细細])?(?:做法|作法|方子|配方|食[谱譜]|菜[谱譜]|教程|比例)',
    '怎[么麼]|要?[这這][样樣么麼]|[给給]你|超|最|真的|是|我|啊|啦|[喔哦]|安排|[来來][了啦囉咯]|做了',
    '\\s?[约約]?\\d{1,4}\\s?\\S{1,2}$',
    '\\s(?:recipe|is|are|i was|i told|you asked|as promised|that serves|(?:for|from) (?:you|tonight|[a-z]{3,6}day))\\b',
  )}.*$`,
  'i',
)
/** Greets, shares or sorts, but names no dish. */
const TALK = new RegExp(
  oneOf(
    '大家|家人|姐妹|朋友|哈[囉喽]|你好|招牌|[当當]然|好的|[没沒][问問]|以下|下面|[图圖]解|[你您谁誰吗嗎吧]|能',
    '(?:[谱譜网網版]|料理|美食|[早午晚減减][脂]?餐|[辅輔]食|(?:家常|下[酒饭飯]|快手|[凉涼])菜)$',
    '^(?:hey|hi|hiya|hello|(?:good )?(?:morning|evening)$|sure|absolutely|of course|certainly|here you)\\b',
    '^(?:(?:great|good|perfect) (?:choice|question|idea)|home|recipe of|by|view|serves?)\\b',
  ),
  'i',
)

interface Candidate {
  name: string
  /** What speaks for it where it stands. */
  points: number
}

/** The likeliest name in what stands above the ingredients: the one for which the most speaks. */
export function findName(introduction: Line[], ingredients: RecipeIngredient[]): string {
  const labelled = introduction.find(({ text }) => NAME_LABEL.test(text))
  if (labelled) {
    const [name = ''] = labelled.text.replace(NAME_LABEL, '').split(BEFORE_SITE)
    return name.slice(0, LONGEST_NAME)
  }
  const lines = introduction.slice(0, MOST_LINES)
  const foods = ingredients.map(({ name }) => name.toLowerCase()).join(' ')
  const isRepeated = (name: string) => lines.filter(({ text }) => text.includes(name)).length > 1
  let best: Candidate = { name: '', points: 0 }
  for (const { name, points: standing } of lines.flatMap(readCandidates)) {
    const points =
      standing + (isRepeated(name) ? 2 : 0) + countSharedWords(name, foods) - (TALK.test(name) ? 4 : 0)
    if (points > best.points) best = { name, points }
  }
  return best.name
}

function readCandidates({ text, bold, isTitle }: Line, place: number): Candidate[] {
  const title = text.slice(0, LONGEST_TITLE).replace(TIME_BEFORE, '')
  if (isFact(title)) return []
  const dish = title.replace(NUMBER, '').replace(TRAILING_NOTES, '').trim()
  const standing =
    (place === 0 ? 3 : 1) - (endsSentence(title) ? 1 : 0) + (isTitle ? 2 : 0) + (NUMBER.test(title) ? 3 : 0)
  const quoted = [bold, ...[...dish.matchAll(QUOTED)].map(([, name = '']) => name)]
  return [...quoted, ...dish.split(BETWEEN_PHRASES)].flatMap((phrase, index) => {
    const name = withoutTalk(phrase)
    const isQuoted = index < quoted.length
    const isAnnounced = ANNOUNCED.test(phrase) || ANNOUNCED_IN_ENGLISH.test(phrase)
    const points =
      standing +
      (isQuoted ? 3 : 0) +
      // 「儿子，排骨要这么炖」
      (name === dish ? 2 : name.length < 3 ? -2 : 0) +
      (isAnnounced ? 2 : 0) -
      // Neither a step nor a food is a dish: 「三个鸡蛋打散」, "Salmon".
      (HOLDS_AMOUNT.test(name) || /^\d| \d/.test(writeDigits(name)) || findFood(name) ? 2 : 0) -
      index / 5
    return readsLikeName(name) && !isToReaders(phrase) ? { name, points } : []
  })
}

function withoutTalk(phrase: string): string {
  const name = [TIME_BEFORE, ANNOUNCED, ANNOUNCED_IN_ENGLISH, FILLERS, PRAISE, ABOUT].reduce(
    (text, pattern) => text.replace(pattern, ''),
    phrase.trim(),
  )
  // In Chinese it is one word; what follows on a page without line breaks is about it.
  const [word = ''] = /^\p{Script=Han}/u.test(name) ? name.split(/\s/) : [name]
  return word.replace(/^[^\p{L}\p{N}]+|[^\p{L}\p{N}]+$/gu, '')
}

const readsLikeName = (text: string): boolean =>
  (/\p{Script=Han}/u.test(text) ? text.length >= 2 && text.length <= 16 : /^[\p{L}\d].{2,59}$/u.test(text)) &&
  text.split(' ').length <= 9 &&
  !readHeading(text)

/** How much of a dish's name is in its ingredients: 宫保鸡丁 has 鸡胸肉, "Apple crumble" apples. */
function countSharedWords(name: string, foods: string): number {
  const words = /\p{Script=Han}/u.test(name)
    ? [...name]
    : name
        .toLowerCase()
        .split(' ')
        .filter(word => word.length > 3)
        .map(word => word.replace(/s$/, ''))
  return Math.min(2, words.filter(word => foods.includes(word)).length)
}
