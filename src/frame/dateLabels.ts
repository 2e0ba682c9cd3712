import { parseLocalPlanDate } from '../domain/planDates'
import type { ResolvedLanguage } from './languageChoice'
import type { Translate } from './texts'

const ENGLISH_MONTHS = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
]

/** "December", or "12月". */
export function monthTitle(month: Date, language: ResolvedLanguage): string {
  return (language === 'en' && ENGLISH_MONTHS[month.getMonth()]) || `${month.getMonth() + 1}月`
}

/** "Dec 2025", or "2025年12月". */
export function yearMonthLabel(month: Date, language: ResolvedLanguage): string {
  const title = monthTitle(month, language)
  return language === 'en'
    ? `${title.slice(0, 3)} ${month.getFullYear()}`
    : `${month.getFullYear()}年${title}`
}

/** "Dec 17", or "12月17日", of a YYYY-MM-DD. */
export function monthDayLabel(day: string, language: ResolvedLanguage): string {
  const date = parseLocalPlanDate(day)
  const title = monthTitle(date, language)
  return language === 'en' ? `${title.slice(0, 3)} ${date.getDate()}` : `${title}${date.getDate()}日`
}

/** "12/17" */
export const shortDate = (date: Date): string => `${date.getMonth() + 1}/${date.getDate()}`

/** "Wed", or "周三", of a date or a YYYY-MM-DD. */
export function weekdayName(day: Date | string, t: Translate): string {
  const date = typeof day === 'string' ? parseLocalPlanDate(day) : day
  return t(`plan.weekday${date.getDay()}`)
}

/** "Wed", or "三", for the third day of a week that begins on Sunday: heads the column of a calendar. */
export function weekdayHeader(weekday: number, t: Translate): string {
  return t(`plan.weekday${weekday}`).replace(/^[周週]/, '')
}
