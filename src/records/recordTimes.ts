import { getCookRecordTime, readCookRecordTime } from '../domain/cookRecordTimes'
import { isMealTime } from '../domain/meals'
import { formatLocalPlanDate, parseLocalPlanDate } from '../domain/planDates'
import type { CookRecord } from '../domain/records'

export { getCookRecordTime }

/** YYYY-MM-DD of the local day, never the UTC one. */
export const formatCookRecordDate = formatLocalPlanDate

/** The HH:MM to show for a stored timestamp. One that tells no time gets the present one. */
export function hhmmFromStoredTime(stored: string, now = new Date()): string {
  const time = readCookRecordTime(stored)
  return isMealTime(time) ? time : getCookRecordTime(now.toISOString())
}

/** The timestamp to store for a local day and time. A record whose day and time stay keeps its own to the letter. */
export function buildCookRecordTimestamp(
  day: string,
  time: string,
  existingRecord?: Pick<CookRecord, 'date' | 'createdAt'>,
): string {
  if (existingRecord?.date === day && getCookRecordTime(existingRecord.createdAt) === time) {
    return existingRecord.createdAt
  }
  const date = parseLocalPlanDate(day)
  if (Number.isNaN(date.getTime()) || !isMealTime(time)) throw new Error('INVALID_RECORD_DATE_TIME')
  const [hours = 0, minutes = 0] = time.split(':').map(Number)
  date.setHours(hours, minutes, 0, 0)
  return date.toISOString()
}
