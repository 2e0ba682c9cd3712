import { expect, test } from 'vitest'
import type { Vector } from '../../platform/motion'
import { createTiltMeter, getTiltVector } from './tilt'

const UPRIGHT: Vector = { x: 0, y: 1, z: 0 }
const FLAT: Vector = { x: 0, y: 0, z: 1 }

test.each<[string, Vector, Vector, { x: number; y: number }]>([
  ['held upright sinks a little', UPRIGHT, UPRIGHT, { x: 0, y: 0.164 }],
  ['that lies flat sinks, and never sideways', { x: 0.3, y: 0, z: 0.99 }, FLAT, { x: 0, y: 1 }],
  ['tilted to the right rolls to the right', { x: -0.5 / 2.1, y: 1, z: 0 }, UPRIGHT, { x: 0.471, y: 0.164 }],
  ['hardly tilted does not roll', { x: 0.026, y: 1, z: 0 }, UPRIGHT, { x: 0, y: 0.164 }],
  ['whose sensor fails stays as it was', { x: Number.NaN, y: Number.NaN, z: 0 }, UPRIGHT, { x: 0, y: 0.164 }],
])('a phone %s', (_phone, sample, rest, { x, y }) => {
  const tilt = getTiltVector(sample, rest)
  expect(tilt.x).toBeCloseTo(x, 3)
  expect(tilt.y).toBeCloseTo(y, 1)
})

/** Feels the same reading every 32 ms from one time to another. */
function hold(meter: ReturnType<typeof createTiltMeter>, reading: Vector, from: number, to: number) {
  for (let now = from; now < to; now += 32) meter.feel(reading, now)
  return meter.getTilt()
}

test('the way a phone is held at first is its level', () => {
  const meter = createTiltMeter()
  const inHand = { x: 0.2, y: 0.7, z: 0.68 }
  expect(hold(meter, inHand, 0, 320)).toEqual({ x: 0, y: 0 })
  expect(hold(meter, inHand, 320, 2000).x).toBeCloseTo(0, 2)
  expect(hold(meter, { ...inHand, x: -0.3 }, 2000, 4000).x).toBeGreaterThan(0.9)
})

test('a phone that is jolted all the time has its level after a second too', () => {
  const meter = createTiltMeter()
  const jolted = { x: 0.9, y: 1, z: 0.5 }
  expect(hold(meter, jolted, 0, 920)).toEqual({ x: 0, y: 0 })
  const { x, y } = hold(meter, jolted, 928, 3000)
  expect(x).toBeCloseTo(0, 2)
  expect(y).toBeGreaterThan(0.1)
})
