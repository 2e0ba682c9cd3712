import { findSameFood } from '../../domain/foods'
import { parseIngredientTextLine } from '../../domain/ingredientLines'
import type { PantryAiPair, PantryMatch } from '../../domain/pantryMealRecords'
import type { Recipe } from '../../domain/records'
import { hasMainIngredientMatch, matchSelectedPantryNames } from '../pantryMeals'

export interface RecipeMatch {
  recipe: Recipe
  match: PantryMatch
}

/** The recipes that the food at home serves, and the rest, which pairs of the model may serve. */
export function matchLibrary(
  recipes: Recipe[],
  names: string[],
): { matches: RecipeMatch[]; others: Recipe[] } {
  const matches = findMatches(recipes, names)
  const matched = new Set(matches.map(({ recipe }) => recipe))
  return {
    matches: matches.sort(
      (a, b) => Number(isIncomplete(a)) - Number(isIncomplete(b)) || compareServing(a, b),
    ),
    others: recipes.filter(recipe => !matched.has(recipe)),
  }
}

/** The recipes that the food at home serves with the help of the model's pairs. */
export function matchWithPairs(recipes: Recipe[], names: string[], pairs: PantryAiPair[]): RecipeMatch[] {
  return pairs.length === 0 ? [] : findMatches(recipes, names, pairs).sort(compareServing)
}

function findMatches(recipes: Recipe[], names: string[], modelPairs: PantryAiPair[] = []): RecipeMatch[] {
  const atHome = new Set(names.map(name => name.trim()))
  const pairs = [...pairSameFood(atHome, listRecipeNames(recipes)), ...modelPairs]
  return recipes.flatMap(recipe => {
    const match = matchSelectedPantryNames(recipe, atHome, pairs)
    return match ? [{ recipe, match }] : []
  })
}

/** Pairs the food at home with the other names under which recipes ask for it. */
function pairSameFood(atHome: Iterable<string>, recipeNames: string[]): PantryAiPair[] {
  const findAtHome = findSameFood(atHome)
  return recipeNames.flatMap(required => {
    const owned = findAtHome(required)
    return owned === undefined || owned === required ? [] : [{ owned, required }]
  })
}

const isIncomplete = ({ match }: RecipeMatch): boolean => match.missing.length > 0

/** First what the food at home serves most of, then what lacks least. */
function compareServing({ match: a }: RecipeMatch, { match: b }: RecipeMatch): number {
  return countServed(b) - countServed(a) || a.missing.length - b.missing.length
}

const countServed = ({ used, related }: PantryMatch): number => used.length + related.length

/** What only seasonings and aromatics serve comes last. */
export function orderByMainIngredient(matches: RecipeMatch[]): RecipeMatch[] {
  const isMain = new Map(matches.map(entry => [entry, hasMainIngredientMatch(entry.match)]))
  return [...matches.filter(entry => isMain.get(entry)), ...matches.filter(entry => !isMain.get(entry))]
}

/** Every ingredient that the recipes ask for, once. */
export function listRecipeNames(recipes: Recipe[]): string[] {
  const lines = new Set(recipes.flatMap(({ ingredients }) => ingredients.map(({ name }) => name)))
  return [...new Set([...lines].map(line => parseIngredientTextLine(line).name))].filter(Boolean)
}

/** Differs when pairs for these names and recipes may differ. */
export function describePairInputs(names: string[], recipes: Recipe[]): string {
  const asked = recipes.map(({ id, ingredients }) => [id, ingredients.map(({ name }) => name)] as const)
  return JSON.stringify([[...names].sort(), asked.sort(([a], [b]) => a - b)])
}
