import type { Swipe } from '../platform/SwipeSurface'

/** Where a back swipe may begin on a form, measured from the leading edge: typing and dragging must not close it. */
export const FORM_GESTURE_RESPONSE_DISTANCE = { start: 0, end: 32 }

const FORM_SCREENS = ['DishInviteCreate', 'AddRecipe', 'AddPantryIngredients', 'AddPlan']

/** Where a back swipe may begin on a screen of the modal group; anywhere when undefined. */
export function backSwipeArea(screen: string) {
  return FORM_SCREENS.includes(screen) ? FORM_GESTURE_RESPONSE_DISTANCE : undefined
}

/** A swipe goes back when it would carry the screen more than half out of sight. */
export function goesBack({ x, speedX }: Swipe, screenWidth: number): boolean {
  return x + 0.3 * speedX > screenWidth / 2
}
