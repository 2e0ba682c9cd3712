import type { NotificationTap } from '../platform/notifications'

const ADD_RECIPE = '/(modals)/AddRecipe'
const PLAN_TAB = '/(tabs)/plan'
const PLAN_DETAIL = '/(modals)/PlanDetail?id='
const INVITE_RESULTS = /^\/\(modals\)\/DishInviteResults\?inviteId=[^&#?]+$/
const WHOLE_ADDRESSES: readonly unknown[] = [PLAN_TAB, ADD_RECIPE, '/recipe-pdf-export']

/** What a notification may open. One can come from outside, so it can't send the user just anywhere. */
function isAllowedAddress(address: unknown): address is string {
  if (WHOLE_ADDRESSES.includes(address)) return true
  return typeof address === 'string' && (address.startsWith(PLAN_DETAIL) || INVITE_RESULTS.test(address))
}

interface Navigation {
  push(address: string): void
  /** Stays on the screen when it is the one shown. */
  navigate(address: string): void
  /** Closes the screens above the given one and shows it. */
  dismissTo(address: string): void
}

/** Gives the function that opens the screen a touched notification names, once for each notification. */
export function createLocalNotificationRedirect(
  navigation: Navigation,
  forgetLastTap: () => void,
  onNextFrame: (callback: () => void) => void,
): (tap: NotificationTap) => void {
  const handled = new Set<string>()
  return ({ id, data }) => {
    const address = data.url
    if (!isAllowedAddress(address) || handled.has(id)) return
    handled.add(id)
    forgetLastTap()
    if (address === ADD_RECIPE) {
      // A form that is open already may hold work.
      navigation.navigate(address)
    } else if (address === PLAN_TAB) {
      // Pushed, it would lie over an open screen as a second set of tabs.
      navigation.dismissTo(address)
    } else if (address.startsWith(PLAN_DETAIL)) {
      navigation.dismissTo(PLAN_TAB)
      onNextFrame(() => navigation.push(address))
    } else {
      navigation.push(address)
    }
  }
}
