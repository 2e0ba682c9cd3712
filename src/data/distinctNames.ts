/** Names as a list may hold them: trimmed texts, none empty, none twice (the first one stays). */
export function distinctNames(names: unknown[]): string[] {
  return [...new Set(names.map(name => String(name ?? '').trim()).filter(name => name !== ''))]
}
