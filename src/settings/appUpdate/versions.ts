/** The numbers of a version such as "2.1.10" or "v2.1"; null for any other text, "2.2.0-beta" among them. */
export function parseNumericVersion(text: string): number[] | null {
  const numbers = text.trim().replace(/^v/i, '')
  return /^\d+(\.\d+)*$/.test(numbers) ? numbers.split('.').map(Number) : null
}

/** Whether both texts are versions and the candidate is the greater one: 2.1.10 is newer than 2.1.9. */
export function isVersionNewer(candidate: string, current: string): boolean {
  const left = parseNumericVersion(candidate)
  const right = parseNumericVersion(current)
  if (!left || !right) return false
  for (let place = 0; place < Math.max(left.length, right.length); place += 1) {
    const difference = (left[place] ?? 0) - (right[place] ?? 0)
    if (difference !== 0) return difference > 0
  }
  return false
}
