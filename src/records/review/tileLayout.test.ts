/*
 * Checks that tiles are spread evenly over rows, fit their zone and start out sinking.
 */
import { expect, test } from 'vitest'
import { applyEntryDrift, buildIngredientBodies, buildPhotoBodies, distributeRows } from './tileLayout'

// Ten in four rows is two each with two left over, which go to the first rows. Two tiles never
// make more than two rows, and none make no row.
test.each([
  [10, 4, [3, 3, 2, 2]],
  [2, 5, [1, 1]],
  [0, 3, []],
])('%i tiles in %i rows', (count, rows, lengths) => {
  expect(distributeRows(count, rows)).toEqual(lengths)
})

const photos = (count: number) => Array.from({ length: count }, (_, index) => ({ id: `${index}` }))
/**
 * Names run from four characters down to one and counts fall steadily, so the chips differ in
 * width.
 */
const ingredients = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ name: '西红柿炒'.slice(index % 4), count: count - index }))

test.each([
  ['photos of a full month', buildPhotoBodies(photos(24), { width: 380, height: 272 }), 4, 56, 272],
  ['three photos', buildPhotoBodies(photos(3), { width: 380, height: 272 }), 2, 56, 272],
  ['thirty ingredients', buildIngredientBodies(ingredients(30), { width: 380, height: 176 }), 6, 10, 166],
])('%s lie side by side in rows that fill their zone', (_tiles, bodies, rowCount, top, bottom) => {
  // A tile of the next row starts further left.
  const rowEnds = bodies.filter(({ x }, index) => (bodies[index + 1]?.x ?? 0) < x)
  // The last tile counts as a row end too, since a missing neighbour is taken as 0.
  expect(rowEnds).toHaveLength(rowCount)
  for (const [index, { x, y, width, height }] of bodies.entries()) {
    // 3.9 is the chips' gap of 4 with some room for rounding.
    const next = bodies[index + 1]
    // The wall pushes back what a full row lacks in room.
    expect(x + width).toBeLessThanOrEqual(next && next.x > x ? next.x - 3.9 : 390)
    expect([y >= top, y + height <= bottom]).toEqual([true, true])
  }
})

// Level, the first tile has a spread of -1 and gets 0.72 * 0.56 + 0.012. At -1 the sinking is held
// at 0.1, so the speeds stay downward.
test('new tiles sink, each a little differently, also when the phone points up', () => {
  const bodies = buildPhotoBodies(photos(3), { width: 380, height: 272 })
  const getSpeeds = (y: number) => applyEntryDrift(bodies, { x: 0, y }).map(({ vy }) => vy)
  expect(new Set(getSpeeds(0)).size).toBe(3)
  expect(getSpeeds(0)[0]).toBeCloseTo(0.72 * 0.56 + 0.012)
  expect(Math.min(...getSpeeds(-1))).toBeGreaterThan(0.05)
})
