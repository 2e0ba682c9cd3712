import { expect, test } from 'vitest'
import { formatServings, normalizeServings, stepServings } from './servings'

test.each([
  ['0.3', 0.3],
  ['2', 2],
  [99, 99],
  ['0', undefined],
  ['100', undefined],
  ['', undefined],
  ['abc', undefined],
  [Number.NaN, undefined],
  [undefined, undefined],
])('a serving count of %o counts as %o', (entered, servings) => {
  expect(normalizeServings(entered)).toBe(servings)
})

test.each([
  [2, 1, 3],
  [98.5, 1, 99],
  [1.5, -1, 0.5],
  [0.7, -1, 0.5],
  [2.005, 1, 3.01],
] as const)('%d servings stepped by %d are %d', (servings, step, result) => {
  expect(stepServings(servings, step)).toBe(result)
})

test('servings show without trailing zeros', () => {
  expect([2.5, 3, 1.005, 2 / 3].map(formatServings)).toEqual(['2.5', '3', '1.01', '0.67'])
})
