import { useFocusEffect } from 'expo-router'
import { type ReactNode, useCallback, useEffect, useState } from 'react'
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  type WithTimingConfig,
  withSpring,
  withTiming,
} from 'react-native-reanimated'
import { subscribeBackKey } from '../../platform/backKey'
import { KeyboardAvoidingView } from '../../platform/keyboard'
import { Reachable } from '../../platform/Reachable'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { fromBottomEdge } from './fromBottomEdge'
import { OpeningShield } from './OpeningShield'

const CLOSING_DRAG = 80

interface PanelMotion {
  /** How far below its place the panel comes from. */
  from: number
  opening: WithTimingConfig
  closing: WithTimingConfig & { duration: number }
}

const SHORT = { duration: 200, easing: Easing.bezier(0.4, 0, 0.2, 1) }
const SHORT_RISE: PanelMotion = { from: 100, opening: SHORT, closing: SHORT }

interface BottomPanelProps {
  visible: boolean
  onClose: () => void
  label: string
  motion?: PanelMotion
  /** Shows a handle that drags the panel down. */
  draggable?: boolean
  style: ViewStyle
  children: ReactNode
}

/**
 * A panel that rises within its screen. Unlike a sheet it stays below the screens that it opens, and is still
 * there on the way back. The screen keeps what the panel covers in a `Reachable`.
 */
export function BottomPanel({
  visible,
  onClose,
  label,
  motion = SHORT_RISE,
  draggable = false,
  style,
  children,
}: BottomPanelProps) {
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  const [isDrawn, setIsDrawn] = useState(visible)
  if (visible && !isDrawn) setIsDrawn(true)
  const shown = useSharedValue(0)
  const dragged = useSharedValue(0)
  const { from, opening, closing } = motion

  useEffect(() => {
    shown.set(withTiming(visible ? 1 : 0, visible ? opening : closing))
    if (visible) return
    const timer = setTimeout(() => {
      setIsDrawn(false)
      dragged.set(0)
    }, closing.duration)
    return () => clearTimeout(timer)
  }, [visible, opening, closing, shown, dragged])
  useFocusEffect(
    useCallback(() => {
      if (!visible) return
      return subscribeBackKey(() => {
        onClose()
        return true
      })
    }, [visible, onClose]),
  )

  const fade = useAnimatedStyle(() => ({ opacity: shown.get() }))
  const rise = useAnimatedStyle(() => ({
    transform: [{ translateY: from * (1 - shown.get()) + dragged.get() }],
  }))
  const drag = Gesture.Pan()
    .runOnJS(true)
    .activeOffsetY([-5, 5])
    .onUpdate(({ translationY }) => dragged.set(Math.max(translationY, 0)))
    .onFinalize(({ translationY }, wasFinished) => {
      if (wasFinished && translationY > CLOSING_DRAG) onClose()
      else dragged.set(withSpring(0))
    })

  if (!isDrawn) return null
  return (
    <Animated.View style={[styles.layer, !visible && styles.leaving, fade]}>
      <Reachable
        isReachable={visible}
        takesFocus
        role="dialog"
        aria-modal
        aria-label={label}
        style={styles.fill}
      >
        <Pressable
          accessible={false}
          tabIndex={-1}
          onPress={onClose}
          style={[StyleSheet.absoluteFill, { backgroundColor: colors.overlay }]}
        />
        <KeyboardAvoidingView behavior="height" style={styles.aboveKeyboard}>
          <Animated.View
            style={[
              styles.panel,
              { backgroundColor: colors.surface },
              style,
              cardStyle,
              fromBottomEdge,
              rise,
            ]}
          >
            {draggable && (
              <GestureDetector gesture={drag} touchAction="none">
                <View style={styles.handle} collapsable={false}>
                  <View style={[styles.bar, { backgroundColor: colors.borderStrong }]} />
                </View>
              </GestureDetector>
            )}
            {children}
          </Animated.View>
        </KeyboardAvoidingView>
      </Reachable>
      <OpeningShield />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 1 },
  leaving: { pointerEvents: 'none' },
  fill: { flex: 1 },
  aboveKeyboard: { flex: 1, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  panel: { borderTopLeftRadius: 20, borderTopRightRadius: 20, overflow: 'hidden' },
  handle: { height: 32, alignItems: 'center', justifyContent: 'center' },
  bar: { width: 40, height: 4, borderRadius: 2 },
})
