import { findFood, isWater, withoutNotes } from '../domain/foods'
import { parseForbiddenIngredientHints, recipeViolatesForbiddenHints } from '../domain/forbiddenIngredients'
import { inferIngredientCategory } from '../domain/ingredientCategories'
import { parseIngredientTextLine } from '../domain/ingredientLines'
import type { MealConstraints, MealDish, PantryAiPair, PantryMatch } from '../domain/pantryMealRecords'
import type { Recipe } from '../domain/records'

// A whole meal is checked by words of its own, apart from foods.ts: what a confirmed meal rests on must not change when
// a food gets another name there.

export type MealRecipeProblem =
  'incomplete' | 'uncertain' | 'forbidden' | 'step-ingredients' | 'no-main' | 'missing'

export interface MealRecipeAnalysis {
  valid: boolean
  /** Empty for a valid recipe. */
  reason: MealRecipeProblem | ''
  used: string[]
  missing: string[]
}

const MEAL_INGREDIENT_ALIASES = new Map([
  ['西红柿', '番茄'],
  ['马铃薯', '土豆'],
  ['洋芋', '土豆'],
  ['食盐', '盐'],
  ['油', '食用油'],
  ['鸡胸', '鸡胸肉'],
  ['芫荽', '香菜'],
  ['大蒜', '蒜'],
  ['生姜', '姜'],
  ['圆葱', '洋葱'],
  ['瘦猪肉', '猪瘦肉'],
  ['猪肉（瘦）', '猪瘦肉'],
  ['猪肉(瘦)', '猪瘦肉'],
  ['包菜', '卷心菜'],
  ['洋白菜', '卷心菜'],
  ['红薯', '地瓜'],
  ['番薯', '地瓜'],
  ['鳄梨', '牛油果'],
])

const BASIC_SEASONINGS = ['食用油', '盐']
const SEASONING_CATEGORY = '调料'

const GENERIC_INGREDIENT_PATTERN =
  /^(蔬菜|肉类|肉|配料|调料|调味料|调味品|食材|其他|适量|少许)$|等食材|自己喜欢|按喜好|任选/
const MEATBALL_NAME_PATTERN = /^[牛猪羊鸡鸭]?肉丸$/

/** Words by which a step gives an ingredient away. */
const STEP_INGREDIENT_WORDS =
  '鸡胸肉 鸡胸 鸡腿肉 鸡腿 鸡翅 鸡肉 猪肉 牛肉 羊肉 西兰花 蔬菜 调味料 老抽 生抽 酱油 食用油 植物油 香油 橄榄油 花生油 黄油 油 盐 糖 白糖 冰糖 鸡精 味精 蚝油 料酒 醋 葱 姜 蒜 番茄 西红柿 鸡蛋 鸭蛋 土豆 马铃薯 茄子 西葫芦 黄瓜 胡萝卜 萝卜 白菜 青菜 菠菜 青椒 红椒 辣椒 香菜 芹菜 洋葱 蘑菇 香菇 口蘑 虾仁 虾 鱼 豆腐 豆芽 面粉 淀粉 牛奶 奶酪 米饭 大米 面条 火腿 培根 肉末'.split(
    ' ',
  )
const VAGUE_STEP_PHRASES = /调味料|适量配料|其他食材|喜欢的食材/
const ADDED_PHRASE = /(?:加入|放入|倒入|撒入|撒上|添加|拌入|淋入|淋上)([^，,。；;]+)/g
const STEP_FILLER_WORDS =
  /炒熟|煮熟|蒸熟|切好|切碎|切成|焯好|洗净|备好|搅拌|翻炒|拌匀|炒匀|均匀|调味|适量|少许|继续|一起|煮沸|收汁|煮开|炖煮|打散|混合|的|和|及|与|再|后|至|中|锅/g

export const MAX_PEOPLE = 10
const MAX_DISHES = 4
const MAX_SUPPLEMENTS = 2

/** The one name under which a meal compares ingredients, read from a name or a line. */
export function mealIngredientKey(text: string): string {
  const { name } = parseIngredientTextLine(text)
  const withoutSuffix = name.replace(/子$/, '')
  if (MEATBALL_NAME_PATTERN.test(withoutSuffix)) return withoutSuffix
  return MEAL_INGREDIENT_ALIASES.get(name) ?? name
}

