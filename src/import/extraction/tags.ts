import { isWater, normalizePantryIngredientName, storedName, withoutNotes } from '../../domain/foods'
import { inferRecipeIngredientCategory } from '../../domain/ingredientCategories'
import { parseIngredientTextLine } from '../../domain/ingredientLines'
import { NO_CATEGORY } from './categories'
import { normalizeComparableText } from './comparableText'
import { splitIngredientAndAmount } from './ingredientAmounts'
import { buildRecipeInferenceText, containsKeyword } from './recipeClues'

const MOST_TAGS = 5
const ENOUGH_TAGS = 4
const LONGEST_TAG = 10

/** What a tag tells of a recipe. The best tags tell of different things. */
const DIMENSIONS = ['ingredient', 'flavor', 'method', 'scene', 'category', 'general'] as const
type TagDimension = (typeof DIMENSIONS)[number]

/** Each tag with the words that speak for it, written without spaces. */
type TagRules = [tag: string, keywords: string][]

const FLAVOR_TAG_RULES: TagRules = [
  ['麻辣', '麻辣 麻婆 花椒 红油'],
  ['香辣', '香辣 辣子 剁椒 小米辣 辣椒 spicy chili chilli'],
  ['酸辣', '酸辣 泡椒 酸汤'],
  ['酸甜', '酸甜 糖醋 茄汁 sweetandsour'],
  ['咸甜', '咸甜 甜咸 甜口 偏甜'],
  ['蒜香', '蒜香 蒜末 蒜蓉 大蒜 garlic'],
  ['孜然', '孜然'],
  ['咖喱', '咖喱 咖哩 curry'],
  ['清淡', '清淡 低盐 清爽'],
  ['鲜香', '鲜香 鲜美 高汤 菌菇'],
]

const METHOD_TAG_RULES: TagRules = [
  ['快炒', '爆炒 快炒 大火快炒 stirfry stirfried'],
  ['红烧', '红烧 红焖 酱烧 紅燒'],
  ['清蒸', '清蒸 蒸 steam'],
  ['炖煮', '炖 煮 焖 煲 燉 燜 simmer stew'],
  ['凉拌', '凉拌 涼拌 salad'],
  ['煎制', '煎 煎至'],
  ['油炸', '油炸 酥炸 炸 deepfry'],
  ['烘焙', '烘焙 烤箱 烤制 bake oven'],
  ['空气炸锅', '空气炸锅 氣炸鍋 airfryer'],
  ['汤羹', '汤羹 汤 湯 soup'],
]

const SCENE_TAG_RULES: TagRules = [
  ['下饭菜', '下饭 拌饭 配饭'],
  ['家常菜', '家常'],
  ['快手菜', '快手 懒人 简单 易做 10分钟 15分钟 20分钟'],
  ['减脂餐', '减脂 控卡 轻食 低脂'],
  ['高蛋白', '高蛋白 健身 增肌'],
  ['早餐', '早餐 早饭'],
  ['夜宵', '夜宵 宵夜'],
  ['宴客菜', '宴客 聚会 待客 年夜饭'],
  ['一人食', '一人食 单人'],
]

const FALLBACK_TAGS = ['家常菜', '鲜香', '快手菜', '下饭菜', '经典']

export interface TaggedRecipe {
  name?: string
  category?: string
  /** As the model or the page gave them. */
  tags?: string[]
  ingredients?: string[]
  steps?: string[]
  description?: string
  duration?: string
  difficulty?: string
}

interface Candidate {
  label: string
  dimension: TagDimension
  score: number
}

/** Four or five tags: the given ones when there are enough, or else with what the recipe itself tells. */
export function normalizeRecipeTagsFromAI(recipe: TaggedRecipe): string[] {
  const given = new Map<string, string>()
  for (const tag of recipe.tags ?? []) {
    const [key, label] = readTag(tag)
    if (key && !given.has(key) && given.size < MOST_TAGS) given.set(key, label)
  }
  return given.size >= ENOUGH_TAGS ? [...given.values()] : chooseTags(collectCandidates(recipe))
}

/** A tag's comparable form and its label; the first is empty when it can't be used. */
function readTag(tag: string): [key: string, label: string] {
  const label = normalizeTagLabel(tag)
  return [label.length <= LONGEST_TAG ? normalizeComparableText(label) : '', label]
}

