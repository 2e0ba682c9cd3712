import type { NewRecipe } from './records'

/** What a meal from the pantry has to keep to. */
export interface MealConstraints {
  /** The ingredients that the meal may use. */
  selected: string[]
  peopleCount: number
  dishCount: number
  /** The meal may lack up to two ingredients in all. */
  allowSupplement: boolean
  /** The user's own words, read only for food that they forbid. */
  tastes: string[]
}

/** A saved recipe, or an AI draft that isn't saved yet. */
export interface MealDish {
  /** Unique within one meal. */
  key: string
  recipeId?: number
  draftId?: string
  recipe: NewRecipe
}

/** Food at home that can stand for an ingredient of a recipe. */
export interface PantryAiPair {
  owned: string
  required: string
  /** "prep": needs simple handling; "make": the ingredient has to be made from it first. */
  preparation?: 'prep' | 'make'
}

/** How a recipe's ingredients are served by the food at home. */
export interface PantryMatch {
  used: string[]
  related: PantryAiPair[]
  missing: string[]
}

export interface PantryMealCommitRequest {
  /** Names one confirmation by the user: it puts the meal into the plan at most once. */
  confirmationId: string
  /** YYYY-MM-DD */
  date: string
  mealId: string
  dishes: MealDish[]
  constraints: MealConstraints
  pantryNames: string[]
  /** The user accepted what is still to buy or to prepare. */
  missingConfirmed: boolean
  /** Present when the meal is one saved recipe matched directly with the pantry. */
  quickMatch?: PantryMatch
  matchMode?: 'ai' | 'exact'
}

export interface PantryMealReceipt {
  planId: string
  date: string
  mealId: string
  recipeIds: number[]
  /** There was no plan at all before. */
  isFirstPlan: boolean
}
