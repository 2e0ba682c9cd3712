import { formatLocalPlanDate, getMondayOfPlanWeek, parseLocalPlanDate } from '../domain/planDates'
import type { Plan } from '../domain/records'
import { shortDate } from '../frame/dateLabels'
import type { Translate } from '../frame/texts'

const DAY_MS = 86_400_000
/** Days can be planned this many weeks back and ahead. */
export const FURTHEST_WEEK = 3

/** Noon of the seven days, Monday first, of the week so many weeks after today's. */
export function getWeekDates(offset: number, today: Date): Date[] {
  const monday = getMondayOfPlanWeek(today)
  return Array.from(
    { length: 7 },
    (_, day) => new Date(monday.getFullYear(), monday.getMonth(), monday.getDate() + offset * 7 + day, 12),
  )
}

/** The week that holds the date, in weeks from today's; not a number for texts that are no date. */
export function getWeekOffset(date: string, today: Date): number {
  const monday = getMondayOfPlanWeek(parseLocalPlanDate(date))
  return Math.round((monday.getTime() - getMondayOfPlanWeek(today).getTime()) / (7 * DAY_MS))
}

/** Counted from Sunday to Saturday; week 1 is the one that holds 1 January. */
export function getWeekNumber(date: Date): number {
  const newYear = new Date(date.getFullYear(), 0, 1)
  const daysSince = Math.floor((date.getTime() - newYear.getTime()) / DAY_MS)
  return Math.ceil((daysSince + newYear.getDay() + 1) / 7)
}

export interface WeekOption {
  offset: number
  label: string
}

/** The weeks that a picker offers: this one and three before and after it. */
export function listWeekOptions(today: Date, t: Translate): WeekOption[] {
  return Array.from({ length: 2 * FURTHEST_WEEK + 1 }, (_, place) => {
    const offset = place - FURTHEST_WEEK
    const monday = getWeekDates(offset, today)[0] as Date
    const label = t('plan.weekLabel', monday.getFullYear(), getWeekNumber(monday))
    return { offset, label: offset === 0 ? label + t('plan.currentWeekSuffix') : label }
  })
}

/** "This Week (3/3 - 3/9)"; the dates alone for a week further off. */
export function getWeekTitle(offset: number, today: Date, t: Translate): string {
  const dates = getWeekDates(offset, today)
  const range = [dates[0], dates[6]].map(date => date && shortDate(date)).join(' - ')
  if (offset === 0) return `${t('plan.thisWeek')} (${range})`
  if (offset === -1) return `${t('plan.lastWeek')} (${range})`
  if (offset === 1) return `${t('plan.nextWeek')} (${range})`
  return range
}

export interface PlanWeek {
  /** Monday first. */
  dates: Date[]
  /** By date. */
  plans: Plan[]
  /** What shopping rows name as their source when they were made for the whole week. */
  key: string
}

export function getPlanWeek(offset: number, today: Date, plans: Plan[]): PlanWeek {
  const dates = getWeekDates(offset, today)
  const days = dates.map(formatLocalPlanDate)
  return { dates, plans: plans.filter(plan => days.includes(plan.date)), key: `week:${days[0]}` }
}

/** The day for which a new plan is made: the first of the week that has none. */
export function findDayToPlan({ dates, plans }: PlanWeek): string {
  const days = dates.map(formatLocalPlanDate)
  return days.find(day => plans.every(plan => plan.date !== day)) ?? (days[0] as string)
}
