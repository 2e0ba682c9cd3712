/**
 * Writes which Simplified characters stand for Traditional ones, taken from ICU. Node has no such table, its tool
 * `uconv` (Debian's icu-devtools) does.
 * Run with `npx tsx scripts/writeSimplifiedCharacters.ts` when a newer Unicode knows more.
 */
import { execFileSync } from 'node:child_process'
import { writeFileSync } from 'node:fs'

const FIRST_CHARACTER = 0x4e00
const LAST_CHARACTER = 0x9fff
const CHARACTERS_A_LINE = 100

const characters = Array.from({ length: LAST_CHARACTER - FIRST_CHARACTER + 1 }, (_, index) =>
  String.fromCharCode(FIRST_CHARACTER + index),
)
const convert = ['-x', 'Traditional-Simplified', '-f', 'utf8', '-t', 'utf8']
const simplified = execFileSync('uconv', convert, { input: characters.join('\n'), encoding: 'utf8' }).split(
  '\n',
)
const changed = characters.flatMap((character, index) =>
  character === simplified[index] ? [] : { character, simplified: simplified[index] },
)
const inLines = (text: string) => text.replace(new RegExp(`.{${CHARACTERS_A_LINE}}`, 'g'), '$&\n')

writeFileSync(
  new URL('../src/domain/simplifiedCharacterTable.ts', import.meta.url),
  `// Written by scripts/writeSimplifiedCharacters.ts. Line breaks are only for the reader.

export const TRADITIONAL = \`
${inLines(changed.map(({ character }) => character).join(''))}\`

/** Each in the place of its Traditional one. */
export const SIMPLIFIED = \`
${inLines(changed.map(each => each.simplified).join(''))}\`
`,
)
