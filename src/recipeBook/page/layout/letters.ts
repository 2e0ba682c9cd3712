/** The letters of a text as a reader counts them: an emoji of several signs is one. */
export function lettersOf(text: string, language: string): string[] {
  // The web views of older phones can't tell.
  if (!('Segmenter' in Intl)) return Array.from(text)
  return Array.from(new Intl.Segmenter(language).segment(text), ({ segment }) => segment)
}

const SPACE = /^\s/
/** Letters of words that have spaces between them. */
const IN_WORD = /^[\p{Script=Latin}\p{Script=Cyrillic}\p{Script=Greek}\p{N}'’]/u
const CLOSING = /^[，。、；：！？）》」』”’…—,.;:!?)\]%℃°]/u
const OPENING = /^[（《「『“‘([]/u

/**
 * Where a text that has room for so many letters is best cut: as at the end of a line, not inside a word, and with no
 * comma left for the next page.
 */
export function endOfLine(letters: string[], room: number): number {
  for (let end = room; end > 0; end--) {
    const [last = '', next = ''] = letters.slice(end - 1, end + 1)
    if (SPACE.test(last)) return end
    if (SPACE.test(next)) return end + 1
    if (!CLOSING.test(next) && !OPENING.test(last) && !(IN_WORD.test(last) && IN_WORD.test(next))) return end
  }
  return room
}
