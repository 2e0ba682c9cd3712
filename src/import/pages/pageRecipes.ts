import { decodeHTML } from 'entities/lib/decode.js'
import { normalizeExtractedServings } from '../extraction/replies'
import { LONGEST_TEXT, MOST_LINES, MOST_RECIPES } from '../extraction/textLimits'
import { walkJson } from './pageData'
import { findRecipeData, isOfType, type RecipeData } from './recipeData'

/** A recipe that a page states as data. What it doesn't state is empty. */
export interface PageRecipe {
  name: string
  servings: string
  minutes: number
  ingredients: string[]
  steps: string[]
}

/** The recipes that a page states with their ingredients: the whole ones or, without any, those without steps. */
export function readPageRecipes(html: string): PageRecipe[] {
  const recipes = new Map<string, PageRecipe>()
  for (const data of findRecipeData(html)) {
    const recipe = readRecipe(data)
    // Some pages state theirs twice, and name those of other pages.
    if (recipe.ingredients.length > 0 && !recipes.get(recipe.name)?.steps.length) {
      recipes.set(recipe.name, recipe)
    }
    if (recipes.size === MOST_RECIPES) break
  }
  const stated = [...recipes.values()]
  const whole = stated.filter(({ steps }) => steps.length > 0)
  return whole.length > 0 ? whole : stated
}

function readRecipe(data: RecipeData): PageRecipe {
  const [name = ''] = readTexts(data.name)
  return {
    name,
    // The longest says what it counts: 4, "4 servings".
    servings: readTexts(data.recipeYield).reduce((a, b) => (b.length > a.length ? b : a), ''),
    minutes: readMinutes(data.totalTime) || readMinutes(data.prepTime) + readMinutes(data.cookTime),
    ingredients: readTexts(data.recipeIngredient ?? data.ingredients),
    steps: readTexts(data.recipeInstructions),
  }
}

/** The texts of a property. One that stands alone may hold them all, each in a line. */
function readTexts(property: unknown): string[] {
  const texts: string[][] = []
  let heading = ''
  for (const value of walkJson(property, textsIn)) {
    if (isOfType(value, 'HowToSection') && typeof value.name === 'string') {
      // The first needs none: often it is the only one, and called "Instructions".
      heading = texts.length > 0 ? value.name + (isChinese(value.name) ? '：' : ': ') : ''
    }
    if (typeof value !== 'string' && typeof value !== 'number') continue
    const lines = readLines(heading + value)
    heading = ''
    if (lines.length > 0 && texts.push(lines) === MOST_LINES) break
  }
  return texts.length === 1 ? texts.flat() : texts.map(lines => lines.join(' '))
}

function textsIn(holder: object): unknown[] {
  if (Array.isArray(holder)) return holder
  if (isOfType(holder, 'HowToTip')) return []
  const { text, itemListElement, item, value, name } = holder as RecipeData
  return [text || itemListElement || item || value || name]
}

/** The lines of a text as people see them. Markup may be in it, escaped once or twice. */
const readLines = (text: string): string[] =>
  decodeHTML(decodeHTML(text.slice(0, LONGEST_TEXT)))
    .replace(/<\/?(?:a|b|em|i|strong|u)(?: [^<>]*)?>/gi, '')
    .replace(/<(?:br|\/?(?:div|h\d|li|p))\b[^<>]*>/gi, '\n')
    .replace(/<\/?[a-z][^<>]*>/gi, ' ')
    .split('\n')
    .map(line => line.replace(/\s+/g, ' ').trim())
    .filter(Boolean)

/** "PT1H20M", "P0DT80M", or the same in words. */
function readMinutes(property: unknown): number {
  const [text = ''] = readTexts(property)
  const time = text.replace(/^P(?:\d+Y)?(?:\d+M)?/i, '')
  const count = (unit: string) =>
    Number(new RegExp(`(\\d{1,4}(?:\\.\\d)?) ?(?:${unit})`, 'i').exec(time)?.[1] ?? 0)
  return Math.round((count('d|天') * 24 + count('h|小')) * 60 + count('m|分'))
}

/** The recipe as a tidy person would write it down, which language models and plain rules read alike. */
export function writePageRecipe({ name, servings, minutes, ingredients, steps }: PageRecipe): string {
  const inChinese = isChinese(name + ingredients[0])
  const say = (chinese: string, english: string) => (inChinese ? chinese : english)
  const amount = servings.replace(/^(?:serves|makes) | ?(?:people|persons)$/gi, '')
  const people = normalizeExtractedServings(amount)
  const hours = Math.floor(minutes / 60)
  const facts = [
    people ? say(`${people}人份`, `Serves ${people}`) : amount && say(`份量：${amount}`, `Makes ${amount}`),
    [hours && hours + say('小时', ' hr'), minutes % 60 && (minutes % 60) + say('分钟', ' min')]
      .filter(Boolean)
      .join(say('', ' ')),
  ]
  return [
    name,
    facts.filter(Boolean).join(say('，', ', ')),
    say('食材', 'Ingredients'),
    ...ingredients,
    steps.length > 0 && say('做法', 'Instructions'),
    ...steps,
  ]
    .filter(Boolean)
    .join('\n')
}

const isChinese = (text: string): boolean => /\p{Script=Han}/u.test(text)
