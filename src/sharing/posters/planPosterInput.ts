import type { Recipe, ShoppingItem } from '../../domain/records'
import type { ResolvedLanguage } from '../../frame/languageChoice'
import { type PlanOfDocument, planDays } from '../documents/planParts'
import type { PlanPosterInput } from '../documents/planPoster'
import { buildPlanShoppingGroups, buildPlanShoppingGroupsFromItems } from '../documents/shoppingGroups'

interface Library {
  recipes: Recipe[]
  shoppingItems: ShoppingItem[]
}

/** What the poster of a plan shows, with what the library knows of its recipes and its shopping list. */
export function describePlanPoster(
  shown: PlanOfDocument,
  { recipes, shoppingItems }: Library,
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
  return {
    ...shown,
    language,
    recipes: [...new Set(planned)],
    ...(saved.length > 0
      ? { shoppingSource: 'saved', shoppingGroups: buildPlanShoppingGroupsFromItems(saved) }
      : {
          shoppingSource: 'recipe_fallback',
          shoppingGroups: buildPlanShoppingGroups(
            planned,
            shown.mode === 'daily' ? shown.plan.ingredientLines : [],
            language,
          ),
        }),
  }
}
