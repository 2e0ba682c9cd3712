import { HEADING_WORDS, readHeading } from './headings'
import { endsSentence } from './sentences'

const HEADING = Object.values(HEADING_WORDS).flat().join('|')
/** 「用料 鸡蛋 3个 做法 打散」, "Ingredients 3 eggs Method Beat the eggs", but not "Add the ingredients to the pan". */
const WITHIN_LINE = new RegExp(
  `(?<=^|[\\s，。；;！])[【［[]?(?:${HEADING})(?:(?=[】］\\]]|\\s{0,3}[:：])|\\s{1,3}(?=\\S))`,
  'giu',
)
/** "For the sauce 2 tbsp honey", "To serve: 4 buns" */
const GROUP = /\b(For the [a-z ]{3,30}|To serve):? (?=[\d¼-¾⅐-⅞])/g
const LONGEST_HEADING = 40

/**
 * The lines of a text that has lost its line breaks, as the text of pages has, and many a note. They begin at headings
 * and numbers, and wherever Chinese has a space.
 */
export function restoreBreaks(line: string): string[] {
  let count = 0
  const broken = line.replace(WITHIN_LINE, (heading, place) => {
    const next = line.slice(place + heading.length).trimStart()
    if (/^[a-z]/.test(heading) || /^[a-z]/.test(next)) return heading
    count++
    return `\n${heading.replace(/\s+$/, '：')}`
  })
  const lines = broken.replace(GROUP, '\n$1\n').split('\n').flatMap(breakAtSpaces).filter(Boolean)
  // A page's menu: "Ingredients Method Comments (12)"
  if (count > 1 && lines.every(readHeading)) return []
  // 「红烧肉的做法」
  const others = lines.filter(text => text.length < LONGEST_HEADING && readHeading(text)?.before)
  return count + others.length < 2 ? [line] : lines
}

function breakAtSpaces(text: string): string[] {
  const lines: string[] = []
  for (const word of text.split(/\s+/)) {
    const above = lines.at(-1)
    if (above !== undefined && goesOn(above, word)) lines.splice(-1, 1, `${above} ${word}`)
    else lines.push(word)
  }
  return lines
}

/** 「煮 10 分鐘」, "Tip everything into a pot." */
const goesOn = (above: string, word: string): boolean =>
  (/[^\p{Script=Han}\p{P}]$/u.test(above) || /^[^\p{Script=Han}\p{P}]/u.test(word)) &&
  !endsSentence(above) &&
  (above.length > LONGEST_HEADING || /^[a-z]/.test(word) || !readHeading(above))
