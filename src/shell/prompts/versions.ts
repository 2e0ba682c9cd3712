/** "2.1.9" of " v2.1.9"; "0.0.0" when there is nothing to read. */
export function normalizeVersion(text: unknown): string {
  return (typeof text === 'string' && text.trim().replace(/^v/i, '')) || '0.0.0'
}

/** Major, minor and patch. What is missing or no number counts as 0. */
function parseVersion(text: string): [number, number, number] {
  const [major, minor, patch] = normalizeVersion(text)
    .split('.')
    .map(part => Number(part) || 0)
  return [major ?? 0, minor ?? 0, patch ?? 0]
}

/** Above 0 when `a` is the newer version, below when `b` is. */
export function compareVersion(a: string, b: string): number {
  const [one, other] = [parseVersion(a), parseVersion(b)]
  return one[0] - other[0] || one[1] - other[1] || one[2] - other[2]
}
