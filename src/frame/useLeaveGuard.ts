import { useIsFocused, useNavigation } from 'expo-router'
import { usePreventRemove } from 'expo-router/react-navigation'
import { useEffect, useEffectEvent } from 'react'
import { holdBrowserBack } from '../platform/browserBack'

/**
 * While `holds` is true nothing takes the screen away: not the back key, a back swipe, a button that goes back,
 * or the browser's own. `onHeldBack` is told instead and may carry the step out after all with `leave`.
 */
export function useLeaveGuard(holds: boolean, onHeldBack: (leave: () => void) => void): void {
  const navigation = useNavigation()
  usePreventRemove(holds, ({ data }) =>
    // Without a source the screen would name itself, and a stack around its own doesn't know it.
    onHeldBack(() => navigation.dispatch({ source: undefined, ...data.action })),
  )

  const holdsBrowser = useIsFocused() && holds
  const goBack = useEffectEvent(() => navigation.goBack())
  useEffect(() => {
    if (holdsBrowser) return holdBrowserBack(goBack)
  }, [holdsBrowser])
}
