import type { RecipeIngredient } from '../../../../src/domain/records'
import { readIngredients } from './ingredientItems'
import { type SortedLine, sortLines } from './kinds'
import { type Line, readLines } from './lines'
import { beginsToCook, cutIntoSentences, endsSentence, tellsToCook } from './sentences'
import { readStory } from './stories'

export interface RecipeParts {
  /** Its title, and what else stands above the ingredients. */
  introduction: Line[]
  /** May say how many it serves and how long it takes. */
  headings: Line[]
  ingredients: RecipeIngredient[]
  steps: string[]
}

export interface Source {
  text: string
  /** All that is seen of a page, in one line. Its stories and comments name foods, too. */
  isPage: boolean
}

/** The recipes of a text, by the lists that it has or, without any, as their cook tells them. */
export function readRecipes({ text, isPage }: Source): RecipeParts[] {
  const lines = readLines(text)
  const recipes: SortedLine[][] = []
  for (const line of sortLines(lines)) {
    if (line.kind === 'title' || recipes.length === 0) recipes.push([])
    recipes.at(-1)?.push(line)
  }
  // A shopping list has no steps, and a job offer no ingredients.
  const listed = recipes.map(gather).filter(({ ingredients, steps }) => ingredients.length * steps.length > 0)
  const story = isPage || listed.some(({ headings }) => headings.length > 0) ? undefined : readStory(lines)
  // Some lines of a story read like a list.
  const inList = Math.max(0, ...listed.map(({ ingredients }) => ingredients.length))
  const inStory = story?.ingredients.filter(({ amount }) => amount).length ?? 0
  return story && inStory > inList * 1.5
    ? [{ introduction: lines.slice(0, 3), headings: [], ...story }]
    : listed
}

function gather(lines: SortedLine[]): RecipeParts {
  const ofKind = (...kinds: SortedLine['kind'][]) => lines.filter(({ kind }) => kinds.includes(kind))
  const ingredients = joinIngredients(ofKind('ingredients', 'amount')).flatMap(readIngredients)
  const steps = ofKind('step', 'more')
  while (steps.length > 1 && saysGoodbye(steps.at(-1), ingredients)) steps.pop()
  return {
    introduction: ofKind('title', 'introduction'),
    headings: ofKind('heading'),
    ingredients,
    steps: joinSteps(steps),
  }
}

/** 「你试试，不会的话打电话问我」, "Enjoy, love you xx" */
function saysGoodbye(line: SortedLine | undefined, ingredients: RecipeIngredient[]): boolean {
  const { text = '', mark = '' } = line ?? {}
  const isPersonal =
    /[你妳您我]|大家|[喔哦哈]$|\b(?:you|me|i|love|xx?)\b|^(?:good|great|best|keeps|lasts|freezes) /iu.test(
      text,
    )
  // 「這樣可以吃三天」
  const isIdle = /\p{Script=Han}/u.test(text) && !tellsToCook(text) && !WAITS.test(text)
  return (
    (isPersonal || isIdle) &&
    !mark &&
    !beginsToCook(text) &&
    !ingredients.some(({ name }) => text.includes(name))
  )
}

const WAITS = /[静靜]置|冰(?!的)|冷|火|[锅鍋]|[时時]|分|夜|晚|\d/

/** A page's table may have 「红枣」 on one line and 「10 颗」 on the next. */
function joinIngredients(lines: SortedLine[]): string[] {
  const list: string[] = []
  for (const { kind, text } of lines) list.push(kind === 'amount' ? `${list.pop() ?? ''}：${text}` : text)
  return list
}

/** One text a step. What has neither numbers nor line breaks is cut at its sentences. */
function joinSteps(lines: SortedLine[]): string[] {
  const steps: string[] = []
  for (const { kind, text, mark, isTitle } of lines) {
    const step = isTitle && text ? headStep(text) : text
    steps.push(kind === 'more' ? continueStep(steps.pop() ?? '', step, mark !== '') : step)
  }
  const written = steps.flatMap(step => step.replace(/[；;]$/, '') || [])
  return written.length === 1 ? written.flatMap(cutIntoSentences) : written
}

const isChinese = (text: string) => /\p{Script=Han}/u.test(text)
const headStep = (title: string) => title.replace(/[:：]$/, '') + (isChinese(title) ? '：' : ':')

/** A title goes on with what it heads, a list with its next item, a sentence with its other half. */
function continueStep(step: string, more: string, isItem: boolean): string {
  const isDone = !step || /[:：]$/.test(step) || endsSentence(step)
  if (isChinese(step)) return step + (isItem && !isDone ? '；' : '') + more
  return `${step}${isItem && !isDone ? ';' : ''} ${more}`.trim()
}
