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

/** People talk about a dish with these words. Its name has none of them, so it stands between two. */
const CHINESE_TALK = [
  // whom they tell
  '[我你妳您他她它们們谁誰]|大家|家人|姐妹|[宝寶]子|朋友|[儿兒]子|[闺閨女]女|女[儿兒]|老公|老婆(?![饼餅])|[爸媽妈爷爺奶婆嬤]{2}|外婆|阿[嬤母]',
  // when
  '今[天日]份?|昨天|明天|上次|周末|[终終]于|先[煮炒蒸]?|[后後再]',
  // what they do with it
  '[给給让讓教想说說问問叫找到被要能用有撒放倒淋]|[会會]|可以|[来來](?!凤|鳳)|把(?!子)|做|吃(?!货)|加(?!州)|打[发發散]|切[^鸡雞肉]|分享|安排|推[荐薦]|提供|[复複]刻|[学學试試]着?|[记記]得?|[准準][备備]',
  // what they say of it
  '[的是了啊啦呢吗嗎吧哦喔呀囉咯嘛很超最真巨更不没沒就都也還还怎]|什[么麼]|[怎这這那][么麼样樣]|[这這那哪]|以下|下面|一[下点點]|一般|其[实實]|必[吃喝备備]|好[吃喝]|零失[败敗]|[简簡][单單]|[详詳][细細]|家常(?=做法|版|的)|\\p{Script=Han}{2}版|下[饭飯酒]|[减減][脂肥]|冰箱|特[别別]|自己|在家',
  // what they call it
  '做法|作法|方子|配方|食[谱譜]|菜[谱譜]|教程|比例|[图圖]解|一?[道个個碗份款](?=.{2})',
].join('|')
const ENGLISH_TALK = [
  "(?:i|we|you|he|she|it|they|that|this|there|here|who|what)(?:['’](?:s|m|d|ll|re|ve))?|my|your|our|those|these|me(?! )",
  '(?:dear|hey|hi|hiya|hello|good|great|morning|evening)(?: \\p{L}+)?|guys|kids|people|everyone|few|all|glad|hope|welcome|back|thanks',
  'is|are|was|be|can|will|did|do|does|have|had|get|got|want|need|make|makes|making|made|cook|asked|promised|told|liked?|loved?|try|tried|serves|tastes|give',
  'sure|ok(?:ay)?|absolutely|certainly|so|just|about|since|when|how|why|because|as|only|recipes?|go-to',
].join('|')
/** In a sentence these stand around a name, too; in a title they belong to it: "Soup for Two", "Mum's pancakes". */
const ENGLISH_DETAILS =
  "an?|the|for|from|to|on|some|[a-z]+['’]s|really|super|quick|easy|simple|delicious|classic|cozy|homemade|famous|version of|favou?rite|lazy|[a-z]{3,6}day"

const wordsOf = (english: string) => `${CHINESE_TALK}|(?<![\\p{L}'’-])(?:${english})(?![\\p{L}'’-])`
const TALK = new RegExp(wordsOf(ENGLISH_TALK), 'iu')
const TALK_AND_DETAILS = new RegExp(wordsOf(`${ENGLISH_TALK}|${ENGLISH_DETAILS}`), 'iu')
const DETAIL = new RegExp(`^(?:${ENGLISH_DETAILS})$`, 'i')

/** Sorts dishes, but names none. */
const SORT =
  /(?:[谱譜网網版]|料理|美食|[早午晚減减][脂]?餐|[辅輔]食|便[当當]|影[片音]|[视視][频頻]|(?:家常|下[酒饭飯]|快手|招牌|宴客|[凉涼])菜)$|^(?:home|by|view)\b/i
/** What a dish ends with where that is no food: 冬瓜汤, 布朗尼, "Tomato soup" */
const CHINESE_DISH =
  '(?:[粥汤湯羹饭飯面麵饼餅饺餃粉糕包煲锅鍋丸卷酥派塔冻凍茶豆鸡雞鸭鴨鱼魚虾蝦蟹肉排骨蛋丝絲片丁条條块塊燒烧]|[丸饺餃包粽盒]子)'
const DISH = new RegExp(
  `${CHINESE_DISH}$|\\b(?:soup|stew|salad|curry|pasta|pie|cake|cookies|bread|sandwich(?:es)?|tacos|chili|brownies?|muffins?|pancakes|burgers?|crumble|noodles|rice|tart|risotto)$`,
  'i',
)
/** 腊八蒜 of 腊八蒜特别好弄 */
const BEHIND_DISH = new RegExp(`(?<=^.{2,}${CHINESE_DISH})(?!.*${CHINESE_DISH}).{2,}$`)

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
  return [...quoted, ...dish.replace(QUOTED, '，').split(BETWEEN_PHRASES).filter(readsLikeWords)].flatMap(
    (phrase, index) => {
      if (isToReaders(phrase)) return []
      const phraseStanding = standing + (index < quoted.length ? 3 : 0) - index / 2.5
      return withoutTalk(phrase).flatMap((name, place) =>
        readsLikeName(name)
          ? {
              name,
              points:
                phraseStanding +
                judge(name) +
                (name === dish ? 2 : 0) +
                // 「香噴噴的紙包雞」
                (phrase.endsWith(`的${name}`) ? 1 : 0) -
                place / 10,
            }
          : [],
      )
    },
  )
}

const LOOSE_ENDS =
  /^(?:[^\p{L}\p{N}]|(?:and|with|of|or|in|but)(?: |$))+|(?:[^\p{L}\p{N}]| (?:and|with|of|or|in|but)$)+$/giu

const readsLikeWords = (phrase: string): boolean => /\p{L}/u.test(phrase)

/** What is left of a phrase between the words of its talk. */
function withoutTalk(written: string): string[] {
  const phrase = written.replace(/ recipes?$/i, '')
  const pieces = TALK.test(phrase) || DETAIL.test(phrase) ? phrase.split(TALK_AND_DETAILS) : [phrase]
  return pieces
    .map(piece => piece.replace(TIME_BEFORE, '').replace(LOOSE_ENDS, ''))
    .map(piece => (piece === phrase || findKind(piece) ? piece : piece.replace(BEHIND_DISH, '')))
}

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
