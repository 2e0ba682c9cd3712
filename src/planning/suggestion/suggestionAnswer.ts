import { extractBalancedJson, isRecord } from '../../domain/json'
import type { MealSetting } from '../../domain/records'
import type { AiPlanSuggestion } from './forbiddenDishes'

/** The first whole JSON object of an answer, which may be wrapped in a code fence or explanations. */
export function extractJsonObject(answer: string): string | null {
  const start = answer.indexOf('{')
  return start < 0 ? null : extractBalancedJson(answer.slice(start))
}

/**
 * What the model suggests, for every meal of every day it names. Recipes and meals that don't exist are left out;
 * fails when the answer is no plan at all.
 */
export function readSuggestion(
  answer: string,
  meals: MealSetting[],
  knownIds: ReadonlySet<number>,
): AiPlanSuggestion {
  const json = extractJsonObject(answer)
  if (!json) throw new Error('AI 未返回有效餐单')
  const { plans } = JSON.parse(json) as { plans?: unknown }
  if (!isRecord(plans)) throw new Error('AI 返回的餐单结构无效')

  function readDay(day: Record<string, unknown>): Record<string, number[]> {
    const suggested = new Map(meals.map(({ id }): [string, number[]] => [id, []]))
    for (const [key, ids] of Object.entries(day)) {
      const mealId = resolveMealIdFromAiKey(key, meals)
      if (!mealId || !Array.isArray(ids)) continue
      // A dish that is named twice is cooked once.
      suggested.set(
        mealId,
        [...new Set(ids.map(readRecipeId))].filter(id => knownIds.has(id)),
      )
    }
    return Object.fromEntries(suggested)
  }

  return Object.fromEntries(
    Object.entries(plans).flatMap(([date, day]) => (isRecord(day) ? [[date, readDay(day)]] : [])),
  )
}

const readRecipeId = (id: unknown) => (typeof id === 'number' ? id : Number.parseInt(String(id), 10))

/** Models like to name a meal "Breakfast", "早餐" or "breakfast（早餐）" in place of its id. */
function resolveMealIdFromAiKey(key: string, meals: MealSetting[]): string | undefined {
  const wanted = normalizeMealKey(key)
  if (!wanted) return
  const meal =
    meals.find(({ id }) => normalizeMealKey(id) === wanted) ??
    meals.find(({ name }) => normalizeMealKey(name) === wanted)
  return meal?.id
}

/** No meal has a longer name, and reading one would take long. */
const LONGEST_KEY = 200

const normalizeMealKey = (key: string) =>
  key
    .slice(0, LONGEST_KEY)
    .toLowerCase()
    .replace(/\s/g, '')
    .replace(/[（(].*?[）)]/g, '')
