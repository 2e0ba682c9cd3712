import { getMealSettings } from '../../data/mealSettingRows'
import { getPlanByDate, getPlanById } from '../../data/planRows'
import { readRecipes } from '../../data/recipeRows'
import { Failure } from '../../domain/failure'
import type { Plan } from '../../domain/records'
import type { DishInvite, DishInviteCandidate } from '../dishInvite'
import { isStandaloneDishInvitePlanId, readDishInviteShareUrl } from '../dishInviteApi'
import {
  buildPlanFromDishInvite,
  parseDishInviteMealTypes,
  replacePlanMealsFromDishInvite,
} from '../inviteMeals'

/** How the data provider writes plans. */
export interface PlanWrites {
  addPlan: (plan: Plan) => Promise<boolean>
  updatePlan: (plan: Plan) => Promise<boolean>
}

/**
 * Puts the confirmed dishes into the day's plan. All is read from the store itself: a notification opens the results
 * before the app's lists are there, and a day that looks empty then may be planned.
 */
export async function applyItemsToLocalPlan(
  { id: inviteId, local_plan_id, meal_date, meal_type, confirmed_items }: DishInvite,
  { addPlan, updatePlan }: PlanWrites,
): Promise<void> {
  const isMadeHere = (await readDishInviteShareUrl(inviteId)) !== ''
  const found = await Promise.all(confirmed_items.map(dish => findRecipe(dish, isMadeHere)))
  const items = confirmed_items.map((dish, place) => {
    // An id that no recipe ever gets: the dish stands in the plan by its name alone.
    const unknownId = isMadeHere ? dish.source_recipe_id : -dish.source_recipe_id
    return { ...dish, source_recipe_id: found[place]?.id ?? unknownId }
  })
  const recipes = found.filter(recipe => recipe !== undefined)
  if (isStandaloneDishInvitePlanId(local_plan_id)) {
    const planned = await getPlanByDate(meal_date)
    const settings = await getMealSettings()
    const plan = buildPlanFromDishInvite(planned, meal_date, meal_type, items, recipes, settings)
    await (planned ? updatePlan(plan) : addPlan(plan))
    return
  }
  const plan = await getPlanById(local_plan_id)
  if (!plan) throw new Failure('backEnd.planGone', '本机上的原计划已不存在')
  await updatePlan(replacePlanMealsFromDishInvite(plan, parseDishInviteMealTypes(meal_type), items, recipes))
}

/**
 * The dish's recipe on this phone. Each phone of an account numbers its recipes by itself: only where the invite was
 * made does its id alone tell the recipe, whatever that is called by now.
 */
async function findRecipe({ source_recipe_id: id, name }: DishInviteCandidate, isMadeHere: boolean) {
  const [recipe] = await readRecipes(
    'WHERE trim(name) = ? OR (id = ? AND ?) ORDER BY id = ? DESC LIMIT 1',
    name.trim(),
    id,
    Number(isMadeHere),
    id,
  )
  return recipe
}
