/** Where something lies in the window. */
export interface Rectangle {
  x: number
  y: number
  width: number
  height: number
}

export const ANCHORED_MENU_WIDTH = 190
const FROM_EDGES = 12
const FROM_BUTTON = 8

/** Below the button, or above it where the window ends too soon; their right edges in line. */
export function placeAnchoredMenu(
  button: Rectangle,
  menuHeight: number,
  window: { width: number; height: number },
): { left: number; top: number } {
  const left = Math.min(button.x + button.width, window.width - FROM_EDGES) - ANCHORED_MENU_WIDTH
  const below = button.y + button.height + FROM_BUTTON
  const fitsBelow = below + menuHeight <= window.height - FROM_EDGES
  const top = fitsBelow ? below : button.y - menuHeight - FROM_BUTTON
  return { left: Math.max(FROM_EDGES, left), top: Math.max(FROM_EDGES, top) }
}