export function normalizeTagLabel(tag: string): string {
  return tag
    .replace(/^#+/, '')
    .replace(/[，,。.!！?？;；、]/g, '')
    .trim()
}

function collectCandidates(recipe: TaggedRecipe): Map<string, Candidate> {
  const { category = '', tags = [], ingredients = [], duration, difficulty = '' } = recipe
  const candidates = new Map<string, Candidate>()
  const add = (tag: string, dimension: TagDimension, score: number) => {
    const [key, label] = readTag(tag)
    if (key && score > (candidates.get(key)?.score ?? 0)) candidates.set(key, { label, dimension, score })
  }
  const addAll = (labels: string[], dimension: TagDimension, score: number) => {
    for (const [index, label] of labels.entries()) add(label, dimension, score - index)
  }

  for (const [index, tag] of tags.entries()) add(tag, detectTagDimension(tag), 110 - index)
  addAll(mainIngredients(ingredients), 'ingredient', 95)
  const text = buildRecipeInferenceText({ ...recipe, rawCategory: category })
  addAll(detectTagsByRules(text, FLAVOR_TAG_RULES), 'flavor', 90)
  addAll(detectTagsByRules(text, METHOD_TAG_RULES), 'method', 85)
  addAll(detectTagsByRules(text, SCENE_TAG_RULES), 'scene', 80)
  if (!NO_CATEGORY.includes(category.trim())) add(category, 'category', 76)
  if (isQuickDuration(duration)) add('快手菜', 'scene', 79)
  if (/简单|easy/i.test(difficulty)) add('新手友好', 'scene', 78)
  return candidates
}

function chooseTags(candidates: Map<string, Candidate>): string[] {
  const left = [...candidates.values()].sort((a, b) => b.score - a.score || a.label.length - b.label.length)
  const chosen: string[] = []
  const choose = (dimension: TagDimension): boolean => {
    const index = left.findIndex(candidate => candidate.dimension === dimension)
    if (index >= 0) chosen.push(...left.splice(index, 1).map(({ label }) => label))
    return index >= 0
  }
  // What it is made of, how it tastes and how it is made come first.
  choose('ingredient')
  choose('flavor')
  choose('method') || choose('scene') || choose('category')
  // Then each dimension in turn gives one.
  for (let next = 0, misses = 0; chosen.length < MOST_TAGS && misses < DIMENSIONS.length; next++) {
    misses = choose(DIMENSIONS[next % DIMENSIONS.length] ?? 'general') ? 0 : misses + 1
  }
  for (const tag of FALLBACK_TAGS) {
    if (chosen.length >= ENOUGH_TAGS) break
    if (!chosen.some(label => normalizeComparableText(label) === tag)) chosen.push(tag)
  }
  return chosen
}

/** The tags whose words are in the text, in the order of the rules. */
export function detectTagsByRules(text: string, rules: TagRules): string[] {
  const key = normalizeComparableText(text)
  return rules.flatMap(([tag, keywords]) =>
    keywords.split(' ').some(keyword => containsKeyword(key, keyword)) ? tag : [],
  )
}

export function detectTagDimension(tag: string): TagDimension {
  const label = normalizeTagLabel(tag)
  if (detectTagsByRules(label, FLAVOR_TAG_RULES).length > 0) return 'flavor'
  if (detectTagsByRules(label, METHOD_TAG_RULES).length > 0) return 'method'
  return detectTagsByRules(label, SCENE_TAG_RULES).length > 0 ? 'scene' : 'general'
}

/** The first three that are more than seasoning. */
function mainIngredients(lines: string[]): string[] {
  const names = new Map<string, string>()
  for (const line of lines) {
    const name = extractIngredientName(line)
    const key = isLikelySeasoning(name) ? '' : normalizeComparableText(name)
    if (key && !names.has(key)) names.set(key, name)
    if (names.size === 3) break
  }
  return [...names.values()]
}

/** The bare name of an ingredient: 鸡蛋 of 「鸡蛋2个 去壳」. */
export function extractIngredientName(line: string): string {
  // Words stand side by side in other languages: olive oil.
  if (!/\p{Script=Han}/u.test(line)) return withoutNotes(parseIngredientTextLine(line).name)
  const [word = ''] = line.trim().split(' ')
  return normalizePantryIngredientName(withoutNotes(splitIngredientAndAmount(word).name))
}

export const isLikelySeasoning = (name: string): boolean =>
  !name.trim() ||
  isWater(name) ||
  inferRecipeIngredientCategory({ name }) === '调料' ||
  /^[\u4E00-\u9FA5]{1,4}[酱油醋汁粉]$/.test(storedName(name))

export function isQuickDuration(duration = ''): boolean {
  const minutes = /小时/.test(duration) ? 0 : Number(/(\d+)\s*分钟/.exec(duration)?.[1] ?? 0)
  return minutes > 0 && minutes <= 20
}
