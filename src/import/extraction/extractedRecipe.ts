import type { RecipeNutrition } from '../../domain/records'

/** A recipe as an import brings it, before it is checked and saved. */
export interface ExtractedRecipe extends RecipeNutrition {
  name: string
  category: string
  tags: string[]
  /** A line each: the name, one space, the amount. */
  ingredients: string[]
  steps: string[]
  description?: string
  difficulty?: string
  duration?: string
  servings?: number
  /** The picture that the model chose, counted from 1. */
  sourceImageIndex?: number
  image?: string
  /** For each step its picture, or nothing. */
  stepImageUrls?: (string | undefined)[]
}

/** How to make recipes of a task's result when the app was closed meanwhile. Kept as JSON with the task. */
export interface RecipeImportResumeInfo {
  kind: 'text' | 'vision' | 'video'
  categories: string[]
  expectedNames?: string[]
  imageUrls?: string[]
  coverUrl?: string
  htmlSteps?: { description: string; imageUrl?: string }[]
  includeCalories: boolean
}
