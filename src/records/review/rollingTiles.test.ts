/*
 * Runs the rolling tiles on a simulated clock, recording taps and drawn places instead of playing
 * and showing them.
 */
import { expect, test } from 'vitest'
import { createRollingTiles, type TilePlaces } from './rollingTiles'
import type { TapStyle } from './taps'
import { buildPhotoBodies } from './tileLayout'

test('tiles roll to the lower side, are felt as they arrive, and are drawn only while they move', () => {
  const taps: TapStyle[] = []
  const drawn: TilePlaces[] = []
  const tiles = createRollingTiles(async style => void taps.push(style))
  const size = { width: 380, height: 272 }
  const photos = buildPhotoBodies(
    Array.from({ length: 24 }, (_, index) => ({ id: `${index}` })),
    size,
  )
  tiles.layOut('photo', photos, size, places => drawn.push(places))

  let now = 0
  // Holds the phone at one tilt for a while, one tick every 22 ms, and returns the outermost left
  // and right edges last drawn. The clock runs on between calls.
  function hold(x: number, ms: number) {
    for (const end = now + ms; now < end; now += 22) {
      tiles.feel({ x, y: 0.7, z: 0.7 }, now)
      tiles.tick(now)
      tiles.draw()
    }
    const sides = photos.map(({ width }, index) => {
      const x = drawn.at(-1)?.[4 * index] ?? 0
      return [x, x + width] as const
    })
    return [Math.min(...sides.map(([left]) => left)), Math.max(...sides.map(([, right]) => right))]
  }
  expect(hold(0, 2000)).toEqual([0, 380])
  // Forgets the taps of the first settling, so that those found later come from the tilt.
  taps.length = 0
  const [left, right] = hold(-0.6, 10_000)
  expect(left).toBeGreaterThan(50)
  expect(right).toBe(380)
  expect(taps).not.toEqual([])

  // By now the tiles have come to rest, so another second must not draw anything.
  const { length } = drawn
  hold(-0.6, 1000)
  expect(drawn.length).toBe(length)
})
