import { createStoredChoice, onOff, useStoredChoice } from '../../data/storedChoice'

/** Whether recipes show and edit their calories, protein, fat and carbohydrate. */
const nutrition = createStoredChoice('app_recipe_calories_enabled_v1', false, onOff, {
  undoFailedWrite: true,
})

export const isRecipeCaloriesEnabled = nutrition.current
export const readRecipeCaloriesEnabled = nutrition.read
export const writeRecipeCaloriesEnabled = nutrition.write
export const subscribeRecipeCaloriesEnabled = nutrition.subscribe
export const useRecipeCaloriesEnabled = () => useStoredChoice(nutrition)

export const DEFAULT_RECIPE_STEP_INGREDIENT_HIGHLIGHT_ENABLED = true

/** Whether ingredient names inside the steps are marked. */
const stepHighlight = createStoredChoice(
  'app_recipe_step_ingredient_highlight_enabled_v1',
  DEFAULT_RECIPE_STEP_INGREDIENT_HIGHLIGHT_ENABLED,
  onOff,
)

export const isRecipeStepIngredientHighlightEnabled = stepHighlight.current
export const readRecipeStepIngredientHighlightEnabled = stepHighlight.read
export const writeRecipeStepIngredientHighlightEnabled = stepHighlight.write
export const subscribeRecipeStepIngredientHighlightEnabled = stepHighlight.subscribe
export const useRecipeStepIngredientHighlightEnabled = () => useStoredChoice(stepHighlight)
