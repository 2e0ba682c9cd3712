import { useEffect, useEffectEvent } from 'react'
import { requestRelease214NotificationPermissionOnce } from './notificationPermission'

interface NotificationPermissionCoordinatorProps {
  enabled?: boolean
  onResolved?: () => void
}

/** Asks for the permission to show notifications when nothing else moves on the screen. */
export function NotificationPermissionCoordinator({
  enabled = true,
  onResolved,
}: NotificationPermissionCoordinatorProps) {
  const resolve = useEffectEvent(() => onResolved?.())
  useEffect(() => {
    if (!enabled) return
    let isDropped = false
    const waiting = requestIdleCallback(async () => {
      await requestRelease214NotificationPermissionOnce()
      if (!isDropped) resolve()
    })
    return () => {
      isDropped = true
      cancelIdleCallback(waiting)
    }
  }, [enabled])
  return null
}
