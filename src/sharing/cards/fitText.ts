import type { TextStyle } from 'react-native'

/** As wide as high, like all Chinese letters. */
const isSquare = (letter: string) => letter > '\u2E7F'

/** The width of a text, in letters as wide as high; of the others each takes `narrow` of that. */
export const textWidth = (text: string, narrow: number): number =>
  [...text.replaceAll('\u2060', '')].reduce((width, letter) => width + (isSquare(letter) ? 1 : narrow), 0)

interface TextRoom {
  /** In points. */
  width: number
  lines: number
  smallest: number
  /** How wide the face draws a letter that isn't Chinese, as a part of its size. */
  narrow?: number
}

/** What makes a long name smaller before it is cut. */
export function fitText(name: string, style: TextStyle, room: TextRoom) {
  const { fontSize = 0, lineHeight = 0, letterSpacing = 0 } = style
  let size = fontSize
  while (size > room.smallest && !fits(name, style, room, size)) size = Math.max(room.smallest, size - 1)
  const scale = size / fontSize
  // Whole points: the browser's picture counts the lines by them.
  return { fontSize: size, lineHeight: Math.round(lineHeight * scale), letterSpacing: letterSpacing * scale }
}

/** Lines end after a space, and beside each Chinese letter that no joiner holds. */
const LINE_ENDS =
  /(?<= )|(?<=[\u2E80-\u{10FFFF}])(?![ \u00A0\u2060])|(?<![\u00A0\u2060])(?=[\u2E80-\u{10FFFF}])/u

/** Whether letters of this size show all of a text, no word broken. */
export function fits(
  text: string,
  { fontSize = 0, letterSpacing = 0 }: TextStyle,
  { width, lines, smallest, narrow = 0.57 }: TextRoom,
  size = smallest,
): boolean {
  const measure = (part: string) =>
    size * (textWidth(part, narrow) + (part.length * letterSpacing) / fontSize)
  let line = 1
  let used = 0
  for (const word of text.split(LINE_ENDS)) {
    const shown = measure(word.trimEnd())
    if (shown > width) return false
    if (used + shown > width) {
      line++
      used = 0
    }
    used += measure(word)
  }
  return line <= lines
}
