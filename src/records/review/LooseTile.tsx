/*
 * Places its children at a spot that is read from a shared value, so a tile can move without React
 * rendering it again.
 */
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import type { TilePlaces } from './rollingTiles'
import type { OrbitBody } from './tilePhysics'

interface LooseTileProps {
  tile: OrbitBody
  /** Its place in the zone's list. */
  index: number
  /**
   * Four numbers for each tile, in the order of the list: x, y, the turn in degrees and the
   * zIndex. Tile 2 reads entries 8 to 11.
   */
  places: SharedValue<TilePlaces>
  children: ReactNode
}

/** Carries a tile to wherever it has rolled. */
export function LooseTile({ tile, index, places, children }: LooseTileProps) {
  const { x, y, zIndex, width, height } = tile
  // A tile without an entry yet stays at its own x, y and zIndex, unturned.
  const place = useAnimatedStyle(() => {
    const at = places.get().slice(4 * index, 4 * index + 4)
    return {
      transform: [{ translateX: at[0] ?? x }, { translateY: at[1] ?? y }, { rotate: `${at[2] ?? 0}deg` }],
      zIndex: at[3] ?? zIndex,
    }
  })
  return <Animated.View style={[styles.tile, { width, height }, place]}>{children}</Animated.View>
}

/**
 * Pinned to the corner, so that the translation alone decides the position.
 */
const styles = StyleSheet.create({
  tile: { position: 'absolute', left: 0, top: 0 },
})
