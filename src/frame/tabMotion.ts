import { useFocusEffect, useIsFocused } from 'expo-router'
import { useCallback } from 'react'
import type { CSSAnimationProperties } from 'react-native-reanimated'
import { haptics } from './haptics'

export type TabKey = 'index' | 'pantry' | 'plan' | 'record'

// One for the whole app: each tab would otherwise know only that it was left, not for what.
let lastTab: TabKey | undefined

/** A tick when the user comes from another tab, not when a screen above this one closes. */
export function useTabHapticFeedback(tab: TabKey): void {
  useFocusEffect(
    useCallback(() => {
      if (lastTab && lastTab !== tab) haptics.medium()
      lastTab = tab
    }, [tab]),
  )
}

const everlasting = {
  animationDuration: 1500,
  animationTimingFunction: 'linear',
  animationIterationCount: 'infinite',
} as const

const breathe: CSSAnimationProperties = {
  ...everlasting,
  animationName: { '50%': { transform: [{ scale: 1.08 }] } },
}

const spread: CSSAnimationProperties = {
  ...everlasting,
  animationName: {
    from: { opacity: 0.26, transform: [{ scale: 1 }] },
    '40%': { opacity: 0.12 },
    to: { opacity: 0, transform: [{ scale: 1.72 }] },
  },
}

/** The pulse of a floating button while its tab is shown: styles for the button and for a disc behind it. */
export function useFabPulse() {
  const shown = useIsFocused()
  return { fab: shown && breathe, ripple: [{ opacity: 0.26 }, shown && spread] }
}
