/**
 * Writes the order of the Chinese characters that name sorting uses, taken from Node's own collation.
 * Run with `npx tsx scripts/writeChineseOrder.ts` when a newer Unicode brings better readings.
 */
import { writeFileSync } from 'node:fs'

const FIRST_CHARACTER = 0x4e00
const LAST_CHARACTER = 0x9fff
const CHARACTERS_A_LINE = 100

const characters = Array.from({ length: LAST_CHARACTER - FIRST_CHARACTER + 1 }, (_, index) =>
  String.fromCharCode(FIRST_CHARACTER + index),
)

function orderedText(locale: string): string {
  const ordered = characters.toSorted(new Intl.Collator(locale).compare).join('')
  return ordered.replace(new RegExp(`.{${CHARACTERS_A_LINE}}`, 'g'), '$&\n')
}

writeFileSync(
  new URL('../src/domain/chineseOrder.ts', import.meta.url),
  `// Written by scripts/writeChineseOrder.ts. Line breaks are only for the reader.

export const PINYIN_ORDER = \`
${orderedText('zh-Hans-u-co-pinyin')}\`

export const STROKE_ORDER = \`
${orderedText('zh-Hant-u-co-stroke')}\`
`,
)
