import { parseJson } from '../../domain/json'

// Finds data in a page's scripts: JSON that is cut off, quoted or mixed with code. Like the readers of tags, these
// go over a page only once.

/** Replaces "\u4e00" by what it stands for. */
export const decodeJsonString = (text: string): string =>
  text.replace(/\\u([\da-f]{4})/gi, (_, digits) => String.fromCharCode(Number.parseInt(digits, 16)))

/** An address as JSON or HTML has it, with its slashes and ampersands escaped. */
export const decodeAddress = (text: string): string =>
  decodeJsonString(text).replaceAll('\\/', '/').replaceAll('&amp;', '&').trim()

/** The texts that stand under one of these keys ("url|pic"), escaped as they are. */
export function* readJsonTexts(text: string, keys: string): Generator<{ value: string; start: number }> {
  const opening = new RegExp(`"(?:${keys})"\\s*:\\s*"`, 'g')
  for (let found = opening.exec(text); found; found = opening.exec(text)) {
    const end = closingQuote(text, opening.lastIndex)
    if (end < 0) return
    yield { value: text.slice(opening.lastIndex, end), start: found.index }
    opening.lastIndex = end + 1
  }
}

/** The list whose "[" stands at the start, with all lists in it; null when the text ends first. */
export function extractBalancedSegment(text: string, start: number): string | null {
  const mark = /["[\]]/g
  mark.lastIndex = start
  let depth = 0
  for (let found = mark.exec(text); found; found = mark.exec(text)) {
    if (found[0] === '"') {
      const end = closingQuote(text, mark.lastIndex)
      if (end < 0) return null
      mark.lastIndex = end + 1
    } else {
      depth += found[0] === '[' ? 1 : -1
      if (!depth) return text.slice(start, mark.lastIndex)
    }
  }
  return null
}

function closingQuote(text: string, from: number): number {
  const mark = /\\.|"/gs
  mark.lastIndex = from
  let found = mark.exec(text)
  while (found && found[0] !== '"') found = mark.exec(text)
  return found?.index ?? -1
}

/** A value of parsed JSON and all that is in it, each before what it holds. It may be nested deeper than calls may be. */
export function* walkJson(
  value: unknown,
  valuesIn: (holder: object) => unknown[] = Object.values,
): Generator<unknown> {
  const waiting = [value]
  while (waiting.length) {
    const next = waiting.pop()
    yield next
    if (typeof next !== 'object' || next === null) continue
    for (const inner of [...valuesIn(next)].reverse()) waiting.push(inner)
  }
}

/** A text of JSON as the app reads it; what no parser takes is read as well as it can be. */
export function decodeInlineJsonText(raw: string): string {
  const parsed = parseJson(`"${raw}"`, null)
  if (typeof parsed === 'string') return parsed
  return decodeJsonString(raw)
    .replaceAll('\\n', '\n')
    .replaceAll('\\t', '\t')
    .replaceAll('\\"', '"')
    .replaceAll('\\\\', '\\')
}
