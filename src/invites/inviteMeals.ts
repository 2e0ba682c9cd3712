import { createDefaultMealPlans } from '../domain/meals'
import { getPlanWeekday } from '../domain/planDates'
import type { MealSetting, Plan, PlanMeal, Recipe } from '../domain/records'
import type { DishInvite, DishInviteCandidate } from './dishInvite'

/** Between the ids of meals where one text names several. */
const DISH_INVITE_MEAL_TYPE_SEPARATOR = ','

/** The meal ids in a text such as "lunch,dinner", or in several, each once. */
export function parseDishInviteMealTypes(value: string | string[]): string[] {
  const ids = [value].flat().flatMap(text => text.split(DISH_INVITE_MEAL_TYPE_SEPARATOR))
  return [...new Set(ids.map(id => id.trim()))].filter(Boolean)
}

export const formatDishInviteMealTypes = (value: string | string[]): string =>
  parseDishInviteMealTypes(value).join(DISH_INVITE_MEAL_TYPE_SEPARATOR)

/** The meals of an invite with their names. */
export function invitedMeals({ meal_type, meal_label }: DishInvite): { id: string; label: string }[] {
  const labels = meal_label.split(/[、,，]/).map(label => label.trim())
  const named = labels.filter(Boolean)
  return parseDishInviteMealTypes(meal_type).map((id, place) => ({ id, label: named[place] ?? id }))
}

/** A dish that names no meal is offered for every one of the invite. */
export function candidateMealTypes(
  candidate: Pick<DishInviteCandidate, 'meal_type'> | undefined,
  invite: Pick<DishInvite, 'meal_type'>,
): string[] {
  const own = parseDishInviteMealTypes(candidate?.meal_type ?? '')
  return own.length > 0 ? own : parseDishInviteMealTypes(invite.meal_type)
}

export const candidateMatchesMeal = (
  candidate: Pick<DishInviteCandidate, 'meal_type'>,
  mealId: string,
  invite: Pick<DishInvite, 'meal_type'>,
): boolean => candidateMealTypes(candidate, invite).includes(mealId)

/** The plan with the confirmed dishes in the invite's meals; the other meals stay. */
export function replacePlanMealsFromDishInvite(
  plan: Plan,
  mealIds: string[],
  items: DishInviteCandidate[],
  recipes: Pick<Recipe, 'id' | 'name' | 'category'>[],
): Plan {
  const namesMeals = items.some(({ meal_type }) => parseDishInviteMealTypes(meal_type).length > 0)
  const dishesOf = (mealId: string) =>
    namesMeals ? items.filter(item => parseDishInviteMealTypes(item.meal_type).includes(mealId)) : items
  const refer = ({ source_recipe_id: id, ...dish }: DishInviteCandidate) => {
    // The recipe may have got another name since, or be gone.
    const { name, category } = recipes.find(recipe => recipe.id === id) ?? dish
    return { id, name, category }
  }
  const meals = mealIds.map((id): [string, PlanMeal] => [id, { id, recipes: dishesOf(id).map(refer) }])
  return { ...plan, mealPlans: { ...plan.mealPlans, ...Object.fromEntries(meals) } }
}

/** The day's plan for an invite that began without one. */
export function buildPlanFromDishInvite(
  existingPlan: Plan | null | undefined,
  date: string,
  mealTypes: string,
  items: DishInviteCandidate[],
  recipes: Pick<Recipe, 'id' | 'name' | 'category'>[],
  mealSettings: MealSetting[],
): Plan {
  const plan = existingPlan ?? {
    id: date,
    date,
    weekday: getPlanWeekday(date) ?? '',
    mealPlans: createDefaultMealPlans(mealSettings),
  }
  return replacePlanMealsFromDishInvite(plan, parseDishInviteMealTypes(mealTypes), items, recipes)
}
