import { distinctTexts } from '../../domain/distinctTexts'
import { NUTRITION_FIELDS } from '../../domain/nutrition'
import { normalizeSteps, type RecipeFormIngredient, type RecipeFormValues } from './formValues'

export type RecipeFormSnapshot = ReturnType<typeof buildFormSnapshot>

/** The form without what isn't worth asking about: blank rows, the order of the tags, where the recipe came from. */
export function buildFormSnapshot({ sourceUrl: _, ...values }: RecipeFormValues) {
  const nutritionSources: RecipeFormValues['nutritionSources'] = {}
  for (const { key, sourceKey } of NUTRITION_FIELDS) {
    if (values.nutritionValues[key].trim()) nutritionSources[sourceKey] = values.nutritionSources[sourceKey]
  }
  return {
    // All fields, so that one that is added to the form counts from its first day.
    ...values,
    selectedTags: distinctTexts(values.selectedTags).sort(),
    nutritionSources,
    ingredients: normalizeIngredients(values.ingredients),
    steps: normalizeSteps(values.steps),
  }
}

/** Spaces around a text make no difference, nor does a blank text instead of none. */
export function isSameSnapshot(a: RecipeFormSnapshot, b: RecipeFormSnapshot): boolean {
  const write = (snapshot: RecipeFormSnapshot) =>
    JSON.stringify(snapshot, (_, value) => (typeof value === 'string' ? value.trim() || undefined : value))
  return write(a) === write(b)
}

function normalizeIngredients(rows: RecipeFormIngredient[]) {
  return rows
    .filter(({ name, amount, category }) => [name, amount, category].some(text => text?.trim()))
    .map(({ id: _, ...ingredient }) => ingredient)
}
