import { useRef, useState } from 'react'
import type { SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable'
import { ignoreClickOfDrag } from '../../platform/dragClick'
import type { OpenRow } from './openRow'

/** Never reached: a drag to the right on a closed row is none of the row's business. */
const TOO_FAR = 10_000

/** For a row that a swipe to the left moves aside: whether it is, and what its Swipeable needs for that. */
export function useSwipedRow(openRow: OpenRow) {
  const row = useRef<SwipeableMethods>(null)
  const [isOpen, setIsOpen] = useState(false)
  return {
    isOpen,
    swiping: {
      ref: row,
      overshootRight: false,
      dragOffsetFromLeftEdge: isOpen ? undefined : TOO_FAR,
      onSwipeableWillOpen() {
        ignoreClickOfDrag()
        setIsOpen(true)
        openRow.opens(row.current)
      },
      onSwipeableWillClose() {
        ignoreClickOfDrag()
        setIsOpen(false)
        openRow.closes(row.current)
      },
    },
  }
}
