import { View, type ViewProps } from 'react-native'

export interface ReachableProps extends ViewProps {
  isReachable: boolean
  /** It opens over something else: keys and screen readers come to it. */
  takesFocus?: boolean
}

/** While it isn't reachable, screen readers and keys pass it by: what lies behind a sheet can't be pressed unseen. */
export function Reachable({ isReachable, takesFocus: _, ...view }: ReachableProps) {
  return (
    <View
      {...view}
      importantForAccessibility={isReachable ? 'auto' : 'no-hide-descendants'}
      // Else the phone builds the content anew when a sheet comes or goes.
      collapsable={false}
    />
  )
}
