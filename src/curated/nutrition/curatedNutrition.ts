import { isRecord } from '../../domain/json'
import { NUTRITION_FIELDS, normalizeRecipeNutrition } from '../../domain/nutrition'
import type { RecipeNutrition } from '../../domain/records'
import {
  type CuratedNutritionEntry,
  foodValues,
  type NutritionValues,
  nutritionEntry,
  nutritionOverride,
} from './nutritionTables'

/** Of a recipe, whether it has been checked or not. */
interface Measured {
  id?: unknown
  ingredients?: unknown
  steps?: unknown
}

export interface CuratedNutritionDetails {
  assumptions: string[]
  basis?: string
  subtotal?: NutritionValues
  /** The lines that the figures leave out. */
  excluded?: string[]
  references: CuratedNutritionReference[]
}

export interface CuratedNutritionReference {
  ingredient: string
  /** Per 100 g of the food. */
  values?: NutritionValues
  /** The values are those of the drink, not of its leaves. */
  brewed: boolean
}

/** The recipe with weighed lines where its pack writes 「适量」. It is the same object when nothing changes. */
export function prepareCuratedRecipe<Recipe extends Measured>(recipe: Recipe): Recipe {
  const entry = match(nutritionEntry, recipe)
  if (!entry?.sourceIngredients) return recipe
  const { steps } = recipe
  return {
    ...recipe,
    ingredients: [...entry.ingredients],
    steps: entry.sourceSteps && Array.isArray(steps) ? steps.map(correctedStep) : steps,
  }

  function correctedStep(step: unknown, place: number) {
    const description = entry?.steps[place]
    return typeof step === 'string' ? description : { ...(step as object), description }
  }
}

/** The recipe's own values, completed by what the app knows of it. */
export function curatedNutrition(recipe: Measured): RecipeNutrition {
  const entry = match(nutritionEntry, recipe)
  // Its own values were worked out from the vague lines.
  const nutrition = entry?.sourceIngredients ? {} : normalizeRecipeNutrition(recipe)
  const override = match(nutritionOverride, recipe)
  for (const [place, { key, sourceKey }] of NUTRITION_FIELDS.entries()) {
    const value = override ? override[key] : entry?.totals?.[place]
    if (value === undefined || nutrition[key] !== undefined) continue
    nutrition[key] = value
    nutrition[sourceKey] = 'estimated'
  }
  return nutrition
}

/** What the values rest on, food by food. */
export function curatedNutritionDetails(recipe: Measured): CuratedNutritionDetails | undefined {
  const entry = match(nutritionEntry, recipe)
  if (!entry) return undefined
  const { ingredients, assumptions = [], basis, subtotal, excluded, refs = [], labels, beverageRef } = entry
  return {
    assumptions,
    basis,
    subtotal,
    excluded: excluded?.map(line => ingredients[line] ?? ''),
    references: refs.map(([line, foodId], place) => ({
      ingredient: labels?.[place] || (ingredients[line] ?? ''),
      values: foodValues(foodId),
      brewed: foodId === beverageRef,
    })),
  }
}

type Described = Pick<CuratedNutritionEntry, 'ingredients' | 'steps' | 'sourceIngredients' | 'sourceSteps'>

/** What a table knows of the recipe. Once a pack changes a recipe's lines or steps, that is nothing. */
function match<Entry extends Described>(
  find: (recipeId: string) => Entry | undefined,
  { id, ingredients, steps }: Measured,
): Entry | undefined {
  const entry = typeof id === 'string' ? find(id) : undefined
  if (!entry || !Array.isArray(ingredients) || !Array.isArray(steps)) return undefined
  const texts = Array.from(steps, stepText)
  const reads = (lines: string[], descriptions: string[]) =>
    isSameList(ingredients, lines) && isSameList(texts, descriptions.map(stepText))
  const { sourceIngredients, sourceSteps = entry.steps } = entry
  const isMet =
    reads(entry.ingredients, entry.steps) || (sourceIngredients && reads(sourceIngredients, sourceSteps))
  return isMet ? entry : undefined
}

function stepText(step: unknown): string | undefined {
  const text = isRecord(step) ? step.description : step
  return typeof text === 'string' ? text.trim() : undefined
}

const isSameList = (list: unknown[], known: unknown[]): boolean =>
  list.length === known.length && known.every((element, place) => element === list[place])
