import type { ViewStyle } from 'react-native'
import { movedByKeys } from '../../platform/movedByKeys'
import type { WheelColumnTurns } from './wheelRows'
import type { WheelScrolling } from './wheelScrolling'

/** A browser tells of no drags, only of scrolling: a wheel that stood still this long has come to rest. */
const REST_MS = 120

/** How a column snaps to its rows and learns of the user's turns. */
export function createWheelScrolling(turns: WheelColumnTurns): WheelScrolling {
  let resting: ReturnType<typeof setTimeout>
  const browserOnly = { ...movedByKeys(turns.step), onWheel: turns.grabbed }
  return {
    column: browserOnly as WheelScrolling['column'],
    rows: {
      // The column is what keys come to; a browser would stop at its rows, too.
      tabIndex: -1,
      style: { scrollSnapType: 'y mandatory' } as ViewStyle,
      onTouchMove: turns.grabbed,
      scrollEventThrottle: 16,
      onScroll(event) {
        const offset = event.nativeEvent.contentOffset.y
        clearTimeout(resting)
        resting = setTimeout(() => turns.cameToRest(offset), REST_MS)
      },
    },
    row: { scrollSnapAlign: 'center' } as ViewStyle,
  }
}
