/*
 * Checks how a month is laid out in weeks, and how records are filtered by month, grouped by day
 * and ordered.
 */
import { expect, test } from 'vitest'
import type { CookRecord } from '../../domain/records'
import { getMonthRecords, groupByDay } from '../recordLists'
import { buildCalendarWeeks } from './calendarWeeks'

/**
 * Months count from 1 here and from 0 in Date.
 */
const month = (year: number, number: number) => new Date(year, number - 1, 1, 12)

// The 1st's weekday and the month's length give the weeks: 0 + 28 fills exactly 4, while 6 + 31 =
// 37 needs 6.
test.each([
  [2026, 2, 4, 0, 28],
  [2026, 8, 6, 6, 31],
  [2024, 2, 5, 4, 29],
])('%i-%i fills %i weeks from weekday %i on', (year, number, weeks, firstWeekday, length) => {
  const calendar = buildCalendarWeeks(month(year, number))
  expect(calendar).toHaveLength(weeks)
  expect(calendar[0]?.findIndex(Boolean)).toBe(firstWeekday)
  const days = calendar.flat().filter(day => day !== null)
  expect([days.length, days.at(-1)?.slice(-2)]).toEqual([length, String(length)])
})

test('a month lists its records by day, the latest first', () => {
  const record = (id: number, date: string, createdAt: string) => ({ id, date, createdAt }) as CookRecord
  const records = [
    record(1, '2025-03-05', '2025-03-05T10:00:00.000Z'),
    record(2, '2025-03-09', '2025-03-09T01:00:00.000Z'),
    record(3, '2025-03-05', '2025-03-05T04:00:00.000Z'),
    record(4, '2025-03-05', '2025-03-05T10:00:00.000Z'),
    record(5, '2025-04-01', '2025-03-31T17:00:00.000Z'),
  ]
  // Record 5 was created in March by its timestamp but is dated April, and is left out: the date
  // decides.
  const days = [...groupByDay(getMonthRecords(records, '2025-03'))]
  expect(days.map(([day, { length }]) => [day, length])).toEqual([
    ['2025-03-09', 1],
    ['2025-03-05', 3],
  ])
  // Records 4 and 1 share a time, so the higher id comes first.
  expect(days[1]?.[1].map(({ id }) => id)).toEqual([4, 1, 3])
})
