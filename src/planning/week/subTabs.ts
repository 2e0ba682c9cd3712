import type { Swipe } from '../../platform/SwipeSurface'

/** What the Plan tab shows of a week: its days or its shopping list. */
export type SubTab = 'week' | 'shopping'

/** Whether a drag was meant to change the sub-tab: clearly sideways, and either long or quick. */
export function turnsSubTab({ x, y, speedX }: Swipe): boolean {
  return Math.abs(x) > 1.2 * Math.abs(y) && (Math.abs(x) >= 88 || Math.abs(speedX) >= 350)
}
