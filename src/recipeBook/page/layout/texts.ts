import { make } from './elements'
import type { PageSetter, Piece } from './PageSetter'

/** No page has room for more. What lies beyond isn't even tried. */
const MOST_LETTERS = 5000
/** Part of a page that may stay empty, so that a text begins and ends on the same one. */
const MAY_STAY_EMPTY = 0.2

/** Puts a paragraph with a text, or with the part of it that is left for another page, into what it stands in. */
type Frame = (paragraph: HTMLElement, isContinued: boolean) => HTMLElement

/** A text that goes on over as many pages as it needs. */
export function textPiece(text: string, frame: Frame, isContinued = false): Piece {
  const paragraph = make('p', '', text.slice(0, MOST_LETTERS))
  const element = frame(paragraph, isContinued)
  return {
    element,
    divide(setter, isFreshPage) {
      const page = element.closest('.page-body')?.clientHeight ?? 0
      if (!isFreshPage && setter.roomBelow(element, 'top') < MAY_STAY_EMPTY * page) return
      const length = cutToFit(setter, element, paragraph, text)
      return length > 0 ? [textPiece(text.slice(length), frame, true)] : undefined
    },
  }
}

/** Leaves as much of the text in the paragraph as there is room for, and tells how long that part is. */
function cutToFit(setter: PageSetter, element: Element, paragraph: HTMLElement, text: string): number {
  const letters = lettersOf(text.slice(0, MOST_LETTERS), setter.data.language)
  const fitsWith = (count: number) => {
    paragraph.textContent = letters.slice(0, count).join('')
    return setter.fits(element)
  }
  let room = 0
  let most = letters.length - 1
  while (room < most) {
    const middle = Math.ceil((room + most) / 2)
    if (fitsWith(middle)) room = middle
    else most = middle - 1
  }
  fitsWith(endOfLine(letters, room))
  return paragraph.textContent?.length ?? 0
}

/** One does for the page: it has one language. */
let wordFinder: Intl.Segmenter | undefined

/** Has the lines of a name end between words, also where no spaces part them: 「番茄鸡蛋 / 软米饭」. */
export function keepWords(paragraph: HTMLElement, language: string): HTMLElement {
  if (!('Segmenter' in Intl)) return paragraph
  wordFinder ??= new Intl.Segmenter(language, { granularity: 'word' })
  const words = wordFinder.segment(paragraph.textContent ?? '')
  paragraph.textContent = ''
  let followsWord = false
  for (const { segment, isWordLike = false } of words) {
    if (followsWord && isWordLike) paragraph.append(make('wbr'))
    paragraph.append(segment)
    followsWord = isWordLike
  }
  paragraph.classList.add('whole-words')
  return paragraph
}

/** How wide a text is, roughly, in Latin letters: Chinese ones are twice as wide. */
export const widthOf = (text: string): number => text.length + (text.match(/[\u2e80-\uffef]/g)?.length ?? 0)

/** The letters of a text as a reader counts them: an emoji of several signs is one. */
function lettersOf(text: string, language: string): string[] {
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
function endOfLine(letters: string[], room: number): number {
  for (let end = room; end > 0; end--) {
    const [last = '', next = ''] = letters.slice(end - 1, end + 1)
    if (SPACE.test(last)) return end
    if (SPACE.test(next)) return end + 1
    if (!CLOSING.test(next) && !OPENING.test(last) && !(IN_WORD.test(last) && IN_WORD.test(next))) return end
  }
  return room
}
