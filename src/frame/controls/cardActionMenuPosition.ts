export const MENU_WIDTH = 156
const FROM_EDGES = 12

/** Where a card was touched, in the window. */
export interface TouchPoint {
  pageX: number
  pageY: number
}

/** The menu's upper left corner: under the finger, its right end a little beyond it. */
export function placeCardActionMenu({ pageX, pageY }: TouchPoint, windowWidth: number) {
  const x = Math.max(pageX - MENU_WIDTH + 24, FROM_EDGES)
  return { x: Math.min(x, windowWidth - MENU_WIDTH - FROM_EDGES), y: pageY + 8 }
}
