import { createDefaultMealPlans, freePlanId } from '../../domain/meals'
import { getPlanWeekday } from '../../domain/planDates'
import type { MealPlans, MealSetting, Plan, PlanMeal, Recipe } from '../../domain/records'
import type { AiPlanSuggestion } from './forbiddenDishes'

/** A suggestion that the user looks at. Nothing of it is stored yet. */
export interface AiPlanPreview {
  /** Those asked for, in their order. */
  dates: string[]
  aiByDate: AiPlanSuggestion
  /** The meals asked for, in the order of the day. */
  mealSettingIds: string[]
}

export interface AiPreviewDay {
  date: string
  meals: { id: string; recipes: Recipe[] }[]
}

/** The suggested dishes as the library knows them now: one deleted since then is gone from here too. */
export function listPreviewDays(preview: AiPlanPreview, recipes: Recipe[]): AiPreviewDay[] {
  const library = new Map(recipes.map(recipe => [recipe.id, recipe]))
  return preview.dates.map(date => ({
    date,
    meals: preview.mealSettingIds.map(id => ({
      id,
      recipes: (preview.aiByDate[date]?.[id] ?? []).flatMap(recipeId => library.get(recipeId) ?? []),
    })),
  }))
}

const hasDishes = (mealPlans: MealPlans) => Object.values(mealPlans).some(meal => meal.recipes.length > 0)

/** How many of the dates have dishes already, in whichever meal. */
export function countPlannedDates(dates: string[], plans: Plan[]): number {
  return plans.filter(({ date, mealPlans }) => dates.includes(date) && hasDishes(mealPlans)).length
}

/**
 * The day's plan with the suggested dishes in it. A meal for which nothing was suggested stays as it is, and with
 * `fillEmptyOnly` so does every meal that holds dishes. `mealSettings` are the meals of a new plan.
 */
export function mergeAiSuggestionForDate(
  date: string,
  existingPlan: Plan | null | undefined,
  daySuggestion: AiPlanSuggestion[string] | undefined,
  recipeInfoById: ReadonlyMap<number, Pick<Recipe, 'name' | 'category'>>,
  mealSettings: MealSetting[],
  fillEmptyOnly: boolean,
): Plan {
  function mergeMeal(mealId: string, planned: PlanMeal): PlanMeal {
    if (fillEmptyOnly && planned.recipes.length > 0) return planned
    const recipes = (daySuggestion?.[mealId] ?? []).flatMap(id => {
      const info = recipeInfoById.get(id)
      return info ? [{ id, name: info.name, category: info.category }] : []
    })
    return recipes.length > 0 ? { id: mealId, recipes } : planned
  }
  const planned = Object.entries(existingPlan?.mealPlans ?? createDefaultMealPlans(mealSettings))
  return {
    id: existingPlan?.id ?? date,
    date,
    weekday: getPlanWeekday(date) ?? '',
    mealPlans: Object.fromEntries(planned.map(([mealId, meal]) => [mealId, mergeMeal(mealId, meal)])),
  }
}

interface PreviewWriting {
  recipes: Recipe[]
  plans: Plan[]
  mealSettings: MealSetting[]
  /** The user agreed to lose what the suggested meals hold. */
  overwrite: boolean
  getPlanByDate: (date: string) => Promise<Plan | null>
  /** True when there was no plan at all before. */
  updatePlan: (plan: Plan) => Promise<boolean>
}

/** Puts the preview into the plans, day after day. True when that made the first plan ever. */
export async function writeAiPlanPreview(
  { dates, aiByDate, mealSettingIds }: AiPlanPreview,
  { recipes, plans, mealSettings, overwrite, getPlanByDate, updatePlan }: PreviewWriting,
): Promise<boolean> {
  const recipeInfoById = new Map(recipes.map(recipe => [recipe.id, recipe]))
  const meals = mealSettings.filter(({ id }) => mealSettingIds.includes(id))
  let isFirstPlan = false
  for (const date of dates) {
    const stored = await getPlanByDate(date)
    const plan = mergeAiSuggestionForDate(date, stored, aiByDate[date], recipeInfoById, meals, !overwrite)
    // A day for which nothing was found gets no empty plan.
    if (!stored && !hasDishes(plan.mealPlans)) continue
    if (await updatePlan(stored ? plan : { ...plan, id: freePlanId(date, plans) })) isFirstPlan = true
  }
  return isFirstPlan
}
