import { formatRecipeIngredient } from '../../domain/ingredientLines'
import type { Recipe } from '../../domain/records'

/** What the share card's address says of a recipe: the card reads nothing else. Lists travel as JSON. */
export interface RecipeShareCardParams extends Record<string, string | undefined> {
  id: string
  name: string
  category: string
  tags: string
  image: string
  description: string
  cookingTime: string
  difficulty: string
  ingredients: string
  ingredientCategories: string
  steps: string
  sourceUrl: string
  /** How many the amounts are for; absent when the recipe doesn't say. */
  servings?: string
}

/** The recipe as it is stored: the amounts and servings on the card don't follow the stepper. */
export function buildRecipeShareCardParams(recipe: Recipe): RecipeShareCardParams {
  return {
    id: String(recipe.id),
    name: recipe.name,
    category: recipe.category,
    tags: JSON.stringify(recipe.tags),
    image: recipe.image ?? '',
    description: recipe.description ?? '',
    cookingTime: recipe.duration ?? '',
    difficulty: recipe.difficulty ?? '',
    ingredients: JSON.stringify(recipe.ingredients.map(formatRecipeIngredient)),
    ingredientCategories: JSON.stringify(recipe.ingredientCategories ?? []),
    steps: JSON.stringify(recipe.steps),
    sourceUrl: recipe.sourceUrl ?? '',
    servings: recipe.servings ? String(recipe.servings) : undefined,
  }
}
