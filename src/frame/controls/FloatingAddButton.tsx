import { Pressable, StyleSheet } from 'react-native'
import Animated, {
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  type WithSpringConfig,
  withSpring,
} from 'react-native-reanimated'
import { haptics } from '../haptics'
import { useFabPulse } from '../tabMotion'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { Icon } from './Icon'

interface FloatingAddButtonProps {
  onPress: () => void
  accessibilityLabel: string
}

const pressIn: WithSpringConfig = { stiffness: 460, damping: 30, mass: 0.45 }
const pressOut: WithSpringConfig = { stiffness: 420, damping: 24, mass: 0.5 }

/** The round button with a plus that floats over the lower right corner of a tab. */
export function FloatingAddButton({ onPress, accessibilityLabel }: FloatingAddButtonProps) {
  const colors = useThemeColors()
  const { floatingButtonStyle } = useThemeStyles()
  const pulse = useFabPulse()
  const pressed = useSharedValue(0)
  const squash = useAnimatedStyle(() => ({
    transform: [
      { translateY: interpolate(pressed.value, [0, 1], [0, 1.4]) },
      { scaleX: interpolate(pressed.value, [0, 1], [1, 1.08]) },
      { scaleY: interpolate(pressed.value, [0, 1], [1, 0.9]) },
    ],
  }))
  const shrink = useAnimatedStyle(() => ({
    transform: [{ scale: interpolate(pressed.value, [0, 1], [1, 0.96]) }],
  }))
  const fill = { backgroundColor: colors.primaryFill }

  return (
    // Only the drawing moves: what can be touched stays in its place.
    <Pressable
      role="button"
      accessibilityLabel={accessibilityLabel}
      onPressIn={() => pressed.set(withSpring(1, pressIn))}
      onPressOut={() => pressed.set(withSpring(0, pressOut))}
      onPress={() => {
        haptics.medium()
        onPress()
      }}
      style={styles.place}
    >
      <Animated.View style={[styles.disc, fill, floatingButtonStyle, styles.ripple, pulse.ripple]} />
      <Animated.View style={[styles.drawing, pulse.fab]}>
        <Animated.View style={[styles.disc, styles.raised, fill, floatingButtonStyle, squash]}>
          <Animated.View style={shrink}>
            <Icon name="add" size={28} color={colors.onPrimary} />
          </Animated.View>
        </Animated.View>
      </Animated.View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  // 92 above the edge of the screen, of which the tab bar takes 56.
  place: { position: 'absolute', right: 20, bottom: 36 },
  disc: { width: 56, height: 56, borderRadius: 28, alignItems: 'center', justifyContent: 'center' },
  drawing: { pointerEvents: 'none' },
  ripple: { position: 'absolute', borderWidth: 0, borderBottomWidth: 0, pointerEvents: 'none' },
  raised: { boxShadow: '0 4px 12px rgba(0, 0, 0, 0.18)' },
})
