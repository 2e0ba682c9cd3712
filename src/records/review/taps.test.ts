/*
 * Feeds contact energies and times to the tap logic and checks which taps come out.
 */
import { expect, test } from 'vitest'
import { createContactPool, createTapPlayer } from './taps'

const TILTED = { x: 0, y: 0.164 }
const LEVEL = { x: 0, y: 0 }

// The last but one: 5 taps lightly and leaves 1.9 in the pool, then 16 lifts it to about 10, past
// the medium mark of 8.6.
test.each([
  ['one knock is felt', TILTED, [5], ['light']],
  ['on a level phone it is not', LEVEL, [5], [undefined]],
  [
    'a tile that goes on pressing is felt once',
    TILTED,
    [5, 5, 5, 5, 5],
    ['light', undefined, undefined, undefined, undefined],
  ],
  ['a harder knock follows', TILTED, [5, 16], ['light', 'medium']],
  ['a crash', LEVEL, [15], ['heavy']],
])('%s', (_knocks, tilt, energies, taps) => {
  const pool = createContactPool()
  expect(energies.map(energy => pool.feel([{ key: 'wall:a:L', energy }], tilt))).toEqual(taps)
})

test('taps that follow too fast are left out', () => {
  const played: number[] = []
  let now = 0
  const tap = createTapPlayer(async () => void played.push(now))
  // 239 is only 119 ms after the tap at 120, so it is dropped.
  for (now of [0, 100, 120, 239, 240]) tap('light', now)
  expect(played).toEqual([0, 120, 240])
})
