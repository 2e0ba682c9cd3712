import { StyleSheet, View } from 'react-native'
import Animated, { type CSSAnimationProperties, cubicBezier } from 'react-native-reanimated'

/** Something is going on, for as long as it takes. */
export function PulsingDot({ color }: { color: string }) {
  return (
    <View style={styles.place}>
      <Animated.View style={[styles.pulse, { backgroundColor: color }, pulsing]} />
      <View style={[styles.core, { backgroundColor: color }]} />
    </View>
  )
}

const pulsing: CSSAnimationProperties = {
  animationName: {
    from: { opacity: 0.5, transform: [{ scale: 1 }] },
    to: { opacity: 0.2, transform: [{ scale: 1.3 }] },
  },
  animationDuration: 680,
  animationTimingFunction: cubicBezier(0.45, 0, 0.55, 1),
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
}

const styles = StyleSheet.create({
  place: { width: 14, height: 14, alignItems: 'center', justifyContent: 'center' },
  pulse: { position: 'absolute', width: 10, height: 10, borderRadius: 5 },
  core: { width: 6, height: 6, borderRadius: 3 },
})
