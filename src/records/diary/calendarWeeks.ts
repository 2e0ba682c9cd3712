import { formatCookRecordDate } from '../recordTimes'

/** Noon of the first day of the month so many months away. */
export function firstOfMonth(date: Date, monthsAway = 0): Date {
  return new Date(date.getFullYear(), date.getMonth() + monthsAway, 1, 12)
}

/** YYYY-MM */
export const getMonthKey = (month: Date): string => formatCookRecordDate(month).slice(0, 7)

/** The days of a month in weeks that begin on Sunday; null where a week reaches into the next or last month. */
export function buildCalendarWeeks(month: Date): (string | null)[][] {
  const first = firstOfMonth(month)
  const length = new Date(month.getFullYear(), month.getMonth() + 1, 0).getDate()
  const weeks = Math.ceil((first.getDay() + length) / 7)
  return Array.from({ length: weeks }, (_, week) =>
    Array.from({ length: 7 }, (_, weekday) => {
      const day = week * 7 + weekday - first.getDay() + 1
      return day < 1 || day > length ? null : `${getMonthKey(month)}-${String(day).padStart(2, '0')}`
    }),
  )
}
