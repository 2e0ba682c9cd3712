import type { TextStyle } from 'react-native'

/** As wide as high, like all Chinese letters. */
const isSquare = (letter: string) => letter > '\u2E7F'

/** The width of a text, in letters as wide as high; of the others each takes `narrow` of that. */
export const textWidth = (text: string, narrow: number): number =>
  [...text].reduce((width, letter) => width + (isSquare(letter) ? 1 : narrow), 0)

interface TextRoom {
  /** In points. */
  width: number
  lines: number
  smallest: number
  /** How wide the face draws a letter that isn't Chinese, as a part of its size. */
  narrow?: number
}

/** What makes a long name smaller before it is cut. */
export function fitText(name: string, style: TextStyle, { width, lines, smallest, narrow = 0.57 }: TextRoom) {
  const { fontSize = 0, lineHeight = 0, letterSpacing = 0 } = style
  const spacing = letterSpacing / fontSize
  // Chinese may break after every letter.
  const words = (name.match(/[\u2E80-\u{10FFFF}]|[^\s\u2E80-\u{10FFFF}]+\s*/gu) ?? []).map(
    word => textWidth(word, narrow) + word.length * spacing,
  )
  let size = fontSize
  while (size > smallest && countLines(words, width / size) > lines) size--
  const scale = size / fontSize
  // Whole points: the browser's picture counts the lines by them.
  return { fontSize: size, lineHeight: Math.round(lineHeight * scale), letterSpacing: letterSpacing * scale }
}

function countLines(words: number[], room: number): number {
  let lines = 1
  let used = 0
  for (const width of words) {
    used += width
    if (used <= room) continue
    lines++
    used = width
  }
  return lines
}
