import { formatRecipeIngredient } from '../../domain/ingredientLines'
import type { Recipe } from '../../domain/records'
import type { Pagination } from './pagination'

interface PrintedRecipe extends Pick<Recipe, 'name' | 'description' | 'ingredients' | 'steps' | 'tags'> {
  hasCover: boolean
  /** For each step. */
  hasPicture: boolean[]
  pagination: Pagination['pagination']
}

/** What the margins leave of a page of A5, less a little for fonts that run wider. As all here, 96 to the inch. */
const PAGE_HEIGHT = 710
const LARGE_TEXT = [13.5, 13, 12.5, 12, 11.5] as const
const SMALL_TEXT = [11.5, 11, 10.5] as const

/** How the style sheet places things. Half of it was found by measuring printed pages. */
const MEASURES = {
  'keep-together': { margins: 80, line: 158, lineGap: 8.6, step: 258, stepGap: 17.6, picture: [114, 82] },
  'tight-fit': { margins: 64, line: 165, lineGap: 6.3, step: 258, stepGap: 9.3, picture: [114, 82] },
  'section-flow': { margins: 52, line: 236, lineGap: 6.3, step: 469, stepGap: 9.3, picture: [140, 101] },
  'image-grid': { margins: 64, line: 236, lineGap: 6.3, step: 219, stepGap: 13.3, picture: [114, 82] },
} as const
/** On a page that is filled to its end all stands closer. */
const FULL_MEASURES = {
  'keep-together': { lineGap: 4, stepGap: 6.3 },
  'tight-fit': { lineGap: 4, stepGap: 6.3 },
  'section-flow': { lineGap: 4, stepGap: 6.3, picture: [114, 82] },
  'image-grid': { lineGap: 4, stepGap: 7.6, picture: [102, 75] },
} as const
const HEADING = 34
const COVER = { width: 184, height: 143 }

/**
 * The largest text with which a recipe ends on its page, or else on as few as it can: nobody can measure before the phone
 * prints, so it is guessed.
 */
export function fitToPage(recipe: PrintedRecipe): { textSize: number; isFull: boolean } {
  const sizes = recipe.pagination === 'image-grid' ? SMALL_TEXT : LARGE_TEXT
  const pages = sizes.map(size => countPages(recipe, size, size < sizes[0]))
  const textSize = sizes[pages.indexOf(Math.min(...pages))] ?? sizes[0]
  return { textSize, isFull: textSize < sizes[0] }
}

/** What a page that isn't the last leaves empty at its end, where a step has no room. */
const UNUSED = 60

function countPages(recipe: PrintedRecipe, size: number, isFull: boolean): number {
  const rest = guessHeight(recipe, size, isFull) - PAGE_HEIGHT
  return rest <= 0 ? 1 : 1 + Math.ceil(rest / (PAGE_HEIGHT - MEASURES[recipe.pagination].margins - UNUSED))
}

/** Rather too high than too low: a page that overflows by a line is worse than one with a line to spare. */
function guessHeight(recipe: PrintedRecipe, size: number, isFull: boolean): number {
  const { ingredients, steps, hasPicture, pagination } = recipe
  const measures = { ...MEASURES[pagination], ...(isFull && FULL_MEASURES[pagination]) }
  const isGrid = pagination === 'image-grid'

  const lineSize = isGrid ? 11.5 : 0.9 * size
  const lineHeights = ingredients.map(ingredient => {
    const lines = countLines(formatRecipeIngredient(ingredient), lineSize, measures.line)
    return 1.5 * lineSize * lines + measures.lineGap
  })
  const [pictureWidth, pictureHeight] = measures.picture
  const letterHeight = (isGrid ? 1.5 : 1.62) * size
  const stepHeights = steps.map(({ description }, index) => {
    if (!hasPicture[index]) return letterHeight * countLines(description, size, measures.step)
    const linesBeside = Math.ceil(pictureHeight / letterHeight)
    const lines = countLinesAround(description, size, measures.step, pictureWidth, linesBeside)
    return Math.max(pictureHeight, letterHeight * lines)
  })
  const rows = isGrid ? pairUp(stepHeights, isFull ? 0 : 110) : stepHeights

  const ingredientHeight = HEADING + sum(lineHeights)
  const stepHeight = HEADING + sum(rows) + measures.stepGap * rows.length
  const isSideBySide = pagination === 'keep-together' || pagination === 'tight-fit'
  const content = isSideBySide
    ? Math.max(ingredientHeight + 26, stepHeight)
    : HEADING + (sum(lineHeights) + 20) / 2 + 17 + stepHeight
  return measures.margins + introHeight(recipe) + content
}

/** The description begins beside the cover, and goes on below it. */
function introHeight({ name, tags, description, hasCover }: PrintedRecipe): number {
  const cover = hasCover ? COVER : { width: 0, height: 0 }
  const title = 46 + 29 * countLines(name, 23, 499 - cover.width) + (tags.length > 0 ? 19 : 0)
  if (!description?.trim()) return Math.max(title, cover.height)
  const linesBeside = Math.max(0, Math.ceil((cover.height - title - 8) / 19.5))
  const lines = countLinesAround(description.trim(), 12, 484, cover.width, linesBeside)
  return Math.max(title + 8 + 19.5 * lines, cover.height)
}

/** Two steps in a row are as high as the higher one. */
const pairUp = (heights: number[], least: number): number[] =>
  heights.flatMap((height, index) => (index % 2 ? [] : Math.max(height, heights[index + 1] ?? 0, least)))

const sum = (values: number[]): number => values.reduce((total, value) => total + value, 0)

/** Of a text that has a picture beside its first lines. */
function countLinesAround(
  text: string,
  size: number,
  width: number,
  pictureWidth: number,
  linesBeside: number,
): number {
  const narrow = countLines(text, size, width - pictureWidth)
  if (narrow <= linesBeside) return narrow
  return linesBeside + Math.ceil((1 - linesBeside / narrow) * countLines(text, size, width))
}

/** A Chinese character is as wide as high, a Latin letter half as wide. */
function countLines(text: string, size: number, width: number): number {
  const lengths = text.split('\n').map(line => {
    const wide = line.match(/[\u2e80-\uffef]/g)?.length ?? 0
    return wide + 0.53 * (line.length - wide)
  })
  return sum(lengths.map(length => Math.max(1, Math.ceil((length * size) / (width - size / 2)))))
}
