import { formatRecipeIngredient } from '../../domain/ingredientLines'
import type { MealSetting, Recipe, RecipeIngredient } from '../../domain/records'

/** What the suggestion knows of a recipe. */
export type SuggestedRecipe = Pick<Recipe, 'id' | 'name' | 'category' | 'ingredients'>

/** The model is told of the newest recipes only, or a large library would outgrow its memory. */
const MAX_LISTED_RECIPES = 200
const MAX_SUMMARY_LENGTH = 48

// In Chinese for every language of the app: the library is Chinese as a rule, and the model answers in ids.
const INSTRUCTIONS = `你是膳食计划助手。你只能使用「菜谱列表」中给出的 id，不能编造 id。
请根据用户需求，从菜谱中为所列日期的每个餐次挑选合适的菜品（每餐 0～3 道即可）。

**禁忌与过敏（必须遵守）**：用户写明不吃、忌口、过敏或不要的食材，绝不能选择名称或食材中含有该食材的菜谱。例如用户写「不吃茄子」，就不能选择含有茄子、茄条、鱼香茄子等的任何菜品；没有合适的菜谱时，该餐填空数组 []，不要用违反禁忌的菜品凑数。

输出**仅一段 JSON**，不要 markdown、不要解释，格式严格如下：
{"plans":{"YYYY-MM-DD":{"餐次id":[菜谱id数字,...],...},...}}
你必须覆盖每一天的全部餐次 id（即「餐次列表」中的每个 id 都要出现），没有安排就填 []。
「餐次id」必须与下方「餐次列表」中的 id 完全一致，不要用餐次中文名替代 id。
若某日某餐不安排菜，使用空数组 []。
菜谱 id 必须全部来自菜谱列表。`

interface SuggestionRequest {
  dates: string[]
  meals: MealSetting[]
  recipes: SuggestedRecipe[]
  /** The ids of dishes that were planned or suggested before, the latest last. */
  seen?: number[]
  userPrompt: string
}

/** Everything that the model is told, as one message. */
export function buildSuggestionRequest(wanted: SuggestionRequest): string {
  const { dates, meals, recipes, seen = [], userPrompt } = wanted
  const emptyDay = Object.fromEntries(meals.map(({ id }) => [id, []]))
  const example = { plans: Object.fromEntries(dates.map(date => [date, emptyDay])) }
  const listed = newFirst(recipes.slice(0, MAX_LISTED_RECIPES), seen)
  return [
    INSTRUCTIONS,
    ['【日期列表】（须为每一天安排）', ...dates.map(date => `- ${date}`)].join('\n'),
    ['【餐次列表】', ...meals.map(({ id, name }) => `- ${id}（${name}）`)].join('\n'),
    `【输出示例（结构示例，id请按上方餐次列表替换）】\n${JSON.stringify(example)}`,
    ['【菜谱列表】', ...listed.map(describeRecipe)].join('\n'),
    `【用户需求】\n${userPrompt.trim() || '均衡搭配，口味多样'}`,
  ].join('\n\n')
}

/** What stands first is chosen first, and another week, or another try for the same one, should bring other dishes. */
function newFirst(recipes: SuggestedRecipe[], seen: number[]): SuggestedRecipe[] {
  const places = new Map(seen.map((id, place) => [id, place]))
  const lastSeen = ({ id }: SuggestedRecipe) => places.get(id) ?? -1
  return [...recipes].sort((one, other) => lastSeen(one) - lastSeen(other))
}

function describeRecipe({ id, name, category, ingredients }: SuggestedRecipe): string {
  const summary = summarizeIngredientsForPrompt(ingredients)
  return `- id:${id} ${name} [${category}]${summary && ` 食材:${summary}`}`
}

function summarizeIngredientsForPrompt(ingredients: RecipeIngredient[]): string {
  const summary = ingredients
    .map(formatRecipeIngredient)
    .filter(Boolean)
    .join('、')
    .replace(/\s+/g, ' ')
    .trim()
  return summary.length > MAX_SUMMARY_LENGTH ? `${summary.slice(0, MAX_SUMMARY_LENGTH)}…` : summary
}
