import type { Rectangle } from '../controls/anchoredMenuPlace'
import { DATE_TIME_WHEEL_HEIGHT } from './wheelRows'

export const POPOVER_ACTIONS_HEIGHT = 48
const FROM_SIDES = 12
const FROM_SAFE_EDGE = 8

interface Surroundings {
  width: number
  height: number
  safeTop: number
  safeBottom: number
}

/** Where the capsule is taken to be until the phone has told. */
export function assumedCapsule(window: Surroundings): Rectangle {
  return { x: Math.max(16, window.width - 160), y: window.height / 3, width: 144, height: 44 }
}

/** Puts the wheel over the capsule that opened it, its middle row on the capsule's middle, inside the window. */
export function placePopover(capsule: Rectangle, preferredWidth: number, window: Surroundings) {
  const width = Math.min(preferredWidth, window.width - 2 * FROM_SIDES)
  const height = DATE_TIME_WHEEL_HEIGHT + POPOVER_ACTIONS_HEIGHT
  const left = Math.min(capsule.x + capsule.width - width, window.width - width - FROM_SIDES)
  const top = Math.min(
    capsule.y + capsule.height / 2 - DATE_TIME_WHEEL_HEIGHT / 2,
    window.height - window.safeBottom - height - FROM_SAFE_EDGE,
  )
  return {
    width,
    left: Math.max(FROM_SIDES, left),
    top: Math.max(window.safeTop + FROM_SAFE_EDGE, top),
  }
}
