/*
 * Checks that the list of photos stays free of duplicates, within its limit and numbered without
 * gaps when photos are added or removed.
 */
import { expect, test } from 'vitest'
import { withImages, withoutImage } from './importImages'

test('nine photos find room, each once and in their order', () => {
  const five = withImages(['a', 'b', 'c', 'd', 'e'])([])
  // "a" is there already and the second "f" is a repeat, which leaves eleven photos; the cut after
  // nine drops "j" and "k".
  const full = withImages(['f', 'a', 'f', 'g', 'h', 'i', 'j', 'k'])(five)
  expect(full.map(image => image.localUri).join('')).toBe('abcdefghi')
  // Photos added in one call can share the clock's time, so it is the counter in the id that keeps
  // them apart.
  expect(new Set(full.map(image => image.id)).size).toBe(9)
  // This removes "b". The photos behind it move up, so "c" goes from order 2 to 1.
  const rest = withoutImage(full[1]?.id ?? '')(full)
  expect(rest.map(image => `${image.localUri}${image.order}`).join(' ')).toBe('a0 c1 d2 e3 f4 g5 h6 i7')
})