export function uniqueMealIngredients(names: string[]): string[] {
  return [...new Set(names.map(mealIngredientKey))].filter(Boolean)
}

export function isBasicMealSeasoning(name: string): boolean {
  return BASIC_SEASONINGS.includes(mealIngredientKey(name))
}

function isVague(name: string): boolean {
  return GENERIC_INGREDIENT_PATTERN.test(name)
}

function isSeasoning(name: string): boolean {
  return inferIngredientCategory(name) === SEASONING_CATEGORY
}

/**
 * Which names of a recipe the pantry serves, under the very same name or through a pair. Each food at home serves
 * once. Nothing when only seasonings match. To go through a whole library, hand the trimmed names over as a set.
 */
export function matchSelectedPantryNames(
  recipe: Pick<Recipe, 'ingredients'>,
  pantryNames: string[] | ReadonlySet<string>,
  pairs: PantryAiPair[] = [],
): PantryMatch | undefined {
  const recipeNames = new Set(recipe.ingredients.map(({ name }) => parseIngredientTextLine(name).name))
  // 生抽（腌料） and 生抽（酱汁） come from one bottle.
  const plain = [...recipeNames].map(withoutNotes)
  const required = [...recipeNames].filter(
    (name, place) => name && !isWater(name) && plain.indexOf(withoutNotes(name)) === place,
  )
  const atHome = Array.isArray(pantryNames) ? new Set(pantryNames.map(name => name.trim())) : pantryNames

  const used = required.filter(name => !isVague(name) && atHome.has(name))
  const taken = new Set(used)
  const related: PantryAiPair[] = []
  const missing: string[] = []
  for (const name of required.filter(name => !taken.has(name))) {
    const canServe = ({ owned }: PantryAiPair) => atHome.has(owned) && !taken.has(owned) && !isVague(owned)
    const pair = isVague(name) ? undefined : pairs.find(pair => pair.required === name && canServe(pair))
    if (pair) {
      taken.add(pair.owned)
      related.push(pair)
    } else {
      missing.push(name)
    }
  }
  const serving = [...used, ...related.map(({ owned }) => owned)]
  return serving.every(isSeasoning) ? undefined : { used, related, missing }
}

/** The match rests on more than seasonings and herbs. */
export function hasMainIngredientMatch({ used, related }: PantryMatch): boolean {
  const served = [...used, ...related.map(({ required }) => required)]
  return served.some(name => !isSeasoning(name) && findFood(name)?.offeredUnder !== SEASONING_CATEGORY)
}

export function makeLocalDish(recipe: Recipe): MealDish {
  return { key: `recipe:${recipe.id}`, recipeId: recipe.id, recipe }
}

export function isWholeNumberUpTo(count: number, max: number): boolean {
  return Number.isInteger(count) && count >= 1 && count <= max
}

function forbiddenHintsOf({ tastes }: MealConstraints): string[] {
  return parseForbiddenIngredientHints(tastes.join('，'))
}

/** Refuses what no meal can be made of, with a text for the user. */
export function assertMealInputs(constraints: MealConstraints): void {
  const { selected, peopleCount, dishCount } = constraints
  if (!isWholeNumberUpTo(peopleCount, MAX_PEOPLE) || !isWholeNumberUpTo(dishCount, MAX_DISHES)) {
    throw new Error('人数或菜数超出范围')
  }
  if (!selected.some(name => !isBasicMealSeasoning(name) && !isWater(name))) {
    throw new Error('请至少选择一种非油盐食材')
  }
  const ingredients = selected.map(name => ({ name }))
  if (recipeViolatesForbiddenHints({ name: '', ingredients }, forbiddenHintsOf(constraints))) {
    throw new Error('已选食材与忌口冲突，请调整')
  }
}

/**
 * What is wrong with the steps of a recipe: they name an ingredient that isn't listed, or add something that
 * can't be told. The last finding counts.
 */
