import { Redirect } from 'expo-router'

/** Recipes are picked for a meal, so an address from outside leads to where the meals are. */
export default function RecipeSelectRoute() {
  return <Redirect href="/(modals)/AddPlan" />
}
