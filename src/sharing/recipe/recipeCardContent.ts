import type { RecipeStep } from '../../domain/records'
import type { Translate } from '../../frame/texts'
import type { SharedRecipe, ShareIngredientGroup } from './recipeSharePayload'

/** Of all recipe cards: four wide, five high. */
export const RECIPE_CARD_HEIGHT = 469

/** What a card draws. */
export interface RecipeCardContent {
  recipe: SharedRecipe
  ingredientGroups: ShareIngredientGroup[]
}

/** The words of a card that follow the reader's language. */
export interface RecipeCardLabels {
  ingredientsTitle: string
  stepsTitle: string
  noIngredients: string
  noSteps: string
  /** How many the card has no room for. */
  moreIngredients: (count: number) => string
  moreSteps: (count: number) => string
  /** The category of a recipe that has none. */
  homeStyle: string
}

export const recipeCardLabels = (t: Translate): RecipeCardLabels => ({
  ingredientsTitle: t('recipeCard.ingredients'),
  stepsTitle: t('recipeCard.steps'),
  noIngredients: t('recipeCard.noIngredients'),
  noSteps: t('recipeCard.noSteps'),
  moreIngredients: count => t('recipeCard.moreIngredients', count),
  moreSteps: count => t('recipeCard.moreSteps', count),
  homeStyle: t('recipeCard.homeStyle'),
})

/** As many ingredients and steps as a card has room for, and how many more there are. */
export function resolveContentLayout(
  groups: ShareIngredientGroup[],
  steps: RecipeStep[],
  room: { ingredients: number; steps: number },
) {
  const ingredients = groups.flatMap(group => group.items)
  return {
    visibleIngredients: ingredients.slice(0, room.ingredients),
    hiddenIngredientCount: Math.max(0, ingredients.length - room.ingredients),
    visibleSteps: steps.slice(0, room.steps),
    hiddenStepCount: Math.max(0, steps.length - room.steps),
  }
}
