import { useEffect, useState } from 'react'
import { clock } from './clock'

/** People who touch twice do it within this time. */
export const DOUBLE_TOUCH_MS = 300

/** Whether a touch at this moment may be the second of a double one. The clock may have been set since the first. */
export const isSecondTouch = (firstAt: number): boolean => Math.abs(clock.now() - firstAt) < DOUBLE_TOUCH_MS

/**
 * For lists whose rows close up when one is taken away: the second touch of a double one would take the next. The
 * returned function does what the first touch asks for.
 */
export function firstTouchOnly(): (act: () => void) => void {
  let touchedAt = 0
  return act => {
    if (isSecondTouch(touchedAt)) return
    touchedAt = clock.now()
    act()
  }
}

let windowClosedAt = 0

export function noteClosedWindow(): void {
  windowClosedAt = clock.now()
}

/** Whether a touch may still be meant for a window that the one before has closed, and not for what lay below. */
export const mayHaveClosedWindow = (): boolean => isSecondTouch(windowClosedAt)

/** Whether a window came so lately that the second touch of a double one on what opened it would fall into it. */
export function useJustOpened(visible: boolean): boolean {
  const [isSettled, setIsSettled] = useState(false)
  useEffect(() => {
    if (!visible) return
    const stopWaiting = clock.after(DOUBLE_TOUCH_MS, () => setIsSettled(true))
    return () => {
      stopWaiting()
      setIsSettled(false)
    }
  }, [visible])
  return visible && !isSettled
}
