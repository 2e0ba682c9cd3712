import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'

/** A finished drag: where it began, how far it went and how fast it still was, in points and points a second. */
export interface Swipe {
  startX: number
  x: number
  y: number
  speedX: number
}

export interface SwipeSurfaceProps {
  /** How far from the left edge a swipe may begin; anywhere when left out. */
  startsWithin?: number
  enabled: boolean
  onSwipe: (swipe: Swipe) => void
  children: ReactNode
}

/** Tells of drags to the right. What scrolls or is dragged itself comes first. */
export function SwipeSurface({ startsWithin, enabled, onSwipe, children }: SwipeSurfaceProps) {
  const drag = Gesture.Pan()
    .runOnJS(true)
    .enabled(enabled)
    .activeOffsetX(24)
    .failOffsetX(-12)
    .failOffsetY([-16, 16])
    .onEnd(event =>
      onSwipe({
        startX: event.x - event.translationX,
        x: event.translationX,
        y: event.translationY,
        speedX: event.velocityX,
      }),
    )
  if (startsWithin !== undefined) drag.hitSlop({ left: 0, width: startsWithin })
  return (
    <GestureDetector gesture={drag}>
      <View collapsable={false} style={styles.fill}>
        {children}
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
