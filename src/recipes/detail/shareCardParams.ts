/*
 * Flattens a recipe into the text parameters of the share card's route. Lists are written as JSON,
 * the ingredients after being formatted as lines, so the reader has to parse those fields back.
 */
import { formatRecipeIngredient } from '../../domain/ingredientLines'
import type { Recipe } from '../../domain/records'
import type { RecipeShareCardParams } from '../../sharing/recipe/recipeSharePayload'

/** The recipe as it is stored: the amounts and servings on the card don't follow the stepper. */
export function buildRecipeShareCardParams(recipe: Recipe): RecipeShareCardParams {
  // Absent texts become empty strings, but servings that are missing or zero stay undefined; 2.5
  // becomes "2.5".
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
