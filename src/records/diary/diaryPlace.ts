import { parseLocalPlanDate } from '../../domain/planDates'
import { firstOfMonth, getMonthKey } from './calendarWeeks'

/** Where the diary is open. */
export interface DiaryPlace {
  /** Noon of the month's first day. */
  month: Date
  /** The day that was opened last, as long as its month is shown. */
  day?: string
  /** A day that is chosen again when its month comes back. */
  waitingDay?: string
}

export const isRecordDay = (text: string | undefined): text is string =>
  !Number.isNaN(parseLocalPlanDate(text ?? '').getTime())

const isInMonth = (day: string | undefined, month: Date) => !!day?.startsWith(getMonthKey(month))

export function turnToMonth({ waitingDay }: DiaryPlace, month: Date): DiaryPlace {
  return isInMonth(waitingDay, month) ? { month, day: waitingDay } : { month, waitingDay }
}

export function turnToDay(place: DiaryPlace, day: string): DiaryPlace {
  return turnToMonth({ ...place, waitingDay: day }, firstOfMonth(parseLocalPlanDate(day)))
}

/** Turns to a day that another screen asks for. */
export function answerRequest(place: DiaryPlace, day: string): DiaryPlace {
  return isInMonth(day, place.month) ? { ...place, day, waitingDay: day } : turnToDay(place, day)
}

/** The day that a new record is for: the one opened last, or today while its month is shown. */
export function getSelectedDay({ month, day }: DiaryPlace, today: string): string | undefined {
  return day ?? (isInMonth(today, month) ? today : undefined)
}
