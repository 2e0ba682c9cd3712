import { expect, test } from 'vitest'
import { parseLocalPlanDate } from '../../domain/planDates'
import { getShownWeek, getWeekAfterDrag } from './weekTurning'

test.each([
  ['2025-03-09', 0], // a Sunday closes its week
  ['2025-03-10', 1],
  ['2025-03-31', 3], // the clocks have changed in between
  ['2025-06-01', 3],
  ['2024-06-01', -3],
])('%s shows week %i', (date, week) => {
  expect(getShownWeek(date, parseLocalPlanDate('2025-03-05'))).toBe(week)
})

test.each([
  ['to the left', 0, { x: -120, y: 10 }, 1],
  ['to the right', 0, { x: 120, y: 10 }, -1],
  ['too short', 0, { x: -100, y: 0 }, 0],
  ['too steep', 0, { x: -120, y: 80 }, 0],
  ['beyond the last week', 3, { x: -300, y: 0 }, 3],
  ['beyond the first week', -3, { x: 300, y: 0 }, -3],
])('a drag %s', (_, week, drag, after) => {
  expect(getWeekAfterDrag(week, drag, 412)).toBe(after)
})
