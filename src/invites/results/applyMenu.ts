import { getMealSettings } from '../../data/mealSettingRows'
import { getPlanByDate, getPlanById } from '../../data/planRows'
import { getRecipeById } from '../../data/recipeRows'
import type { Plan } from '../../domain/records'
import type { DishInvite } from '../dishInvite'
import { isStandaloneDishInvitePlanId } from '../dishInviteApi'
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
  { local_plan_id, meal_date, meal_type, confirmed_items: items }: DishInvite,
  { addPlan, updatePlan }: PlanWrites,
): Promise<void> {
  const found = await Promise.all(items.map(({ source_recipe_id }) => getRecipeById(source_recipe_id)))
  const recipes = found.filter(recipe => recipe !== null)
  if (isStandaloneDishInvitePlanId(local_plan_id)) {
    const planned = await getPlanByDate(meal_date)
    const settings = await getMealSettings()
    const plan = buildPlanFromDishInvite(planned, meal_date, meal_type, items, recipes, settings)
    await (planned ? updatePlan(plan) : addPlan(plan))
    return
  }
  const plan = await getPlanById(local_plan_id)
  if (!plan) throw new Error('本机上的原计划已不存在')
  await updatePlan(replacePlanMealsFromDishInvite(plan, parseDishInviteMealTypes(meal_type), items, recipes))
}
