import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'

/** A finished drag: how far it went and how fast it still was, in points and points a second. */
export interface Swipe {
  x: number
  y: number
  speedX: number
}

export interface SwipeSurfaceProps {
  /** How far from the left edge a swipe may begin; anywhere when left out. */
  startsWithin?: number
  enabled: boolean
  /** Where to; to the right when left out. */
  towards?: 'left' | 'right'
  onSwipe: (swipe: Swipe) => void
  children: ReactNode
}

/** Tells of drags to one side. What scrolls or is dragged itself comes first. */
export function SwipeSurface({
  startsWithin,
  enabled,
  towards = 'right',
  onSwipe,
  children,
}: SwipeSurfaceProps) {
  const ahead = towards === 'right' ? 1 : -1
  const drag = Gesture.Pan()
    .runOnJS(true)
    .enabled(enabled)
    .activeOffsetX(24 * ahead)
    .failOffsetX(-12 * ahead)
    .failOffsetY([-16, 16])
    .onEnd(event =>
      onSwipe({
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
