import { TRAILING_NOTES } from '../../../../src/domain/amounts'
import { findFood, findKind } from '../../../../src/domain/foods'
import type { RecipeIngredient } from '../../../../src/domain/records'
import { writeDigits } from './englishItems'
import { isFact } from './facts'
import { splitFoods } from './foodNames'
import { readHeading } from './headings'
import { readIngredients } from './ingredientItems'
import type { Line } from './lines'
import { endsSentence, isToReaders } from './sentences'
import { splitAtTalk } from './talk'

const LONGEST_TITLE = 200
const LONGEST_NAME = 60
const MOST_LINES = 30

export const NAME_LABEL = /^[【［[]?(?:菜名|[标標][题題]|名[称稱]|title|recipe)\s{0,3}[:：】\]]\s{0,3}/i
/** 「第二款 蒸茄子」 */
const NUMBER = /^第?[\d一二三四五六七八九十]{1,2}[款道.、)）]\s{0,3}/
/** 「2024/3/2 剁椒鱼头」, 「5分钟鸡蛋灌饼」 */
const TIME_BEFORE = /^(?:\d{4}[-./]\d{1,2}[-./]\d{1,2}\s{1,3}|\d{1,3}(?:分[钟鐘]|[- ]min(?:ute)?s? ))/i

/** 「【红烧肉】」, **红烧肉** */
const QUOTED = /[【「《“[]([^】」》”\]]{2,30})[】」》”\]]/g
/** A page's title ends with the site's. */
const BEFORE_SITE = /[_|｜]|\s[-–—]\s/
const BETWEEN_PHRASES =
  /\s[-–—|·»>=]\s|-{2,}|—+|[－_|｜，、。！!？?：:;；~～→＞【】「」《》“”[\]（(）)\p{Extended_Pictographic}]|[,.]\s|\s{2,}|　|(?<=\p{Script=Han})\s|\s(?=\p{Script=Han})/u

/** Sorts dishes, but names none. */
const SORT =
  /(?:[谱譜网網版]|料理|美食|[早午晚減减][脂]?餐|[辅輔]食|便[当當]|影[片音]|[视視][频頻]|(?:家常|下[酒饭飯]|快手|招牌|宴客|[凉涼])菜)$|^(?:home|by|view)\b/i
/** What a dish ends with where that is no food: 冬瓜汤, 布朗尼, "Tomato soup" */
const DISH =
  /[粥汤湯羹饭飯面麵饼餅饺餃粉糕包煲锅鍋丸卷酥派塔冻凍茶豆鸡雞鸭鴨鱼魚虾蝦蟹肉排骨蛋丝絲片丁条條块塊燒烧]$|[丸饺餃包粽盒]子$|\b(?:soup|stew|salad|curry|pasta|pie|cake|cookies|bread|sandwich(?:es)?|tacos|chili|brownies?|muffins?|pancakes|burgers?|crumble|noodles|rice|tart|risotto)$/i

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
  const written = lines.map(({ text }) => text).join('\n')
  const isRepeated = (name: string) => written.indexOf(name) < written.lastIndexOf(name)
  let best: Candidate = { name: '', points: -1 }
  for (const { name, points: standing } of lines.flatMap(readCandidates)) {
    const isIngredient = ingredients.some(ingredient => ingredient.name === name)
    const points =
      standing + (isRepeated(name) ? 2 : 0) + countSharedWords(name, foods) - (isIngredient ? 2 : 0)
    if (points > best.points) best = { name, points }
  }
  return best.name
}

function readCandidates({ text, bold, isTitle }: Line, place: number): Candidate[] {
  const title = text.slice(0, LONGEST_TITLE).replace(TIME_BEFORE, '')
  if (isFact(title.replace(/[（(][^（）()]*[）)]/g, ''))) return []
  const dish = title.replace(NUMBER, '').replace(TRAILING_NOTES, '').trim()
  const standing =
    (place === 0 ? 3 : 1) - (endsSentence(title) ? 1 : 0) + (isTitle ? 2 : 0) + (NUMBER.test(title) ? 3 : 0)
  const quoted = [bold, ...[...dish.matchAll(QUOTED)].map(([, name = '']) => name)]
  const phrases = [...quoted, ...dish.replace(QUOTED, '，').split(BETWEEN_PHRASES).filter(hasLetters)]
  return phrases.flatMap((phrase, index) => {
    const names = isToReaders(phrase) ? [] : splitAtTalk(phrase).map(name => name.replace(TIME_BEFORE, ''))
    // What stands first is rather the name.
    const points = standing + (index < quoted.length ? 3 : 0) - index / 2.5
    return names.filter(readsLikeName).map((name, piece) => ({
      name,
      points: points + judge(name) + (name === dish ? 2 : 0) - piece / 10,
    }))
  })
}

const hasLetters = (phrase: string): boolean => /\p{L}/u.test(phrase)

const readsLikeName = (text: string): boolean =>
  (/\p{Script=Han}/u.test(text) ? text.length >= 2 && text.length <= 16 : /^[\p{L}\d].{2,59}$/u.test(text)) &&
  text.split(' ').length <= 9 &&
  !SORT.test(text) &&
  !readHeading(text)

/** 三杯雞, "one-pot pasta" */
const NO_AMOUNT = /^(?:三杯|one[- ]p|\d+[- ](?:ingredient|min))/i

/** What a name says for itself. */
function judge(name: string): number {
  const counted = name.replace(NO_AMOUNT, '')
  const holdsAmount =
    / the | an? \w+ of |^\d| \d/.test(writeDigits(counted)) ||
    readIngredients(counted).some(({ amount }) => amount)
  const isFood = name.split(/ and |[跟和]/).every(food => findFood(food) || splitFoods(food).length > 0)
  return (DISH.test(name) || findKind(name) ? 1 : 0) - (holdsAmount ? 5 : 0) - (isFood ? 3 : 0)
}

/** How much of a dish's name is in its ingredients: 宫保鸡丁 has 鸡胸肉, "Apple crumble" apples. */
function countSharedWords(name: string, foods: string): number {
  const words = /\p{Script=Han}/u.test(name)
    ? [...name]
    : name
        .toLowerCase()
        .split(' ')
        .filter(word => word.length > 3)
        .map(word => word.replace(/s$/, ''))
  return Math.min(3, words.filter(word => foods.includes(word)).length)
}
