import { FURTHEST_WEEK, getWeekOffset } from '../planWeeks'

/** The week that the editor shows for a date, in weeks from today's. A date further off shows the last one. */
export function getShownWeek(date: string, today: Date): number {
  return Math.min(Math.max(getWeekOffset(date, today), -FURTHEST_WEEK), FURTHEST_WEEK)
}

/** Where a finished drag of the days leads: a far and rather level one turns the week. */
export function getWeekAfterDrag(week: number, drag: { x: number; y: number }, windowWidth: number): number {
  const isTurn = Math.abs(drag.x) > windowWidth / 4 && Math.abs(drag.x) > Math.abs(drag.y) * 1.5
  const target = week - Math.sign(drag.x)
  return isTurn && Math.abs(target) <= FURTHEST_WEEK ? target : week
}
