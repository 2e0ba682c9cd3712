/*
 * Shows a card with a cooking pot, a title, a hint and three dots that glow in turn, with room for
 * further content such as a button. The dots share the pot's 1800 ms round, so their movement
 * repeats at the same pace. Each dot brightens over 16% of the round, starting 16% after the one
 * before: the first from 18% to 34%, the second from 34% to 50%, the third from 50% to 66%. Each
 * then fades until the round ends.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated'
import { ThemedSurface } from '../../frame/controls/ThemedSurface'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { CookingPot, cooking } from './CookingPot'

interface CookingPlanLoadingCardProps {
  title: string
  hint: string
  /** Below the texts. */
  children?: ReactNode
}

/** Shown while a plan is being cooked up. */
export function CookingPlanLoadingCard({ title, hint, children }: CookingPlanLoadingCardProps) {
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  return (
    <ThemedSurface style={[styles.card, { backgroundColor: colors.surface }, cardStyle]}>
      <CookingPot />
      <ThemedText role="heading" style={[styles.title, { color: colors.text }]}>
        {title}
      </ThemedText>
      <ThemedText aria-live="polite" style={[styles.hint, { color: colors.textSecondary }]}>
        {hint}
      </ThemedText>
      <View aria-hidden style={styles.dots}>
        {GLOWS.map((glow, index) => (
          <Animated.View key={index} style={[styles.dot, { backgroundColor: colors.primary }, glow]} />
        ))}
      </View>
      {children}
    </ThemedSurface>
  )
}

/** The dots light up one after the other. */
const GLOWS = [0, 16, 32].map(
  (delay): CSSAnimationProperties => ({
    ...cooking,
    animationName: {
      from: { opacity: 0.35 },
      [`${18 + delay}%`]: { opacity: 0.35 },
      [`${34 + delay}%`]: { opacity: 1 },
      to: { opacity: 0.35 },
    },
  }),
)

/**
 * Full width up to 320, so the card shrinks on narrow screens and stays compact on wide ones. A
 * radius of 3 makes the 6 wide dots round.
 */
const styles = StyleSheet.create({
  card: {
    width: '100%',
    maxWidth: 320,
    alignItems: 'center',
    paddingHorizontal: 24,
    paddingVertical: 20,
    borderRadius: 20,
  },
  title: { marginTop: 12, fontSize: 17, lineHeight: 24, fontWeight: '700', textAlign: 'center' },
  hint: { marginTop: 6, fontSize: 14, lineHeight: 21, textAlign: 'center' },
  dots: { flexDirection: 'row', gap: 8, marginTop: 16 },
  dot: { width: 6, height: 6, borderRadius: 3 },
})
