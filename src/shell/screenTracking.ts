import { usePathname, useSegments } from 'expo-router'
import { useEffect, useRef } from 'react'
import { trackScreenView } from '../backend/usageEvents'
import { buildTrackedScreenRoute } from './trackedRoute'

/** Counts a screen view each time the user arrives at another screen. */
export function useScreenTracking(): void {
  const route = buildTrackedScreenRoute(usePathname(), useSegments())
  const reported = useRef('')
  useEffect(() => {
    if (!route || route === reported.current) return
    reported.current = route
    trackScreenView(route).catch(() => {})
  }, [route])
}
