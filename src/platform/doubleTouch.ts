import { clock } from './clock'

/** People who touch twice do it within this time. */
export const DOUBLE_TOUCH_MS = 300

let windowClosedAt = Number.NEGATIVE_INFINITY

export function noteClosedWindow(): void {
  windowClosedAt = clock.now()
}

/** Whether a touch may be the second of a double one that has just closed a window. It isn't meant for what lay below. */
export const mayHaveClosedWindow = (): boolean => clock.now() - windowClosedAt < DOUBLE_TOUCH_MS
