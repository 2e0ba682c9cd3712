/*
 * Pins the short labels, including texts that must pass through unchanged.
 */
import { expect, test } from 'vitest'
import { formatDurationLabel } from './durationLabel'

// 1.25 hours rounds to 1.3, a range keeps the number next to its unit, and "minced" isn't read as
// minutes.
test.each([
  [undefined, '--'],
  ['  ', '--'],
  ['30分钟', '30min'],
  ['1小时30分钟', '1h 30min'],
  ['2.0小时', '2h'],
  ['1.25 小时', '1.3h'],
  ['约20 mins', '20min'],
  ['45 MIN', '45min'],
  ['10-15分钟', '15min'],
  ['半小时', '半h'],
  ['1h30m', '1h30m'],
  ['1 hour 15 minutes', '1h 15min'],
  ['5 minced cloves', '5 minced cloves'],
])('%s reads %s', (duration, label) => {
  expect(formatDurationLabel(duration)).toBe(label)
})
