const FROM_EDGES = 12
/** Close to what each menu's rows need, so that it seldom has to scroll. */
const SIZES = { mine: { width: 288, height: 210 }, curated: { width: 172, height: 100 } }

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
  menu: keyof typeof SIZES = 'mine',
): SortMenuPlace {
  const size = SIZES[menu]
  const width = Math.min(size.width, window.width - 2 * FROM_EDGES)
  const left = Math.min(touch.pageX - width / 2, window.width - width - FROM_EDGES)
  const highest = insets.top + FROM_EDGES
  const lowestEnd = window.height - insets.bottom - FROM_EDGES
  const height = Math.min(size.height, lowestEnd - highest)
  const top = Math.max(highest, Math.min(touch.pageY + 8, lowestEnd - height))
  return { left: Math.max(FROM_EDGES, left), top, width, maxHeight: Math.max(0, lowestEnd - top) }
}
