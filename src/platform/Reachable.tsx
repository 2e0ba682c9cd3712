import { useEffect } from 'react'
import { AccessibilityInfo, View, type ViewProps } from 'react-native'

export interface ReachableProps extends ViewProps {
  isReachable: boolean
  /** It opens over something else: keys and screen readers come to it. */
  takesFocus?: boolean
}

/** While it isn't reachable, screen readers and keys pass it by: what lies behind a sheet can't be pressed unseen. */
export function Reachable({ isReachable, takesFocus = false, ...view }: ReachableProps) {
  // A phone's screen reader finds its way into what opens, but says nothing of where it is.
  const name = takesFocus && isReachable && view['aria-label']
  useEffect(() => {
    if (name) AccessibilityInfo.announceForAccessibility(name)
  }, [name])
  return (
    <View
      {...view}
      importantForAccessibility={isReachable ? 'auto' : 'no-hide-descendants'}
      // Else the phone builds the content anew when a sheet comes or goes.
      collapsable={false}
    />
  )
}
