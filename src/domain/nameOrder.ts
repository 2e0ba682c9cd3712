import { PINYIN_ORDER, STROKE_ORDER } from './chineseOrder'

const DIGITS = '0123456789'
const LETTERS = 'abcdefghijklmnopqrstuvwxyz'

/** By character code: its place in the alphabet, or 0 where only the platform knows. */
type Alphabet = Uint16Array

function createAlphabet(characters: string): Alphabet {
  const places = new Uint16Array(0x10000)
  const ordered = characters.replaceAll('\n', '')
  for (let index = 0; index < ordered.length; index++) places[ordered.charCodeAt(index)] = index + 1
  for (const letter of LETTERS) places[letter.toUpperCase().charCodeAt(0)] = places[letter.charCodeAt(0)] ?? 0
  return places
}

const alphabets = new Map<string, Alphabet>()

/** Traditional Chinese counts strokes, Simplified reads aloud; both put Chinese before Latin names. */
function alphabetOf(locale: string): Alphabet {
  const chinese = locale.startsWith('zh-Hant') ? STROKE_ORDER : locale.startsWith('zh') ? PINYIN_ORDER : ''
  const alphabet = alphabets.get(locale) ?? createAlphabet(DIGITS + chinese + LETTERS)
  alphabets.set(locale, alphabet)
  return alphabet
}

/**
 * Compares names as people of that language expect them in a list. The phone's script engine is slow at it
 * and need not know the Chinese orders, so it is asked only about accents, letter case and rare characters.
 */
export function createNameComparer(locale: string): (a: string, b: string) => number {
  const alphabet = alphabetOf(locale)
  const platform = new Intl.Collator(locale)
  return (a, b) => {
    const length = Math.min(a.length, b.length)
    let index = 0
    while (index < length && a.charCodeAt(index) === b.charCodeAt(index)) index++
    if (index === length) return a.length - b.length
    const placeOfA = alphabet[a.charCodeAt(index)]
    const placeOfB = alphabet[b.charCodeAt(index)]
    return placeOfA && placeOfB && placeOfA !== placeOfB ? placeOfA - placeOfB : platform.compare(a, b)
  }
}
