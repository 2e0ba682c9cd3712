import { expect, test } from 'vitest'
import { type OrbitBody, PHOTO_ZONE, stepBodies } from './tilePhysics'

const ZONE = { width: 380, height: 272 }
const LEVEL = { x: 0, y: 0 }
const LEFT = { x: -0.5, y: 0 }
const RIGHT = { x: 0.5, y: 0 }

function tile(changes: Partial<OrbitBody>): OrbitBody {
  return { id: 'a', x: 100, y: 100, vx: 0, vy: 0, width: 60, height: 50, zIndex: 10, spin: 0, ...changes }
}

/** The velocity before a tick from which the tick makes this one. */
const beforeTick = (velocity: number, tilt: { x: number }) =>
  velocity / PHOTO_ZONE.damping - tilt.x * PHOTO_ZONE.force

test.each([
  ['fast, into the tilt: it stops with a knock', 2, -3.5, LEFT, 0, 0.69],
  ['fast, against the tilt: it bounces', 2, -3, RIGHT, 0.54, 0.115],
  ['slowly: it stops unheard', 2, -2.5, RIGHT, 0, 0],
  ['while it leans there: no knock, however hard it is pressed', 0, -3.1, { x: -1, y: 0 }, 0, 0],
])('a tile meets the left wall %s', (_how, x, velocity, tilt, after, energy) => {
  const { bodies, hapticEvents } = stepBodies(
    [tile({ x, vx: beforeTick(velocity, tilt) })],
    ZONE,
    tilt,
    PHOTO_ZONE,
  )
  expect(bodies[0]?.x).toBe(0)
  expect(bodies[0]?.vx).toBeCloseTo(after)
  expect(hapticEvents.map(({ key }) => key)).toEqual(energy ? ['wall:a:L'] : [])
  expect(hapticEvents[0]?.energy ?? 0).toBeCloseTo(energy)
})

test('tiles that run into each other part, and are heard', () => {
  const bodies = [tile({ vx: 4.5 }), tile({ id: 'b', x: 150, vx: -4.5 })]
  const given = structuredClone(bodies)
  const { bodies: after, hapticEvents } = stepBodies(bodies, ZONE, { x: 0, y: 0.03 }, PHOTO_ZONE)
  const [a, b] = after as [OrbitBody, OrbitBody]
  expect(bodies).toEqual(given)
  expect(hapticEvents.map(({ key }) => key)).toEqual(['pair:a|b'])
  expect(a.vx).toBeLessThan(4)
  expect(b.x - a.x).toBeGreaterThan(150 - 100 - 2 * 4.9 + 8)
  expect([a.zIndex, b.zIndex]).toEqual([160, 161])
})

test('without a tilt a heap comes to rest inside the walls, and is then the same list', () => {
  let bodies = Array.from({ length: 24 }, (_, index) =>
    tile({ id: `${index}`, x: 100 + 7 * (index % 5), y: 60 + 9 * index, vy: 0.4 }),
  )
  let ticks = 0
  for (let before: OrbitBody[] = []; before !== bodies && ticks < 1000; ticks++) {
    before = bodies
    bodies = stepBodies(bodies, ZONE, LEVEL, PHOTO_ZONE).bodies
  }
  expect(ticks).toBeLessThan(1000)
  for (const { x, y, width, height } of bodies) {
    expect([x >= 0, x + width <= 380, y >= 18, y + height <= 272]).toEqual([true, true, true, true])
  }
})
