/*
 * Moves a test clock by hand to show which touches count, given the 300 ms limit.
 */
import { expect, test } from 'vitest'
import { passTime } from './clock.node'
import { firstTouchOnly } from './doubleTouch'

test('a double touch takes one row of a list, two touches take two', () => {
  const rows = ['soup', 'stew', 'pie']
  const onFirstTouch = firstTouchOnly()
  const takeFirstRow = () => onFirstTouch(() => rows.shift())
  takeFirstRow()
  passTime(150)
  takeFirstRow()
  expect(rows).toEqual(['stew', 'pie'])
  // The ignored touch at 150 didn't restart the wait: 150 + 200 = 350 ms since the first.
  passTime(200)
  takeFirstRow()
  expect(rows).toEqual(['pie'])
})
