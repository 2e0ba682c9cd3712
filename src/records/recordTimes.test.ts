/*
 * Checks the way from a stored timestamp to the shown time and back from an entered day and time.
 * Expected values are built from local dates, so they hold in whichever time zone the tests run.
 */
import { expect, test } from 'vitest'
import {
  buildCookRecordTimestamp,
  formatCookRecordDate,
  getCookRecordTime,
  hhmmFromStoredTime,
} from './recordTimes'

test('a record keeps its timestamp until its day or time changes', () => {
  // The seconds, milliseconds and +00:00 would be lost in a rebuilt timestamp, so equality proves
  // that the stored text itself came back.
  const createdAt = new Date(2024, 4, 1, 8, 30, 42, 123).toISOString().replace('Z', '+00:00')
  const record = { date: '2024-05-01', createdAt }
  expect(buildCookRecordTimestamp('2024-05-01', '08:30', record)).toBe(createdAt)
  expect(buildCookRecordTimestamp('2024-05-01', '08:31', record)).toBe(
    new Date(2024, 4, 1, 8, 31).toISOString(),
  )
  expect(buildCookRecordTimestamp('2024-05-02', '08:30', record)).toBe(
    new Date(2024, 4, 2, 8, 30).toISOString(),
  )

  // No time can be read from this one, so it is built anew although the day is the same.
  const unreadable = { date: '2024-02-29', createdAt: 'yesterday' }
  const lateEvening = buildCookRecordTimestamp('2024-02-29', '23:59', unreadable)
  expect(formatCookRecordDate(new Date(lateEvening))).toBe('2024-02-29')
  expect(getCookRecordTime(lateEvening)).toBe('23:59')
})

test.each([
  ['2023-02-29', '08:30'],
  ['2024-13-01', '08:30'],
  ['2024-05-00', '08:30'],
  ['2024-1-05', '08:30'],
  ['2024-05-01', '24:00'],
  ['2024-05-01', '7:05'],
  ['2024-05-01', '07:05:00'],
  ['2024-05-01', '--:--'],
])('%s %s is no day and time', (day, time) => {
  // Its day differs from those of the cases, so none can take the shortcut that returns the stored
  // timestamp.
  const unreadable = { date: '2024-01-01', createdAt: '' }
  expect(() => buildCookRecordTimestamp(day, time, unreadable)).toThrow('INVALID_RECORD_DATE_TIME')
})

test.each([
  [new Date(2024, 4, 1, 8, 30, 42).toISOString(), '08:30'],
  ['cooked around 7:45', '07:45'],
  ['25:10', '21:06'],
  [' ', '21:06'],
])('a record stored with %j shows %s', (stored, shown) => {
  // The fixed present, 21:06, is what shows when the text holds no valid time.
  expect(hhmmFromStoredTime(stored, new Date(2024, 4, 1, 21, 6))).toBe(shown)
})
