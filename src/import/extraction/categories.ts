import { DEFAULT_RECIPE_CATEGORIES } from '../../data/schema'
import { distinctTexts } from '../../domain/distinctTexts'
import { normalizeComparableText } from './comparableText'
import { buildRecipeInferenceText, type RecipeClues } from './recipeClues'

const OTHER = '其他'
const NONE = '未分类'

/** Words for "none of these", which say nothing about a recipe. */
export const NO_CATEGORY = [OTHER, NONE, '未知', '其它']

const CATEGORY_KEYWORD_HINTS: Record<string, string> = {
  家常菜: '家常 下饭 日常 经典',
  快手菜: '快手 懒人 简单 速成 10分钟 15分钟',
  下饭菜: '下饭 拌饭 配饭',
  素菜: '素食 蔬菜 青菜 菌菇 豆腐',
  汤类: '汤 炖 煲 汤羹',
  主食: '面 米饭 炒饭 盖饭 粉 米线 饺子 包子 馒头',
  粥类: '粥 燕麦粥 小米粥 八宝粥',
  甜品: '甜品 甜点 糖水 蛋糕 布丁 慕斯 奶冻 烘焙',
  川菜: '川菜 麻辣 水煮 麻婆 宫保 鱼香 回锅 豆瓣酱 花椒',
  粤菜: '粤菜 广式 白切 煲仔 叉烧 烧腊 早茶',
  湘菜: '湘菜 剁椒 小炒 香辣 腊味',
}

/** The categories that a recipe may be sorted into: the user's own, or the first ones of a new library. */
export function resolveRecipeCategoriesForAI(categories: string[] = []): string[] {
  const own = distinctTexts(categories)
  return own.length > 0 ? own : [...DEFAULT_RECIPE_CATEGORIES]
}

/** Finds the user's category for a recipe: by its name, else by what the recipe says, else any, but always the same. */
export function normalizeCategoryFromAI(
  rawCategory: string | undefined,
  categories: string[],
  clues: RecipeClues = {},
): string {
  const raw = rawCategory?.trim() ?? ''
  if (categories.length === 0) return raw || NONE
  const named = findNamedCategory(raw, categories) ?? inferCategoryFromRecipe(clues, categories, raw)
  if (named) return named
  if (NO_CATEGORY.includes(raw) && categories.includes(OTHER)) return OTHER
  return pickBalancedFallbackCategory(categories, { ...clues, rawCategory: clues.rawCategory || raw })
}

function findNamedCategory(raw: string, categories: string[]): string | undefined {
  const wanted = normalizeComparableText(raw)
  if (!wanted) return undefined
  const keys = categories.map(normalizeComparableText)
  const same = keys.indexOf(wanted)
  const alike = keys.findIndex(key => key && (key.includes(wanted) || wanted.includes(key)))
  return categories[same >= 0 ? same : alike]
}

/** The category that the recipe's own words speak for most; the earlier one wins a tie. */
export function inferCategoryFromRecipe(
  clues: RecipeClues,
  categories: string[],
  rawCategory: string,
): string | undefined {
  const words =
    normalizeComparableText(rawCategory) + normalizeComparableText(buildRecipeInferenceText(clues))
  let best: string | undefined
  let highest = 0
  for (const category of distinctTexts(categories)) {
    const score = scoreCategory(category, words)
    if (score <= highest) continue
    best = category
    highest = score
  }
  return best
}

function scoreCategory(category: string, words: string): number {
  const key = normalizeComparableText(category)
  if (!key) return 0
  let score = words.includes(key) ? 80 : 0
  for (const hint of collectCategoryHints(category).map(normalizeComparableText)) {
    if (hint && words.includes(hint)) score += Math.min(Math.max(hint.length * 2, 8), 24)
  }
  return category === OTHER ? score - 4 : score
}

/** The words that speak for a category: 川菜 and 川, 麻辣, 麻婆, … */
export function collectCategoryHints(category: string): string[] {
  const name = category.trim()
  return distinctTexts([
    name,
    ...(CATEGORY_KEYWORD_HINTS[name]?.split(' ') ?? []),
    /[菜类]$/.test(name) ? name.slice(0, -1) : '',
    name.endsWith('料理') ? name.slice(0, -2) : '',
  ])
}

/** Spreads recipes that nothing is known of over the categories. */
export function pickBalancedFallbackCategory(categories: string[], clues: RecipeClues): string {
  const all = distinctTexts(categories)
  const real = all.filter(category => category !== OTHER)
  const choices = real.length > 0 ? real : all
  const content = buildRecipeInferenceText(clues) || 'default-recipe-category'
  return choices[stableHash(content) % choices.length] ?? NONE
}

/** djb2 over the text's UTF-16 units, as an unsigned number of 32 bits. */
export function stableHash(text: string): number {
  let hash = 5381
  for (let index = 0; index < text.length; index++) hash = (hash * 33 + text.charCodeAt(index)) >>> 0
  return hash
}
