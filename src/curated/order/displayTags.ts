import { parseRecipeDurationMinutes } from '../../domain/recipeSearch'

interface TaggedRecipe {
  name: string
  ingredients: string[]
  steps: { description: string }[]
  duration?: string
  difficulty?: string
}

const BABY_FOOD = '宝宝辅食'
/** They say nothing that tells one dish from another. */
const GENERIC = new Set(['减脂', '一人食', '家常', '日常', '温热', '暖食', '蒸菜', BABY_FOOD])
const NUTRIENTS = new Set(['蛋白质', '维生素', '膳食纤维', '铁', '钙', '锌', 'DHA'])
const SEASONS = new Set(['春季', '夏季', '秋季', '冬季'])
const BAKED = ['挞', '糕', '饼', '卷', '球', '布丁', '蛋挞', '零食']
const BABY_AGE = /^(?:\d+\s*(?:[-~～]\s*\d+\s*)?个月|\d+\s*[-~～]\s*\d+\s*岁)$/
const AGE = /^(?:\d+\s*[-~个～].*岁|\d+\s*个月)$/

/** "6 - 8 个月" as it is shown: "6~8个月". */
export const normalizeBabyFoodAgeTag = (tag: string): string => tag.replace(/\s/g, '').replace(/[-～]/g, '~')

/** Whether the tags are those that a baby's recipe is shown with: its age, then what it is rich in. */
export const beginWithAge = ([first]: string[]): boolean => first !== undefined && BABY_AGE.test(first)

/** Of a recipe's tags and of what its text tells, the few that say most. */
export function buildDetailedCuratedTags(tags: string[], recipe: TaggedRecipe): string[] {
  const age = tags.includes(BABY_FOOD) && tags.find(tag => BABY_AGE.test(tag))
  if (age) return [normalizeBabyFoodAgeTag(age), ...tags.filter(tag => NUTRIENTS.has(tag))]
  const season = tags.find(tag => SEASONS.has(tag))
  if (season) return [season, ...tags.filter(tag => tag !== season).slice(0, 2)]

  const scores = new Map<string, number>()
  const add = (tag: string, score: number) => scores.set(tag, Math.max(score, scores.get(tag) ?? 0))
  for (const [place, tag] of tags.filter(tag => !GENERIC.has(tag)).entries()) {
    const score = scoreOwnTag(tag, place, recipe)
    if (score !== undefined) add(tag, score)
  }
  for (const [tag, score] of tagsOfText(recipe)) if (score) add(tag, score)
  const best = [...scores].sort(([, a], [, b]) => b - a)
  return best.slice(0, 2).map(([tag]) => tag)
}

function scoreOwnTag(tag: string, place: number, { name, ingredients }: TaggedRecipe): number | undefined {
  if (tag === '汤羹' && !containsAny(name, ['汤', '羹'])) return undefined
  if (name.includes(tag)) return 110
  if (ingredients.join(' ').includes(tag)) return 100
  if (AGE.test(tag)) return 88
  if (tag === '点心' && containsAny(name, BAKED)) return 92
  return NUTRIENTS.has(tag) ? 55 : 35 - place
}

/** Each with its score, or with nothing when the recipe doesn't deserve it. */
function tagsOfText(recipe: TaggedRecipe): [tag: string, score: number | false][] {
  const { name, ingredients, steps, difficulty = '' } = recipe
  const minutes = parseRecipeDurationMinutes(recipe.duration)
  const text = [name, ...steps.map(({ description }) => description)].join(' ')
  /** What the dish is named for counts more than what a step mentions. */
  const method = (named: string[], mentioned: string[]) =>
    containsAny(name, named) ? 105 : containsAny(text, mentioned) && 82
  const isGentle =
    containsAny(text, ['蒸', '烤', '炖', '焖', '煲', '煮', '凉拌']) && !containsAny(text, ['炒', '煎', '炸'])
  return [
    ['凉拌', method(['凉拌', '沙拉'], ['凉拌', '拌匀', '沙拉'])],
    ['蒸制', method(['蒸'], ['蒸锅', '蒸箱', '蒸熟'])],
    ['烤箱', method(['烤', '空气炸'], ['烤箱', '空气炸'])],
    ['快炒', name.includes('炒') && 96],
    ['一锅煮', containsAny(name, ['炖', '焖', '煲', '汤', '羹', '粥']) && 96],
    ['快手', minutes !== null && minutes <= 15 && 86],
    ['少步骤', steps.length <= 3 && 76],
    ['少食材', ingredients.length <= 5 && 66],
    ['新手友好', containsAny(difficulty, ['简单', '容易', '新手']) && 64],
    ['少油烟', isGentle && 60],
  ]
}

const containsAny = (text: string, words: string[]): boolean => words.some(word => text.includes(word))
