import { isNotificationAddress } from '../frame/notifications'
import type { NotificationTap } from '../platform/notifications'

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
    if (!isNotificationAddress(address) || handled.has(id)) return
    handled.add(id)
    forgetLastTap()
    if (address === '/(modals)/AddRecipe') {
      // A form that is open already may hold work.
      navigation.navigate(address)
    } else if (address.startsWith('/(tabs)/')) {
      // Pushed, a tab would lie over an open screen with a second set of tabs.
      navigation.dismissTo(address)
    } else if (address.startsWith('/(modals)/PlanDetail?')) {
      navigation.dismissTo('/(tabs)/plan')
      onNextFrame(() => navigation.push(address))
    } else {
      navigation.push(address)
    }
  }
}
