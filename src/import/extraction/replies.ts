import { Failure } from '../../domain/failure'
import { extractBalancedJson, isRecord, trimmed } from '../../domain/json'
import { caloriesForImport } from '../../domain/nutrition'
import { normalizeCategoryFromAI } from './categories'
import { isPlaceholderRecipeName } from './dishNames'
import type { ExtractedRecipe } from './extractedRecipe'
import { normalizeIngredientAmount } from './ingredientAmounts'
import { normalizeRecipeTagsFromAI } from './tags'
import { LONGEST_LINE, LONGEST_TEXT, MOST_LINES, MOST_RECIPES } from './textLimits'

const UNNAMED = '未命名食谱'

/** The model has read everything, and there was no recipe in it. */
export class NoRecipeError extends Failure {
  constructor() {
    super('importFailures.noRecipe', 'AI 返回内容中未识别到有效食谱，请重试')
  }
}

/** The recipes of a model's reply, at least one; whoever asked for them sees the message when there is none. */
export function parseRecipesFromAIResponse(
  reply: string,
  categories: string[],
  includeCalories = false,
): ExtractedRecipe[] {
  const answer = parseReply(reply)
  if (!answer) throw new Failure('importFailures.noRecipe', 'AI 返回内容解析失败')
  const recipes = listRecipes(answer)
    .filter(isRecord)
    .slice(0, MOST_RECIPES)
    .map(item => toExtractedRecipe(item, categories, includeCalories))
    .filter(({ name }) => name !== UNNAMED && !isPlaceholderRecipeName(name))
  if (recipes.length === 0) throw new NoRecipeError()
  return recipes
}

function parseReply(reply: string): unknown {
  const text = reply
    .trim()
    .replace(/^```(?:json)?\s*/i, '')
    .replace(/```$/, '')
    .trim()
  try {
    return JSON.parse(text)
  } catch {
    const fragment = extractBalancedJson(text)
    if (fragment === null)
      throw new Failure('importFailures.noRecipe', 'AI 返回内容中未找到有效 JSON，请重试')
    try {
      return JSON.parse(fragment)
    } catch (error) {
      const reason = error instanceof Error ? error.message : error
      throw new Failure('importFailures.noRecipe', `无法解析 AI 返回的 JSON：${reason}`)
    }
  }
}

function listRecipes(answer: unknown): unknown[] {
  if (Array.isArray(answer)) return answer
  return isRecord(answer) && Array.isArray(answer.recipes) ? answer.recipes : [answer]
}

export function toExtractedRecipe(
  item: Record<string, unknown>,
  categories: string[],
  includeCalories: boolean,
): ExtractedRecipe {
  const name = readText(item.name) || UNNAMED
  const rawCategory = readText(item.category)
  const rawTags = readLines(item.tags)
  const ingredients = readLines(item.ingredients).map(normalizeIngredientAmount)
  const steps = readLines(item.steps, LONGEST_TEXT).filter(step => !isStepPlaceholder(step))
  const description = readText(item.description, LONGEST_TEXT) || undefined
  const difficulty = readText(item.difficulty) || undefined
  const duration = readText(item.duration) || undefined
  const clues = { name, description, rawCategory, tags: rawTags, ingredients, steps }
  const category = normalizeCategoryFromAI(rawCategory, categories, clues)
  return {
    name,
    category,
    tags: normalizeRecipeTagsFromAI({ ...clues, category, difficulty, duration }),
    ingredients,
    steps,
    description,
    difficulty,
    duration,
    servings: normalizeExtractedServings(item.servings) ?? 1,
    sourceImageIndex: normalizeImageIndex(item.image_index ?? item.imageIndex),
    ...caloriesForImport(item, includeCalories),
  }
}

function readText(value: unknown, longest = LONGEST_LINE): string {
  return typeof value === 'string' || typeof value === 'number' ? String(value).slice(0, longest).trim() : ''
}

/** Some models answer with objects where lines were asked for: `{"name": "盐", "amount": "2克"}`. */
function readLines(list: unknown, longest?: number): string[] {
  if (!Array.isArray(list)) return []
  return list.slice(0, MOST_LINES).flatMap(item => {
    const parts = isRecord(item) ? [item.name, item.amount || item.description] : [item]
    const line = parts.map(part => readText(part, longest)).filter(Boolean)
    return line.join(' ') || []
  })
}

const PICTURE_NUMBER = '(?:图片|图)[\\d一二三四五六七八九十]+(?:\\uFE0F?\\u20E3)?'
const STEP_PLACEHOLDER = new RegExp(
  [
    `(?:做法)?步骤(?:在|见|看|参考)?[(（]?${PICTURE_NUMBER}[)）]?[.。]?`,
    // A heading such as 制作酱汁, but not one that goes on to say how.
    '准备食材|开始制作|完成装盘|完成后装盘|装盘|装盘即可|出锅|出锅即可|将.+准备好|制作[^：:，,。；;]+',
  ]
    .map(wording => `^(?:${wording})$`)
    .join('|'),
)

/** A step that tells a cook nothing, or only where in the pictures to look. */
export function isStepPlaceholder(step: string): boolean {
  return STEP_PLACEHOLDER.test(step.replace(/\s/g, ''))
}

/** The servings that the source states: 2, "2人份". A range, a guess or a crowd is none. */
export function normalizeExtractedServings(value: unknown): number | undefined {
  const [, stated] = /^(\d+(?:\.\d+)?)\s*(?:人份|份|人|servings?|portions?)?$/i.exec(trimmed(value)) ?? []
  const servings = stated ? Number(stated) : value
  return typeof servings === 'number' && servings > 0 && servings <= 99 ? servings : undefined
}

export function normalizeImageIndex(value: unknown): number | undefined {
  const index = typeof value === 'string' ? Number.parseInt(value, 10) : value
  return typeof index === 'number' && Number.isFinite(index) && index >= 1 ? Math.trunc(index) : undefined
}
