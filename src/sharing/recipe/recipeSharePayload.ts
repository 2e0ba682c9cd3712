import { readIngredientLine } from '../../domain/ingredientLines'
import { isRecord, parseList, trimmed } from '../../domain/json'
import type { RecipeStep } from '../../domain/records'
import type { ResolvedLanguage } from '../../frame/languageChoice'
import { groupIngredientLines } from '../../frame/recipe/ingredientList'
import { getIngredientColors } from '../cards/cardConstants'

/** What the address of a recipe's cards says of it: they read nothing else. Lists travel as JSON. */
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

export interface SharedRecipe {
  id: number
  name: string
  category: string
  tags: string[]
  image: string
  description: string
  cookingTime: string
  difficulty: string
  ingredients: string[]
  ingredientCategories: string[]
  steps: RecipeStep[]
  sourceUrl: string
  servings: string
}

export interface ShareIngredientGroup {
  name: string
  /** The colours of its name and of its lines. */
  label: string
  item: string
  items: string[]
}

export interface RecipeSharePayload {
  recipe: SharedRecipe
  /** A card without a name would be nobody's recipe. */
  isValid: boolean
  normalizedIngredientGroups: ShareIngredientGroup[]
}

/** The recipe that an address tells; what can't be read of it counts as left out. */
export function readRecipeShareParams(
  params: Partial<RecipeShareCardParams>,
  language: ResolvedLanguage,
): RecipeSharePayload {
  const ingredients = textsIn(params.ingredients)
  // Each belongs to the ingredient at its place, so one that is no text leaves a gap.
  const ingredientCategories = parseList(params.ingredientCategories).map(trimmed)
  const id = Number(params.id)
  const recipe: SharedRecipe = {
    id: Number.isFinite(id) ? id : 0,
    name: params.name ?? '',
    category: params.category ?? '',
    tags: textsIn(params.tags),
    image: params.image ?? '',
    description: params.description ?? '',
    cookingTime: params.cookingTime ?? '',
    difficulty: params.difficulty ?? '',
    ingredients,
    ingredientCategories,
    steps: parseList(params.steps).flatMap(step => readStep(step) ?? []),
    sourceUrl: params.sourceUrl ?? '',
    servings: params.servings ?? '',
  }
  const groups = groupIngredientLines(ingredients.map(readIngredientLine), language, ingredientCategories)
  return {
    recipe,
    isValid: recipe.name.trim() !== '',
    normalizedIngredientGroups: groups.map(([name, items]) => ({
      name,
      ...getIngredientColors(name),
      items,
    })),
  }
}

const textsIn = (list: string | undefined) => parseList(list).filter(entry => typeof entry === 'string')

/** Steps came as plain texts once. */
function readStep(value: unknown): RecipeStep | undefined {
  const step = isRecord(value) ? value : { description: value }
  const description = trimmed(step.description)
  const image = trimmed(step.image)
  if (description) return image ? { description, image } : { description }
}
