import type { CategoryGroups, MergedIngredient } from '../../domain/ingredientMerging'
import { formatLocalPlanDate } from '../../domain/planDates'
import type { MealPlans, MealSetting, Plan, PlanRecipeRef, Recipe } from '../../domain/records'
import { shortDate, weekdayName } from '../../frame/dateLabels'
import type { Translate } from '../../frame/texts'
import { getMealDisplayName } from '../../frame/texts/mealName'
import type { PlanWeek } from '../planWeeks'
import { getVisibleMealTypes } from '../visibleMeals'

/** What the address of a shared plan says of it. The screen behind it reads nothing else; lists travel as JSON. */
export type PlanShareRouteParams =
  | {
      mode: 'daily'
      date: string
      weekday: string
      meals: string
      ingredientLines: string
      recipeImages: string
      shoppingSourceIds: string
    }
  | {
      mode: 'weekly'
      dateRange: string
      weekTitle: string
      /** Seven, Monday first. */
      days: string
      recipeImages: string
      shoppingSourceIds: string
    }

/** One day. The weekday is the stored one: whoever shares translates it. */
export function buildPlanShareRouteParams({
  plan,
  visibleMealIds,
  getMealDisplayName,
  allRecipes,
  ingredientLines,
}: {
  plan: Plan
  visibleMealIds: string[]
  getMealDisplayName: (mealId: string) => string
  allRecipes: Recipe[]
  ingredientLines: string[]
}) {
  const meals = describeMeals(plan.mealPlans, visibleMealIds, getMealDisplayName, allRecipes)
  return {
    date: plan.date,
    weekday: plan.weekday,
    meals: JSON.stringify(meals),
    ingredientLines: JSON.stringify(ingredientLines),
    recipeImages: JSON.stringify(listImages(meals)),
    shoppingSourceIds: JSON.stringify([plan.id]),
  }
}

export function buildWeekShareRouteParams(
  week: PlanWeek,
  weekTitle: string,
  { recipes, mealSettings, t }: { recipes: Recipe[]; mealSettings: MealSetting[]; t: Translate },
): PlanShareRouteParams {
  const getMealName = (mealId: string) => getMealDisplayName(mealId, mealSettings, t)
  const days = week.dates.map(date => {
    const planned = week.plans.find(plan => plan.date === formatLocalPlanDate(date))?.mealPlans ?? {}
    const mealIds = getVisibleMealTypes(planned, mealSettings)
    return {
      date: shortDate(date),
      weekday: weekdayName(date, t),
      meals: describeMeals(planned, mealIds, getMealName, recipes),
    }
  })
  return {
    mode: 'weekly',
    dateRange: `${days[0]?.date}-${days[6]?.date}`,
    weekTitle,
    days: JSON.stringify(days),
    recipeImages: JSON.stringify(listImages(days.flatMap(day => day.meals))),
    shoppingSourceIds: JSON.stringify([week.key, ...week.plans.map(plan => plan.id)]),
  }
}

/** The merged ingredients as lines of text, in the order in which the recipes brought them. */
export function flattenMergedIngredientsToLines(
  merged: CategoryGroups<Pick<MergedIngredient, 'text'>>,
): string[] {
  return Object.values(merged).flatMap(group => group.map(({ text }) => text.trim()).filter(Boolean))
}

/** Meals that hold recipes. */
function describeMeals(
  mealPlans: MealPlans,
  mealIds: string[],
  getMealName: (mealId: string) => string,
  library: Recipe[],
) {
  return mealIds
    .map(mealId => ({
      mealId,
      mealName: getMealName(mealId),
      recipes: (mealPlans[mealId]?.recipes ?? []).map(planned =>
        describeRecipe(
          planned,
          library.find(({ id }) => id === planned.id),
        ),
      ),
    }))
    .filter(({ recipes }) => recipes.length > 0)
}

/** As the library has it, or as it was when it was planned. What it doesn't say stays out of the JSON. */
function describeRecipe(planned: PlanRecipeRef, stored: Recipe | undefined) {
  const { name, category } = stored ?? planned
  return {
    id: planned.id,
    name,
    category,
    image: stored?.image?.trim() || undefined,
    cookingTime: stored?.duration || undefined,
    difficulty: stored?.difficulty || undefined,
  }
}

function listImages(meals: ReturnType<typeof describeMeals>): string[] {
  const images = meals.flatMap(({ recipes }) => recipes.flatMap(({ image }) => image ?? []))
  return [...new Set(images)]
}