function findStepProblem(steps: Recipe['steps'], keys: string[]): MealRecipeProblem | '' {
  const meatballs = keys.filter(key => MEATBALL_NAME_PATTERN.test(key)).map(key => `${key}子`)
  const words = [...new Set([...STEP_INGREDIENT_WORDS, ...keys, ...meatballs])].sort(
    (a, b) => b.length - a.length,
  )
  let problem: MealRecipeProblem | '' = ''
  for (const { description } of steps) {
    let rest = description
    for (const word of words) {
      if (!rest.includes(word)) continue
      if (!keys.includes(mealIngredientKey(word))) problem = 'step-ingredients'
      rest = rest.replaceAll(word, ' ')
    }
    if (VAGUE_STEP_PHRASES.test(rest)) problem = 'uncertain'
    for (const [, added = ''] of rest.matchAll(ADDED_PHRASE)) {
      if (/\p{L}/u.test(added.replace(STEP_FILLER_WORDS, ''))) problem = 'uncertain'
    }
  }
  return problem
}

/** Whether a recipe can be a dish of this meal, and what it uses and lacks. */
export function analyzeMealRecipe(
  recipe: Pick<Recipe, 'name' | 'ingredients' | 'steps'>,
  constraints: MealConstraints,
): MealRecipeAnalysis {
  const { name, ingredients, steps } = recipe
  const keys = uniqueMealIngredients(ingredients.map(ingredient => ingredient.name)).filter(
    key => !isWater(key),
  )
  const selected = new Set(uniqueMealIngredients(constraints.selected))
  const used = keys.filter(key => selected.has(key))
  const missing = keys.filter(key => !selected.has(key))

  const isIncomplete =
    !name.trim() ||
    !keys.length ||
    !steps.length ||
    steps.some(step => !step.description.trim()) ||
    ingredients.some(ingredient => !ingredient.name.trim())

  const findProblem = (): MealRecipeProblem | '' => {
    if (isIncomplete) return 'incomplete'
    if (keys.some(isVague)) return 'uncertain'
    if (recipeViolatesForbiddenHints(recipe, forbiddenHintsOf(constraints))) return 'forbidden'
    const stepProblem = findStepProblem(steps, keys)
    if (stepProblem) return stepProblem
    if (used.every(isBasicMealSeasoning)) return 'no-main'
    return missing.length > allowedGaps(constraints) ? 'missing' : ''
  }
  const reason = findProblem()
  return { valid: !reason, reason, used, missing }
}

function allowedGaps({ allowSupplement }: MealConstraints): number {
  return allowSupplement ? MAX_SUPPLEMENTS : 0
}

function isSameDish(a: MealDish, b: MealDish): boolean {
  return (
    a.key === b.key ||
    (a.recipeId !== undefined && a.recipeId === b.recipeId) ||
    (a.draftId !== undefined && a.draftId === b.draftId) ||
    a.recipe.name.trim() === b.recipe.name.trim()
  )
}

/** The current dishes and as many candidates as the meal has room and ingredients for. */
export function mergeMealDishes(
  current: MealDish[],
  candidates: MealDish[],
  constraints: MealConstraints,
): MealDish[] {
  const dishes = [...current]
  let gaps = new Set(current.flatMap(({ recipe }) => analyzeMealRecipe(recipe, constraints).missing))
  for (const candidate of candidates) {
    if (dishes.length >= constraints.dishCount) break
    if (dishes.some(dish => isSameDish(dish, candidate))) continue
    const { valid, missing } = analyzeMealRecipe(candidate.recipe, constraints)
    const gapsWithCandidate = new Set([...gaps, ...missing])
    if (!valid || gapsWithCandidate.size > allowedGaps(constraints)) continue
    dishes.push(candidate)
    gaps = gapsWithCandidate
  }
  return dishes
}

/** What the user still has to buy for the meal. Refuses dishes that make no such meal, with a text for the user. */
export function validateMeal(dishes: MealDish[], constraints: MealConstraints): string[] {
  assertMealInputs(constraints)
  const isWholeMeal =
    dishes.length === constraints.dishCount &&
    mergeMealDishes([], dishes, constraints).length === dishes.length
  if (!isWholeMeal) throw new Error('菜单不完整或用料已变化，请重新搭配')
  return uniqueMealIngredients(dishes.flatMap(({ recipe }) => analyzeMealRecipe(recipe, constraints).missing))
}
