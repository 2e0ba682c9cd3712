import { resolveRecipeIngredientCategoryOnSave } from '../../domain/ingredientCategories'
import { NUTRITION_FIELDS, normalizeTotalCalories } from '../../domain/nutrition'
import type { EveryField, NewRecipe, RecipeNutrition } from '../../domain/records'
import type { TextKey } from '../../frame/texts'
import { normalizeServings } from '../servings'
import { normalizeSteps, type RecipeFormValues } from './formValues'

/** What the form neither shows nor changes. */
type HiddenField = 'thumbnailImage' | 'viewCount' | 'externalId' | 'sourceShareId'

interface RecipeOfFormOptions {
  /** Nutrition is on the screen. Otherwise the recipe doesn't carry it, and what is stored stays. */
  withNutrition: boolean
  /** What a recipe without a category is filed under. */
  untitledCategory: string
}

/**
 * The recipe to store, or what the user has to mend first. A field that the recipe carries without a value
 * clears the stored one; the address of its source is carried only when the form knows of it.
 */
export function recipeOfForm(
  values: RecipeFormValues,
  { withNutrition, untitledCategory }: RecipeOfFormOptions,
): { recipe: NewRecipe } | { problem: TextKey } {
  const name = values.name.trim()
  if (!name) return { problem: 'recipes.nameRequired' }

  const servingsText = values.servings.trim()
  const servings = normalizeServings(servingsText)
  if (servingsText && servings === undefined) return { problem: 'recipes.servingsInvalid' }

  const steps = normalizeSteps(values.steps)
  if (steps.length === 0) return { problem: 'recipes.stepsRequired' }

  const nutrition = withNutrition ? nutritionOfForm(values) : {}
  if (!nutrition) return { problem: 'recipes.caloriesInvalid' }

  const named = values.ingredients.filter(row => row.name.trim())
  return {
    recipe: {
      name,
      category: values.category.trim() || untitledCategory,
      tags: values.selectedTags,
      ingredients: named.map(row => ({ name: row.name.trim(), amount: row.amount.trim() })),
      ingredientCategories: named.map(row => resolveRecipeIngredientCategoryOnSave(row, row.category)),
      steps,
      image: values.mainImage || undefined,
      description: values.description.trim() || undefined,
      difficulty: values.difficulty || undefined,
      duration: values.duration || undefined,
      servings,
      ...nutrition,
      ...(values.sourceUrl !== undefined && { sourceUrl: values.sourceUrl ?? undefined }),
    } satisfies EveryField<Omit<NewRecipe, HiddenField | keyof RecipeNutrition | 'sourceUrl'>>,
  }
}

/** All four totals with their sources, blank ones without a value; nothing when a text is no total. */
function nutritionOfForm({
  nutritionValues,
  nutritionSources,
}: RecipeFormValues): RecipeNutrition | undefined {
  const nutrition: RecipeNutrition = {}
  for (const { key, sourceKey } of NUTRITION_FIELDS) {
    const text = nutritionValues[key].trim()
    const total = normalizeTotalCalories(text)
    if (text && total === undefined) return undefined
    nutrition[key] = total
    nutrition[sourceKey] = total === undefined ? undefined : nutritionSources[sourceKey]
  }
  return nutrition
}
