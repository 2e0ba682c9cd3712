import { isMealTime } from '../domain/meals'
import { formatLocalPlanDate, parseLocalPlanDate } from '../domain/planDates'
import type { CookRecord } from '../domain/records'

/** YYYY-MM-DD of the local day, never the UTC one. */
export const formatCookRecordDate = formatLocalPlanDate

/** The local HH:MM at which a meal was cooked; "--:--" for a text that tells no time. */
export function getCookRecordTime(timestamp: string): string {
  const date = new Date(timestamp)
  if (Number.isNaN(date.getTime())) return '--:--'
  return [date.getHours(), date.getMinutes()].map(part => String(part).padStart(2, '0')).join(':')
}

/**
 * The HH:MM to show for a stored timestamp. Some records hold a bare "7:45" instead; one that tells no time at
 * all gets the present one.
 */
export function hhmmFromStoredTime(stored: string, now = new Date()): string {
  const time = getCookRecordTime(stored.trim())
  if (isMealTime(time)) return time
  const [, hours = '', minutes] = /(?<!\d)(\d|[01]\d|2[0-3]):([0-5]\d)/.exec(stored) ?? []
  return hours ? `${hours.padStart(2, '0')}:${minutes}` : getCookRecordTime(now.toISOString())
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
