import type { Recipe } from '../../domain/records'

/** How a recipe may break across pages. The same names stand in the document's classes. */
export interface Pagination {
  classes: string[]
  pagination: 'image-grid' | 'tight-fit' | 'keep-together' | 'section-flow'
  isKeptTogether: boolean
}

/** Guesses from its texts and step pictures what fits on one page. */
export function paginate(
  recipe: Pick<Recipe, 'description' | 'ingredients' | 'steps'>,
  stepImages: number,
): Pagination {
  const lines = recipe.ingredients.length
  const steps = recipe.steps.length
  const stepLetters = recipe.steps.reduce((sum, { description }) => sum + description.length, 0)
  const introLetters = recipe.description?.trim().length ?? 0
  const weight =
    lines + 2 * steps + 7 * stepImages + 2 * Math.ceil(introLetters / 80) + 2 * Math.ceil(stepLetters / 120)

  const hasManyImages = stepImages >= 4
  const isLong = !hasManyImages && (lines >= 11 || steps >= 9 || weight >= 31 || stepLetters >= 500)
  const isKeptTogether = !hasManyImages && !isLong
  const isTight = isKeptTogether && (weight >= 27 || (lines >= 8 && (steps >= 7 || stepLetters >= 120)))
  const classes = [
    isLong && 'long-text-recipe',
    isKeptTogether && 'keep-together-recipe',
    isTight && 'tight-fit-recipe',
    hasManyImages && 'many-step-images',
    stepImages >= 9 && 'step-image-gallery',
  ].filter(name => name !== false)
  const whole = isTight ? 'tight-fit' : 'keep-together'
  const flowing = hasManyImages ? 'image-grid' : 'section-flow'
  return { classes, pagination: isKeptTogether ? whole : flowing, isKeptTogether }
}
