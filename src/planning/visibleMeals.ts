import type { MealPlans, MealSetting } from '../domain/records'

/** The meals of a day that hold recipes: the enabled ones in the user's order, then whatever else was planned. */
export function getVisibleMealTypes(mealPlans: MealPlans, mealSettings: MealSetting[]): string[] {
  const withRecipes = Object.keys(mealPlans).filter(id => mealPlans[id]?.recipes.length)
  const enabled = mealSettings.filter(meal => meal.enabled).map(meal => meal.id)
  return [
    ...enabled.filter(id => withRecipes.includes(id)),
    ...withRecipes.filter(id => !enabled.includes(id)),
  ]
}
