import { expect, test } from 'vitest'
import { createShakeDetector } from './shakeDetector'

const STRONG = 3

/** Moves the phone along one axis at each time, and gives the times at which that was a shake. */
function shake(strokes: [at: number, force: number][], mutedUntil = 0): number[] {
  const detector = createShakeDetector()
  detector.ignoreUntil(mutedUntil)
  return strokes.filter(([at, x]) => detector.feel({ x, y: Number.NaN, z: 0 }, at)).map(([at]) => at)
}

const backAndForth = (...times: number[]): [number, number][] =>
  times.map((at, index) => [at, index % 2 === 0 ? STRONG : -STRONG])

test.each([
  ['three strokes back and forth', backAndForth(10, 160, 310), [310]],
  ['strokes that follow too fast', backAndForth(10, 100, 190), []],
  ['a stroke that comes too late', backAndForth(10, 160, 860), []],
  ['movement in one direction', [10, 160, 310, 460].map((at): [number, number] => [at, STRONG]), []],
  ['weak movement', backAndForth(10, 160, 310).map(([at, force]): [number, number] => [at, force / 2]), []],
  ['shaking on', backAndForth(...Array.from({ length: 12 }, (_, index) => 10 + index * 150)), [310, 1660]],
])('%s', (_movement, strokes, shaken) => {
  expect(shake(strokes)).toEqual(shaken)
})

test('a hand that still shakes when the review closes does not open it again', () => {
  expect(shake(backAndForth(10, 160, 310, 460), 400)).toEqual([])
})
