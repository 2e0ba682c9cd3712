import type { PantryItem, Recipe, ShoppingItem } from '../../domain/records'
import type { ResolvedLanguage } from '../../frame/languageChoice'
import { type PlanOfDocument, type PlanShopping, planDays } from '../documents/planParts'
import type { PlanPosterInput } from '../documents/planPoster'
import {
  buildPlanShoppingGroups,
  buildPlanShoppingGroupsFromItems,
  leaveOutFoodAtHome,
} from '../documents/shoppingGroups'

interface Library {
  recipes: Recipe[]
  shoppingItems: ShoppingItem[]
  pantryItems: Pick<PantryItem, 'canonicalName'>[]
}

/** What the poster of a plan shows, with what the library knows of its recipes, its shopping list and the food at home. */
export function describePlanPoster(
  shown: PlanOfDocument,
  { recipes, shoppingItems, pantryItems }: Library,
  language: ResolvedLanguage,
): PlanPosterInput {
  const library = new Map(recipes.map(recipe => [recipe.id, recipe]))
  const planned = planDays(shown)
    .flatMap(({ meals }) => meals)
    .flatMap(meal => meal.recipes)
    .flatMap(({ id }) => library.get(id) ?? [])
  const { shoppingSourceIds } = shown.plan
  // Rows that are bought count too: nothing is left to buy then, and the recipes must not fill the list again.
  const saved = shoppingItems.filter(
    ({ text, sourcePlanId }) => text.trim() && sourcePlanId && shoppingSourceIds.includes(sourcePlanId),
  )
  function listNeeds(): PlanShopping {
    const lines = shown.mode === 'daily' ? shown.plan.ingredientLines : []
    const needed = buildPlanShoppingGroups(planned, lines, language)
    const shoppingGroups = leaveOutFoodAtHome(
      needed,
      pantryItems.map(({ canonicalName }) => canonicalName),
    )
    // With everything at home the shopping is done; "no ingredients" would be untrue.
    const isAllAtHome = needed.length > 0 && shoppingGroups.length === 0
    return { shoppingSource: isAllAtHome ? 'saved' : 'recipe_fallback', shoppingGroups }
  }
  return {
    ...shown,
    language,
    recipes: [...new Set(planned)],
    ...(saved.length > 0
      ? { shoppingSource: 'saved', shoppingGroups: buildPlanShoppingGroupsFromItems(saved) }
      : listNeeds()),
  }
}
