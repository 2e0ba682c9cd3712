import { parseIngredientTextLine } from '../../../src/domain/ingredientLines'
import { BEFORE_SOURCE_TEXT } from '../../../src/import/extraction/prompts'
import { findIngredientsInSentences, readIngredientItems } from './ingredientItems'
import { NAME_LABEL, type RecipeParts, sortLines, splitSteps } from './recipeParts'

type WrittenRecipe = ReturnType<typeof writeRecipe>

const LONGEST_SOURCE = 30_000
const MOST_RECIPES = 10

/** By the words in a dish's name; what has none of them is everyday cooking. */
const CATEGORIES: [string, RegExp][] = [
  ['粥类', /粥|porridge|congee/i],
  ['汤类', /[汤湯羹]|soup|stew/i],
  ['甜品', /甜|蛋糕|布丁|糖水|cake|cookie|pudding|brownie|muffin|\bpie\b/i],
  ['主食', /[饭飯面麵饼餅饺餃粉]|rice|noodle|pasta|bread|pizza/i],
]

const COOKING = /[切炒煮蒸炸煎焯腌醃烤拌炖燉]|\b(?:boil|bake|fry|stir|simmer|cook|mix)/i
const LONGEST_NAME = 40
const ANNOUNCEMENT = /^(?:今天|大家好|教|分享)[^，。]{0,10}?做(?:一?[道个])?/
const NUMBERED_NAME = /^第?[\d一二三四五六七八九十]{1,2}[款道.、)）]\s*/

/** The app's own words between the texts that it sends. */
const LABELS = /【(?:页面摘要|正文|用户粘贴的原始分享文案|视频画面文字)】\n/

const AFTER_SHARED_TEXT = /(【用户粘贴的原始分享文案】\n[\s\S]*?)\n\n/

/** What apps put around the links that they share. */
const SHARED_WITH_LINKS =
  /[\d.]{0,8} ?复制打开[^，\n]{0,20}，看看【[^】\n]{0,50}】|复制本条信息[^\n]*|-哔哩哔哩(?=】)/g

/** Finds the recipes of a text by its headings, numbers and amounts, and writes them in the form asked for. */
export function writeRecipes(request: string): string {
  const start = request.indexOf(BEFORE_SOURCE_TEXT)
  const text = start < 0 ? request : request.slice(start + BEFORE_SOURCE_TEXT.length)
  const found = splitSources(text.slice(0, LONGEST_SOURCE).replace(SHARED_WITH_LINKS, '')).map(source => {
    const sorted = sortLines(source).filter(({ ingredients, steps }) => ingredients.length + steps.length > 0)
    const recipes = (sorted.length > 0 ? sorted : readStory(source)).map(writeRecipe)
    return recipes.filter(isNew).slice(0, MOST_RECIPES)
  })
  const lengthOf = (recipes: WrittenRecipe[]) =>
    recipes.reduce((sum, { ingredients, steps }) => sum + ingredients.length + steps.length, 0)
  const most = Math.max(...found.map(lengthOf))
  return JSON.stringify({ recipes: found.find(recipes => lengthOf(recipes) === most) })
}

/** Videos tell in their subtitles what stands below them. */
function isNew({ ingredients }: WrittenRecipe, place: number, recipes: WrittenRecipe[]): boolean {
  const same = recipes.findIndex(other => String(other.ingredients) === String(ingredients))
  return same === place || ingredients.length === 0
}

/** A page says the same several times: in its summary, in its scripts and, behind the last empty line, to the eye. */
function splitSources(text: string): string[] {
  const sources = text.replace(AFTER_SHARED_TEXT, '$1\n【正文】\n').split(LABELS)
  const last = sources.length > 1 ? (sources.pop() ?? '') : ''
  const end = last.lastIndexOf('\n\n')
  return end < 0 ? [...sources, last] : [...sources, last.slice(0, end), last.slice(end)]
}

/** A cook's own words, as videos have them: 「今天做番茄炒蛋，两个番茄切块……」 */
function readStory(text: string): RecipeParts[] {
  if (!COOKING.test(text)) return []
  const [, named, headed] =
    /[做教](?:一?[道个])?(\p{Script=Han}{2,10})(?=[，。！、\s])|^([^，。：:\n]{2,15})[：:]/u.exec(text) ?? []
  return [
    {
      introduction: [named ?? headed ?? ''],
      ingredients: findIngredientsInSentences(text),
      steps: [text],
      rest: [],
    },
  ]
}

function writeRecipe({ introduction, ingredients: lines, steps }: RecipeParts) {
  const ingredients = lines.flatMap(readIngredientItems)
  const facts = introduction.join('\n')
  const find = (pattern: RegExp) => pattern.exec(facts)?.[1] ?? ''
  const hours = find(/(\d{1,2}(?:\.\d)?) ?(?:小[时時]|hours?|hrs?)/i)
  const minutes = find(/(\d{1,3}) ?(?:分[钟鐘]|min)/i)
  const name =
    readName(introduction.find(line => NUMBERED_NAME.test(line)) ?? introduction[0]) ||
    nameByIngredients(ingredients)
  return {
    name,
    category: CATEGORIES.find(([, words]) => words.test(name.replace('下饭', '')))?.[0] ?? '家常菜',
    tags: [],
    ingredients,
    steps: splitSteps(steps),
    description: introduction
      .slice(1)
      .filter(line => /[。！!.～~]$/.test(line))
      .join('\n'),
    difficulty: find(/(简单|中等|困难)/),
    duration: (hours && `${hours}小时`) + (minutes && `${minutes}分钟`),
    servings: Number(find(/(\d{1,2}) ?人份/) || find(/serv(?:es|ings):? (\d{1,2})/i)) || null,
  }
}

/** 红烧肉 of 「【红烧肉】的做法_某某网」 and of 「今天做红烧肉，……」. */
function readName(title = ''): string {
  const [text = ''] = title
    .replace(NAME_LABEL, '')
    .replace(/^[^\p{L}\p{N}]+/u, '')
    .replace(NUMBERED_NAME, '')
    .replace(ANNOUNCEMENT, '')
    .split(/\s[-–—|·]\s|[_|｜，。！!？?：:【】（(]|的?(?:家常)?做法|怎[么麼]做/)
  const name = text.replace(/[^\p{L}\p{N}]+$/u, '').slice(0, LONGEST_NAME)
  // In Chinese it is one word; what follows on a page without line breaks is about it.
  return /^\p{Script=Han}/u.test(name) ? (name.split(/\s/)[0] ?? '') : name
}

const nameByIngredients = (ingredients: string[]) =>
  ingredients
    .slice(0, 2)
    .map(line => parseIngredientTextLine(line).name)
    .join('、')
