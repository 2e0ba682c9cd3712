import type { ViewProps } from 'react-native'

/** Lets the arrow keys move what has the focus. Screen readers hand their keys on to a slider, and say its value. */
export function movedByKeys(move: (step: number) => void): ViewProps {
  const browserOnly = {
    role: 'slider',
    tabIndex: 0,
    onKeyDown(event: KeyboardEvent) {
      const step = { ArrowDown: 1, ArrowUp: -1 }[event.key]
      if (!step) return
      event.preventDefault()
      move(step)
    },
  }
  return browserOnly as ViewProps
}
