import { findSameFood, isWater } from '../../domain/foods'
import { inferIngredientCategory } from '../../domain/ingredientCategories'
import { readIngredientLine } from '../../domain/ingredientLines'
import {
  type CategoryGroups,
  groupByCategory,
  inDisplayOrder,
  mergeRecipeIngredientsLocal,
} from '../../domain/ingredientMerging'
import type { Recipe, ShoppingItem } from '../../domain/records'
import type { ResolvedLanguage } from '../../frame/languageChoice'

/** What to buy of one ingredient category. */
export interface PlanShoppingGroup {
  category: string
  items: string[]
}

/**
 * What a plan needs but water, from its merged ingredient lines or, without any, from its recipes as often as it has
 * them.
 */
export function buildPlanShoppingGroups(
  recipes: Recipe[],
  ingredientLines: string[],
  language: ResolvedLanguage,
): PlanShoppingGroup[] {
  const ingredients = ingredientLines.some(line => line.trim())
    ? ingredientLines.map(readIngredientLine)
    : recipes.flatMap(recipe => recipe.ingredients)
  const bought = ingredients.filter(({ name }) => !isWater(name))
  return orderedGroups(mergeRecipeIngredientsLocal(bought, language))
}

export function leaveOutFoodAtHome(groups: PlanShoppingGroup[], pantryNames: string[]): PlanShoppingGroup[] {
  const findAtHome = findSameFood(pantryNames)
  return groups
    .map(({ category, items }) => ({
      category,
      items: items.filter(line => !findAtHome(readIngredientLine(line).name)),
    }))
    .filter(({ items }) => items.length > 0)
}

/** What is still to buy, each row as it was written. */
export function buildPlanShoppingGroupsFromItems(items: ShoppingItem[]): PlanShoppingGroup[] {
  const open = items.filter(({ done, text }) => !done && text.trim())
  return orderedGroups(
    groupByCategory(
      open.sort((a, b) => a.sortOrder - b.sortOrder),
      ({ category, text }) => category.trim() || inferIngredientCategory(text),
      ({ text }) => text.trim(),
    ),
  )
}

const orderedGroups = (groups: CategoryGroups<string>): PlanShoppingGroup[] =>
  inDisplayOrder(groups).map(([category, items]) => ({ category, items }))

export const countItems = (groups: PlanShoppingGroup[]): number => groups.flatMap(({ items }) => items).length

const LETTERS_IN_ROW = 22
const MOST_ROWS = 14

/** About how many rows a line takes, however long it is. */
export function shoppingItemWeight(line: string): number {
  const rows = Math.ceil([...line].length / LETTERS_IN_ROW)
  return Math.min(Math.max(rows, 1), MOST_ROWS)
}

const HEADING_WEIGHT = 2

/** Two columns that end at about the same height. The groups keep their order. */
export function splitShoppingColumns(
  groups: PlanShoppingGroup[],
): [first: PlanShoppingGroup[], second: PlanShoppingGroup[]] {
  const weights = groups.map(({ items }) => HEADING_WEIGHT + sum(items.map(shoppingItemWeight)))
  const total = sum(weights)
  const unevenness = (end: number) => Math.abs(2 * sum(weights.slice(0, end)) - total)
  let best = 1
  for (let end = 2; end < groups.length; end++) if (unevenness(end) < unevenness(best)) best = end
  return [groups.slice(0, best), groups.slice(best)]
}

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0)
