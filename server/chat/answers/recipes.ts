import { parseIngredientTextLine } from '../../../src/domain/ingredientLines'
import { BEFORE_SOURCE_TEXT } from '../../../src/import/extraction/prompts'
import { findIngredientsInSentences, readIngredientItems } from './ingredientItems'
import { type RecipeParts, sortLines, splitSteps } from './recipeParts'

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
const NUMBERED_NAME = /^第?[\d一二三四五六七八九十]{1,2}[款道.、)）]\s*/

/** Finds the recipes of a text by its headings, numbers and amounts, and writes them in the form asked for. */
export function writeRecipes(request: string): string {
  const start = request.indexOf(BEFORE_SOURCE_TEXT)
  const text = start < 0 ? request : request.slice(start + BEFORE_SOURCE_TEXT.length)
  const source = text.slice(0, LONGEST_SOURCE)
  const sorted = sortLines(source).filter(({ ingredients, steps }) => ingredients.length + steps.length > 0)
  const recipes = (sorted.length > 0 ? sorted : readStory(source)).map(writeRecipe)
  // A page says most things twice, in its summary and in its text.
  const isRepeated = ({ name, ingredients }: (typeof recipes)[number], place: number) =>
    recipes
      .slice(0, place)
      .some(other => other.name === name || String(other.ingredients) === String(ingredients))
  return JSON.stringify({
    recipes: recipes.filter((recipe, place) => !isRepeated(recipe, place)).slice(0, MOST_RECIPES),
  })
}

/** A cook's own words, as videos have them: 「今天做番茄炒蛋，两个番茄切块……」 */
function readStory(text: string): RecipeParts[] {
  if (!COOKING.test(text)) return []
  const [, name = ''] = /[做教](?:一?[道个])?(\p{Script=Han}{2,10})(?=[，。！、\s])/u.exec(text) ?? []
  return [{ introduction: [name], ingredients: findIngredientsInSentences(text), steps: [text], rest: [] }]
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
    category: CATEGORIES.find(([, words]) => words.test(name))?.[0] ?? '家常菜',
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

/** 【红烧肉】的做法_某某网 is 红烧肉. */
function readName(title = ''): string {
  const [name = ''] = title
    .replace(/^(?:菜名|[标標][题題]|名[称稱]|title|recipe)\s*[:：]/i, '')
    .replace(/^[^\p{L}\p{N}]+/u, '')
    .replace(NUMBERED_NAME, '')
    .split(/\s[-–—|·]\s|[_|｜，。！!？?：:【】（(]|的?(?:家常)?做法|怎[么麼]做/)
  return name.trim().slice(0, 40)
}

const nameByIngredients = (ingredients: string[]) =>
  ingredients
    .slice(0, 2)
    .map(line => parseIngredientTextLine(line).name)
    .join('、')
