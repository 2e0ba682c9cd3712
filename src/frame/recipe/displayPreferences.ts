import { createStoredChoice, onOff, useStoredChoice } from '../../data/storedChoice'

/** Whether recipes show and edit their calories, protein, fat and carbohydrate. */
const nutrition = createStoredChoice('app_recipe_calories_enabled_v1', false, onOff, {
  undoFailedWrite: true,
})

export const isRecipeCaloriesEnabled = nutrition.current
export const readRecipeCaloriesEnabled = nutrition.read
export const writeRecipeCaloriesEnabled = nutrition.write
export const useRecipeCaloriesEnabled = () => useStoredChoice(nutrition)

/** Whether ingredient names inside the steps are marked. */
const stepHighlight = createStoredChoice('app_recipe_step_ingredient_highlight_enabled_v1', true, onOff)

export const writeRecipeStepIngredientHighlightEnabled = stepHighlight.write
export const useRecipeStepIngredientHighlightEnabled = () => useStoredChoice(stepHighlight)
