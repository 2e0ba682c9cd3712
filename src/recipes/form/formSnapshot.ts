import { distinctTexts } from '../../domain/distinctTexts'
import { NUTRITION_FIELDS } from '../../domain/nutrition'
import { normalizeSteps, type RecipeFormIngredient, type RecipeFormValues } from './formValues'

export type RecipeFormSnapshot = ReturnType<typeof buildFormSnapshot>

/** The form without what isn't worth asking about: spaces around texts, blank rows, the order of the tags. */
export function buildFormSnapshot(values: RecipeFormValues) {
  const nutritionValues = { ...values.nutritionValues }
  const nutritionSources: RecipeFormValues['nutritionSources'] = {}
  for (const { key, sourceKey } of NUTRITION_FIELDS) {
    nutritionValues[key] = nutritionValues[key].trim()
    if (nutritionValues[key]) nutritionSources[sourceKey] = values.nutritionSources[sourceKey]
  }
  return {
    name: values.name.trim(),
    category: values.category.trim(),
    selectedTags: distinctTexts(values.selectedTags).sort(),
    description: values.description.trim(),
    difficulty: values.difficulty.trim(),
    duration: values.duration.trim(),
    servings: values.servings.trim(),
    nutritionValues,
    nutritionSources,
    mainImage: values.mainImage?.trim() || undefined,
    ingredients: normalizeIngredients(values.ingredients),
    steps: normalizeSteps(values.steps),
  }
}

export function isSameSnapshot(a: RecipeFormSnapshot, b: RecipeFormSnapshot): boolean {
  return JSON.stringify(a) === JSON.stringify(b)
}

function normalizeIngredients(rows: RecipeFormIngredient[]) {
  return rows
    .map(({ name, amount, category, categoryManuallySet }) => ({
      name: name.trim(),
      amount: amount.trim(),
      category: category?.trim() || undefined,
      categoryManuallySet,
    }))
    .filter(({ name, amount, category }) => name || amount || category)
}
