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
  ingredients: string[]
  steps: string[]
  totals: NutritionValues
}

const entries = new Map<string, CuratedNutritionEntry>()
const overrides = new Map<string, CuratedNutritionOverride>()
const foods = new Map<string, NutritionValues>()

export const nutritionEntry = (recipeId: string) => entries.get(recipeId)
export const nutritionOverride = (recipeId: string) => overrides.get(recipeId)
/** Per 100 g. */
export const foodValues = (foodId: number | string) => foods.get(String(foodId))
