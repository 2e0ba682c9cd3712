import { createStoredSwitch } from '../storedSwitch'
import { useStoredSwitch } from '../useStoredSwitch'

/** Whether recipes show and edit their calories, protein, fat and carbohydrate. */
const nutrition = createStoredSwitch('app_recipe_calories_enabled_v1', false, { undoFailedWrite: true })

export const isRecipeCaloriesEnabled = nutrition.isOn
export const readRecipeCaloriesEnabled = nutrition.read
export const writeRecipeCaloriesEnabled = nutrition.write
export const subscribeRecipeCaloriesEnabled = nutrition.subscribe
export const useRecipeCaloriesEnabled = () => useStoredSwitch(nutrition)

export const DEFAULT_RECIPE_STEP_INGREDIENT_HIGHLIGHT_ENABLED = true

/** Whether ingredient names inside the steps are marked. */
const stepHighlight = createStoredSwitch(
  'app_recipe_step_ingredient_highlight_enabled_v1',
  DEFAULT_RECIPE_STEP_INGREDIENT_HIGHLIGHT_ENABLED,
)

export const isRecipeStepIngredientHighlightEnabled = stepHighlight.isOn
export const readRecipeStepIngredientHighlightEnabled = stepHighlight.read
export const writeRecipeStepIngredientHighlightEnabled = stepHighlight.write
export const subscribeRecipeStepIngredientHighlightEnabled = stepHighlight.subscribe
export const useRecipeStepIngredientHighlightEnabled = () => useStoredSwitch(stepHighlight)
