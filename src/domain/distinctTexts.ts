/** The texts of a list, trimmed: none empty, none twice (the first one stays). Anything else is turned into text. */
export function distinctTexts(texts: unknown[]): string[] {
  return [...new Set(texts.map(text => String(text ?? '').trim()))].filter(text => text !== '')
}
