import { isRecord, listOf, parseJson, parseList, trimmed } from '../../domain/json'

/** A plan as the address of a share screen tells it: its cards and posters read nothing else. */
export interface PlanSharePayload {
  date: string
  weekday: string
  meals: PlanShareMeal[]
  ingredientLines: string[]
  recipeImages: string[]
  shoppingSourceIds: string[]
  stats: { mealCount: number; recipeCount: number; ingredientCount: number }
}

export interface PlanShareWeekPayload {
  dateRange: string
  weekTitle: string
  days: PlanShareDay[]
  recipeImages: string[]
  shoppingSourceIds: string[]
  /** Days count when something is planned on them. */
  stats: { dayCount: number; recipeCount: number; mealCount: number }
}

export interface PlanShareDay {
  date: string
  weekday: string
  meals: PlanShareMeal[]
}

/** Has at least one recipe. */
export interface PlanShareMeal {
  mealId: string
  mealName: string
  recipes: PlanShareRecipe[]
}

export interface PlanShareRecipe {
  id: number
  name: string
  category: string
  image?: string
  cookingTime?: string
  difficulty?: string
}

type Params<Name extends string> = Partial<Record<Name, string>>

export function buildPlanSharePayloadFromParams(
  params: Params<'date' | 'weekday' | 'meals' | 'ingredientLines' | 'recipeImages' | 'shoppingSourceIds'>,
): PlanSharePayload {
  const meals = parseMeals(params.meals)
  const ingredientLines = parseStringArray(params.ingredientLines)
  return {
    date: params.date ?? '',
    weekday: params.weekday ?? '',
    meals,
    ingredientLines,
    recipeImages: parseStringArray(params.recipeImages),
    shoppingSourceIds: parseStringArray(params.shoppingSourceIds),
    stats: {
      mealCount: meals.length,
      recipeCount: countRecipes(meals),
      ingredientCount: ingredientLines.length,
    },
  }
}

export function buildPlanShareWeekPayloadFromParams(
  params: Params<'dateRange' | 'weekTitle' | 'days' | 'recipeImages' | 'shoppingSourceIds'>,
): PlanShareWeekPayload {
  const days = parseDayEntries(params.days)
  const meals = days.flatMap(day => day.meals)
  return {
    dateRange: params.dateRange ?? '',
    weekTitle: params.weekTitle ?? '',
    days,
    recipeImages: parseStringArray(params.recipeImages),
    shoppingSourceIds: parseStringArray(params.shoppingSourceIds),
    stats: {
      dayCount: days.filter(day => day.meals.length > 0).length,
      recipeCount: countRecipes(meals),
      mealCount: meals.length,
    },
  }
}

const countRecipes = (meals: PlanShareMeal[]) => meals.flatMap(meal => meal.recipes).length

const parseStringArray = (text: string | undefined) =>
  parseList(text).filter(value => typeof value === 'string')

function parseDayEntries(text: string | undefined): PlanShareDay[] {
  return parseList(text)
    .filter(isRecord)
    .map(({ date, weekday, meals }) => ({
      date: trimmed(date),
      weekday: trimmed(weekday),
      meals: parseMeals(meals),
    }))
    .filter(day => day.date !== '')
}

/** Meals come as a list, or as a text that holds one. */
function parseMeals(value: unknown): PlanShareMeal[] {
  const meals = typeof value === 'string' ? parseJson(value, []) : value
  return listOf(meals)
    .filter(isRecord)
    .map(({ mealId, mealName, recipes }) => ({
      mealId: trimmed(mealId),
      mealName: trimmed(mealName) || trimmed(mealId),
      recipes: listOf(recipes).flatMap(recipe => parseRecipeItem(recipe) ?? []),
    }))
    .filter(({ mealId, recipes }) => mealId !== '' && recipes.length > 0)
}

function parseRecipeItem(value: unknown): PlanShareRecipe | undefined {
  if (!isRecord(value)) return
  // Number() reads null and a blank text as 0.
  const id = typeof value.id === 'number' ? value.id : Number(trimmed(value.id) || NaN)
  const name = trimmed(value.name)
  if (!Number.isFinite(id) || name === '') return
  return {
    id,
    name,
    category: trimmed(value.category),
    image: trimmed(value.image) || undefined,
    cookingTime: trimmed(value.cookingTime) || undefined,
    difficulty: trimmed(value.difficulty) || undefined,
  }
}
