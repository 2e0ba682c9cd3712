import { useRouter } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import {
  forgetLastNotificationTap,
  lastNotificationTap,
  subscribeNotificationTaps,
} from '../platform/notifications'
import { createLocalNotificationRedirect } from './notificationTaps'

/** Opens the screen that a touched notification names, also when that touch started the app. */
export function LocalNotificationObserver() {
  const router = useRouter()
  const createRedirect = useEffectEvent(() => {
    const navigation = {
      ...router,
      // The router doesn't change the tab when there is nothing to close above it.
      dismissTo: (address: string) =>
        router.canDismiss() ? router.dismissTo(address) : router.navigate(address),
    }
    return createLocalNotificationRedirect(navigation, forgetLastNotificationTap, requestAnimationFrame)
  })
  useEffect(() => {
    const redirect = createRedirect()
    try {
      const tap = lastNotificationTap()
      if (tap) redirect(tap)
    } catch {
      // Without it the app simply opens where it always does.
    }
    return subscribeNotificationTaps(redirect)
  }, [])
  return null
}
