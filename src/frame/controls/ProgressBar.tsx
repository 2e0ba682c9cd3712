import { StyleSheet, View } from 'react-native'
import Animated, { cubicBezier } from 'react-native-reanimated'
import { useThemeColors } from '../theme/useThemeColors'

/** How much of some work is done. */
export function ProgressBar({ percent }: { percent: number }) {
  const colors = useThemeColors()
  const done = Math.min(100, Math.max(0, percent))
  return (
    <View
      role="progressbar"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(done)}
      style={[styles.track, { backgroundColor: colors.surfaceMuted }]}
    >
      <Animated.View style={[styles.done, { width: `${done}%`, backgroundColor: colors.primary }, growing]} />
    </View>
  )
}

const growing = {
  transitionProperty: 'width',
  transitionDuration: 420,
  transitionTimingFunction: cubicBezier(0.5, 1, 0.89, 1),
} as const

const styles = StyleSheet.create({
  track: { height: 6, borderRadius: 3, overflow: 'hidden' },
  done: { height: '100%', borderRadius: 3 },
})
