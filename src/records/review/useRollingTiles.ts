import { useEffect, useLayoutEffect, useMemo, useState } from 'react'
import type { LayoutChangeEvent } from 'react-native'
import { useSharedValue } from 'react-native-reanimated'
import { playHaptic } from '../../platform/hapticFeedback'
import { subscribeAcceleration } from '../../platform/motion'
import { createRollingTiles, type RollingTiles, type TilePlaces, type ZoneName } from './rollingTiles'
import type { OrbitBody, ZoneSize } from './tilePhysics'

const SENSOR_MS = 32
const TICK_MS = 22

/** Phones fire timers with their frames, so an interval of 22 ms would come every 33. */
function startTicking({ tick, draw }: RollingTiles): () => void {
  let due = Date.now()
  let frame = requestAnimationFrame(function run() {
    const now = Date.now()
    // After a pause the tiles go on from where they were.
    due = Math.max(due, now - 3 * TICK_MS)
    for (; due <= now; due += TICK_MS) tick(now)
    draw()
    frame = requestAnimationFrame(run)
  })
  return () => cancelAnimationFrame(frame)
}

/** Tiles that roll as the phone is tilted, for as long as the component is there. */
export function useRollingTiles(): RollingTiles {
  const [tiles] = useState(() => createRollingTiles(playHaptic))
  useEffect(() => startTicking(tiles), [tiles])
  useEffect(() => subscribeAcceleration(SENSOR_MS, reading => tiles.feel(reading, Date.now())), [tiles])
  return tiles
}

/**
 * A zone of rolling tiles, laid out anew with other items, another size or another `shuffleNonce`.
 * The tiles move past React, which would have to render dozens of them many times a second.
 */
export function useTileZone<Item>(
  tiles: RollingTiles,
  name: ZoneName,
  items: Item[],
  build: (items: Item[], size: ZoneSize) => OrbitBody[],
  shuffleNonce: number,
) {
  const [size, setSize] = useState<ZoneSize>({ width: 0, height: 0 })
  const places = useSharedValue<TilePlaces>([])
  // The tiles are dealt again whenever this is another list.
  const bodies = useMemo(
    () => (size.width > 0 && size.height > 0 ? build(items, size) : []),
    [build, items, size],
  )
  useLayoutEffect(
    () => tiles.layOut(name, bodies, size, moved => places.set(moved)),
    [tiles, name, bodies, size, places, shuffleNonce],
  )

  function measure({ nativeEvent: { layout } }: LayoutChangeEvent) {
    // In whole pixels: a trace less than its height would cost the zone a row.
    const [width, height] = [Math.round(layout.width), Math.round(layout.height)]
    if (width !== size.width || height !== size.height) setSize({ width, height })
  }

  return { bodies, places, measure }
}
