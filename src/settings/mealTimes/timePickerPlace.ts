import { DATE_TIME_WHEEL_HEIGHT } from '../../frame/wheels/wheelRows'

const FROM_BUTTON = 10
const FROM_EDGE = 10

interface Surroundings {
  height: number
  safeTop: number
  safeBottom: number
}

/** How far down the window the wheels stand: above the button that opened them, or below it where that is too high. */
export function timePickerTop(button: { y: number; height: number } | null, window: Surroundings): number {
  const highest = window.safeTop + FROM_EDGE
  const lowest = window.height - Math.max(window.safeBottom, 12) - FROM_EDGE - DATE_TIME_WHEEL_HEIGHT
  const middle = (window.height - DATE_TIME_WHEEL_HEIGHT) / 2
  const above = button ? button.y - DATE_TIME_WHEEL_HEIGHT - FROM_BUTTON : middle
  const below = button ? button.y + button.height + FROM_BUTTON : middle
  return above >= highest ? above : Math.max(highest, Math.min(below, lowest))
}
