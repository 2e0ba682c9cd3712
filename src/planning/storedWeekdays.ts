import type { Translate } from '../frame/texts'

const STORED_WEEKDAYS = [
  ['周日', 'Sun'],
  ['周一', 'Mon'],
  ['周二', 'Tue'],
  ['周三', 'Wed'],
  ['周四', 'Thu'],
  ['周五', 'Fri'],
  ['周六', 'Sat'],
]

/** A plan's stored weekday in the language shown; other texts stay as they are. */
export function translateWeekday(stored: string, t: Translate): string {
  const day = STORED_WEEKDAYS.findIndex(names => names.includes(stored))
  return day < 0 ? stored : t(`plan.weekday${day}`)
}
