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

const isReadAloud = (locale: string) => locale.startsWith('zh') && !locale.startsWith('zh-Hant')

/** Traditional Chinese counts strokes, Simplified reads aloud; both put Chinese before Latin names. */
function alphabetOf(locale: string): Alphabet {
  const chinese = isReadAloud(locale) ? PINYIN_ORDER : locale.startsWith('zh') ? STROKE_ORDER : ''
  const alphabet = alphabets.get(locale) ?? createAlphabet(DIGITS + chinese + LETTERS)
  alphabets.set(locale, alphabet)
  return alphabet
}

/**
 * What sounds otherwise in a kitchen than where the order has it, with a character of that sound: 重庆 belongs
 * under C, while 重口味 stays under Z.
 */
const KITCHEN_READINGS: Record<string, string> = {
  ...{ 重庆: '虫庆', 重阳: '虫阳', 咖喱: '嘎喱', 单县: '善县' },
  ...{ 茄: '切', 蛤: '格', 扒: '爬', 粘: '年', 粢: '慈', 参: '深', 藏: '葬', 刨: '报' },
  ...{ 长: '常', 厦: '夏', 调: '条', 什: '十', 地: '弟', 佛: '仏' },
}
const OTHERWISE_READ = new RegExp(Object.keys(KITCHEN_READINGS).join('|'), 'g')

/** Remembers each name, as a sort asks for it many times. */
function createReader() {
  const read = new Map<string, string>()
  return (name: string): string => {
    const known = read.get(name)
    if (known !== undefined) return known
    const sound = name.replace(OTHERWISE_READ, characters => KITCHEN_READINGS[characters] ?? characters)
    read.set(name, sound)
    return sound
  }
}

/**
 * Compares names as people of that language expect them in a list. The phone's script engine is slow at it
 * and need not know the Chinese orders, so it is asked only about accents, letter case and rare characters.
 */
export function createNameComparer(locale: string): (a: string, b: string) => number {
  const alphabet = alphabetOf(locale)
  const platform = new Intl.Collator(locale)
  const read = isReadAloud(locale) ? createReader() : (name: string) => name
  return (one, other) => {
    const a = read(one)
    const b = read(other)
    const length = Math.min(a.length, b.length)
    let index = 0
    while (index < length && a.charCodeAt(index) === b.charCodeAt(index)) index++
    if (index === length) return a.length - b.length
    const placeOfA = alphabet[a.charCodeAt(index)]
    const placeOfB = alphabet[b.charCodeAt(index)]
    return placeOfA && placeOfB && placeOfA !== placeOfB ? placeOfA - placeOfB : platform.compare(a, b)
  }
}
