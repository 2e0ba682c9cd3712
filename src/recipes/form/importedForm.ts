import { NUTRITION_FIELDS } from '../../domain/nutrition'
import { isRecipeCaloriesEnabled } from '../../frame/recipe/displayPreferences'
import { recipeOfImport } from '../../import/recipeOfImport'
import type { RecipeImportApplyRequest } from '../../import/tasks/importEntry'
import { formValuesOfRecipe, type RecipeFormValues } from './formValues'

/** Whether an import would overwrite what took work to write. */
export const holdsRecipe = ({ name, ingredients, steps }: RecipeFormValues): boolean =>
  [
    name,
    ...ingredients.map(row => row.name),
    ...steps.flatMap(({ description, image }) => [description, image]),
  ].some(text => text?.trim())

/** The form with a recipe that was imported. Totals that the user typed stay, and all of them while none are shown. */
export function filledByImport(
  form: RecipeFormValues,
  { result, sourceUrl }: RecipeImportApplyRequest,
): RecipeFormValues {
  const filled = formValuesOfRecipe(recipeOfImport(result, sourceUrl))
  const nutritionValues = { ...form.nutritionValues }
  const nutritionSources = { ...form.nutritionSources }
  for (const { key, sourceKey } of isRecipeCaloriesEnabled() ? NUTRITION_FIELDS : []) {
    if (nutritionSources[sourceKey] === 'manual') continue
    nutritionValues[key] = filled.nutritionValues[key]
    nutritionSources[sourceKey] = filled.nutritionSources[sourceKey]
  }
  return { ...filled, nutritionValues, nutritionSources, sourceUrl: sourceUrl ?? null }
}

/** The form with a picture's lasting copy wherever it still shows the picture itself. */
export function withKeptPicture(form: RecipeFormValues, picture: string, kept: string): RecipeFormValues {
  const keep = (uri: string | undefined) => (uri === picture ? kept : uri)
  return {
    ...form,
    mainImage: keep(form.mainImage),
    steps: form.steps.map(step => ({ ...step, image: keep(step.image) })),
  }
}
