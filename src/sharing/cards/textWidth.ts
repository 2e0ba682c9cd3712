/** As wide as high, like all Chinese letters. */
const isSquare = (letter: string) => letter > '\u2E7F'

/** The width of a text, in letters as wide as high; of the others each takes `narrow` of that. */
export const textWidth = (text: string, narrow: number): number =>
  [...text].reduce((width, letter) => width + (isSquare(letter) ? 1 : narrow), 0)
