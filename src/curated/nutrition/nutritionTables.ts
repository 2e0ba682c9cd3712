import { bundledRecipe } from '../packs/bundledRecipes'
import data from './nutrition.json'

/** Energy in kcal, then protein, fat and carbohydrate in grams. */
export type NutritionValues = readonly [calories: number, protein: number, fat: number, carbohydrate: number]

/** What is known of one curated recipe, while its lines and steps read as they did when it was worked out. */
export interface CuratedNutritionEntry {
  ingredients: string[]
  steps: string[]
  /** The pack's own lines, where `ingredients` correct them: 「盐 适量」 became 「盐 3g」. */
  sourceIngredients?: string[]
  sourceSteps?: string[]
  /** For the whole dish. Entries without it say what each line's food holds. */
  totals?: NutritionValues
  /** The place of a line and the id of its food. */
  refs?: [line: number, foodId: number][]
  /** The names of those foods. */
  labels?: string[]
  /** Of the lines that can be weighed. */
  subtotal?: NutritionValues
  /** The places of the others. */
  excluded?: number[]
  assumptions?: string[]
  basis?: string
  /** The food that stands for the drink itself, not for its leaves. */
  beverageRef?: number
}

/** Values for a recipe that its pack's entry lacks. */
export interface CuratedNutritionOverride {
  totalCalories: number
  proteinGrams: number
  fatGrams: number
  carbsGrams: number
  ingredients: string[]
  steps: string[]
}

/** `booklets/write.ts` writes it. */
export interface StoredNutrition {
  /** What many entries rest on, by the name that they give as their `basis`. */
  notes: Record<string, string>
  /** Per 100 g. */
  foods: Record<string, NutritionValues>
  overrides: Record<string, StoredEntry>
  recipes: Record<string, StoredEntry>
}

/** Lines and steps stand here only of packs that the app doesn't carry itself. */
export interface StoredEntry extends Omit<CuratedNutritionEntry, 'ingredients' | 'steps' | 'labels'> {
  ingredients?: string[]
  steps?: string[]
  /** A line that the pack writes without its weight. */
  corrected?: [place: number, line: string, weighed: string]
}

const { notes, foods, overrides, recipes } = data as unknown as StoredNutrition

/** Names that every object has, such as "constructor", are no keys. */
const lookUp = <Value>(table: Record<string, Value>, key: string): Value | undefined =>
  Object.hasOwn(table, key) ? table[key] : undefined

/** Per 100 g. */
export const foodValues = (foodId: number | string) => lookUp(foods, String(foodId))

export function nutritionEntry(recipeId: string): CuratedNutritionEntry | undefined {
  const stored = lookUp(recipes, recipeId)
  if (!stored) return undefined
  const { corrected, refs, basis, ...entry } = { ...bundledTexts(recipeId), ...stored }
  const [place, line, weighed] = corrected ?? []
  const withLine = (text: string) => entry.ingredients.map((own, index) => (index === place ? text : own))
  const ingredients = weighed ? withLine(weighed) : entry.ingredients
  return {
    ...entry,
    ingredients,
    ...(line && { sourceIngredients: withLine(line) }),
    ...(refs && { refs, labels: refs.map(([index]) => ingredients[index]?.split(/[ （]/)[0] ?? '') }),
    ...(basis && { basis: lookUp(notes, basis) ?? basis }),
  }
}

export function nutritionOverride(recipeId: string): CuratedNutritionOverride | undefined {
  const stored = lookUp(overrides, recipeId)
  if (!stored?.totals) return undefined
  const { totals, ...texts } = { ...bundledTexts(recipeId), ...stored }
  const [totalCalories = 0, proteinGrams = 0, fatGrams = 0, carbsGrams = 0] = totals ?? []
  return { totalCalories, proteinGrams, fatGrams, carbsGrams, ...texts }
}

/** What the entry of a recipe need not repeat. */
function bundledTexts(recipeId: string): { ingredients: string[]; steps: string[] } {
  const { ingredients = [], steps = [] } = bundledRecipe(recipeId) ?? {}
  return { ingredients, steps: steps.filter(step => typeof step === 'string') }
}
