import { useRouter, useSegments } from 'expo-router'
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
  const segments = useSegments()
  const isShown = useEffectEvent((address: string) => address === `/${segments.join('/')}`)
  const createRedirect = useEffectEvent(() => {
    const navigation = {
      push: router.push,
      navigate(address: string) {
        // The router would take the parameters of the screen shown away: an edited recipe would become a new one.
        if (!isShown(address)) router.navigate(address)
      },
      dismissTo(address: string) {
        // The router doesn't change the tab when there is nothing to close above it.
        if (router.canDismiss()) router.dismissTo(address)
        else router.navigate(address)
      },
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
