/** The value of a stored JSON text, or the fallback when there is none or it can't be read. Its shape is unchecked. */
export function parseJson(text: string | null | undefined, fallback: unknown): unknown {
  if (!text) return fallback
  try {
    return JSON.parse(text)
  } catch {
    return fallback
  }
}

/** A stored JSON list, or an empty one in place of anything else. Its elements are unchecked. */
export function parseList(text: string | null | undefined): unknown[] {
  const stored = parseJson(text, [])
  return Array.isArray(stored) ? stored : []
}

/** An object with members: neither null nor a list. */
export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value)
}
