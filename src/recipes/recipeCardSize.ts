/** All cards of a list are equally high, so that one of thousands knows its place without drawing the others. */

/** What the outlines of the handdrawn and illustrated styles add. */
const OUTLINES = 9

interface Surroundings {
  /** How much larger than usual the user wants texts. */
  fontScale: number
  outlined: boolean
}

/** A row holds its picture or four lines of text, whichever is higher. */
export function recipeRowHeight({ fontScale, outlined }: Surroundings): number {
  return Math.ceil(Math.max(78, 70 * fontScale + 11) + 20 + (outlined ? OUTLINES : 0))
}

export const TILE_PICTURE_SHAPE = 1.18

/** A tile holds its picture, two lines for the name and one below. */
export function recipeTileHeight(width: number, { fontScale, outlined }: Surroundings): number {
  return Math.ceil(width / TILE_PICTURE_SHAPE + 58 * fontScale + 26 + (outlined ? OUTLINES : 0))
}
