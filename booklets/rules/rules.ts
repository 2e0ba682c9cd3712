import type { BookletRecipe } from '../recipes'
import { babyFood, honey } from './babyFood'
import { doubts } from './doubts'
import { form, shape } from './form'

/** What a rule finds wrong with a recipe, told to its writer. */
type Rule = (recipe: BookletRecipe) => Generator<string>

const found = (rules: Rule[], recipe: BookletRecipe): string[] => rules.flatMap(rule => [...rule(recipe)])

/** What has to be mended. */
export function faultsOf(recipe: BookletRecipe): string[] {
  const misshapen = found([shape], recipe)
  return misshapen.length ? misshapen : found([...form, babyFood, honey], recipe)
}

/** What a script can't be sure of: a person looks at it. */
export function doubtsOf(recipe: BookletRecipe): string[] {
  return found([shape], recipe).length ? [] : found(doubts, recipe)
}
