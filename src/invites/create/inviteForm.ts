import { createStoredChoice, json } from '../../data/storedChoice'
import { isRecord } from '../../domain/json'
import { DEFAULT_MEAL_SETTINGS } from '../../domain/meals'
import { formatLocalPlanDate, parseLocalPlanDate } from '../../domain/planDates'
import { ALL_CATEGORIES } from '../../domain/recipeCategories'
import { createRecipeSearchQuery, searchRecipes } from '../../domain/recipeSearch'
import type { MealSetting, Recipe } from '../../domain/records'

const DAYS_AHEAD = 14
const FEWEST_DISHES = 2

interface Limits {
  /** Dishes for each guest. */
  maxPicks: number
  /** Guests who can answer. */
  maxResponses: number
}

export const MOST: Limits = { maxPicks: 10, maxResponses: 50 }
const USUAL: Limits = { maxPicks: 3, maxResponses: 3 }

/** Those of the last invite. */
export const inviteLimits = createStoredChoice(
  'dish_invite_limits_v1',
  USUAL,
  json(stored => {
    const { maxPicks, maxResponses } = isRecord(stored) ? stored : {}
    return {
      maxPicks: normalizeRememberedLimit(maxPicks, USUAL.maxPicks, MOST.maxPicks),
      maxResponses: normalizeRememberedLimit(maxResponses, USUAL.maxResponses, MOST.maxResponses),
    }
  }),
)

const normalizeRememberedLimit = (value: unknown, usual: number, most: number): number =>
  Number.isFinite(value) ? Math.min(Math.max(Math.round(Number(value)), 1), most) : usual

/** Those that the user eats, or the usual ones when all are switched off. */
export function listInvitableMeals(mealSettings: MealSetting[]): MealSetting[] {
  const enabled = mealSettings.filter(meal => meal.enabled)
  return enabled.length > 0 ? enabled : DEFAULT_MEAL_SETTINGS
}

/** The next one of the day, or the first when the user's day has others. */
export function getDefaultMealId(meals: MealSetting[], now: Date): string {
  const hour = now.getHours()
  const next = hour < 10 ? 'breakfast' : hour < 15 ? 'lunch' : 'dinner'
  return (meals.find(meal => meal.id === next) ?? meals[0])?.id ?? ''
}

/** Two weeks, each day at noon. */
export function listDays(firstDate: string): Date[] {
  const first = parseLocalPlanDate(firstDate)
  return Array.from(
    { length: DAYS_AHEAD },
    (_, day) => new Date(first.getFullYear(), first.getMonth(), first.getDate() + day, 12),
  )
}

/** The date in an address, or today for whatever else stands there. */
export const readInviteDate = (date: string, today: Date): string =>
  Number.isNaN(parseLocalPlanDate(date).getTime()) ? formatLocalPlanDate(today) : date

/** The recipes of a category that hold the search text, in the library's order. */
export function findOfferableDishes(
  recipes: Recipe[],
  category: string,
  searchText: string,
  labelOf?: (name: string) => string,
): Recipe[] {
  const listed =
    category === ALL_CATEGORIES ? recipes : recipes.filter(recipe => recipe.category.trim() === category)
  // As one text: several words would bring dishes that hold only one of them.
  return searchRecipes(listed, { ...createRecipeSearchQuery(searchText), isMultiIngredient: false }, labelOf)
}

// Dishes are offered in the order in which the cook has selected them.

export const toggleDish = (selected: number[], id: number): number[] =>
  selected.includes(id) ? selected.filter(other => other !== id) : [...selected, id]

export const addDishes = (selected: number[], ids: number[]): number[] => [...new Set([...selected, ...ids])]

/** Selects all that are listed, or none of them when all are selected. What isn't listed stays as it is. */
export function toggleAllDishes(selected: number[], listed: number[]): number[] {
  if (!areAllSelected(selected, listed)) return addDishes(selected, listed)
  const dropped = new Set(listed)
  return selected.filter(id => !dropped.has(id))
}

export function areAllSelected(selected: number[], listed: number[]): boolean {
  const known = new Set(selected)
  return listed.length > 0 && listed.every(id => known.has(id))
}

/** In the order of the selection, without those that are gone. */
export function findDishes<Dish extends Pick<Recipe, 'id'>>(selected: number[], recipes: Dish[]): Dish[] {
  const byId = new Map(recipes.map(recipe => [recipe.id, recipe]))
  return selected.flatMap(id => byId.get(id) ?? [])
}

/** What keeps an invite with so many dishes from being sent. */
export function findShortage(dishes: number, maxPicks: number): 'choice' | 'picks' | undefined {
  if (dishes < FEWEST_DISHES) return 'choice'
  return dishes < maxPicks ? 'picks' : undefined
}
