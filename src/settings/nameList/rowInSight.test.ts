import { expect, test } from 'vitest'
import { scrollOffsetOfRow } from './rowInSight'

test.each([
  ['second of 4', 1, 4, 0],
  ['last of 40', 39, 40, 39 * 50 - 0.7 * 350],
  ['third of 40', 2, 40, 0],
  ['fifth of 10', 4, 10, 25],
])('the %s rows comes well into sight', (_, index, count, offset) => {
  expect(scrollOffsetOfRow({ index, count, rowsHeight: count * 50, listHeight: 400 })).toBe(offset)
})
