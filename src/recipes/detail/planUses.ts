import type { Plan } from '../../domain/records'

/** How often plans name the recipe: at lunch and at dinner of one day counts twice. */
export function countPlanUses(plans: Plan[], recipeId: number): number {
  return plans
    .flatMap(plan => Object.values(plan.mealPlans))
    .flatMap(meal => meal.recipes)
    .filter(recipe => recipe.id === recipeId).length
}
