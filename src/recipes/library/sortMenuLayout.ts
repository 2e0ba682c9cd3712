const FROM_EDGES = 12
const WIDTH = 288
/** Close to what the four rows need, so that the menu seldom has to scroll. */
const ASSUMED_HEIGHT = 210

export interface SortMenuPlace {
  left: number
  top: number
  width: number
  maxHeight: number
}

/** Puts the menu under the finger, but inside the window and clear of the system's bars. */
export function placeSortMenu(
  touch: { pageX: number; pageY: number },
  window: { width: number; height: number },
  insets: { top: number; bottom: number },
): SortMenuPlace {
  const width = Math.min(WIDTH, window.width - 2 * FROM_EDGES)
  const left = Math.min(touch.pageX - width / 2, window.width - width - FROM_EDGES)
  const highest = insets.top + FROM_EDGES
  const lowestEnd = window.height - insets.bottom - FROM_EDGES
  const height = Math.min(ASSUMED_HEIGHT, lowestEnd - highest)
  const top = Math.max(highest, Math.min(touch.pageY + 8, lowestEnd - height))
  return { left: Math.max(FROM_EDGES, left), top, width, maxHeight: Math.max(0, lowestEnd - top) }
}
