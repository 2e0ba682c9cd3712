/*
 * Checks `FlipCalculation` with plain numbers and no DOM: where a pulled corner ends up, how far
 * the turn has come, and which polygons of the sheet and of the page beneath can be seen. Each
 * case goes through `pull`, which makes a fresh fold, so no case depends on another.
 */
import { describe, expect, it } from 'vitest'
import { FlipCalculation } from './fold'
import type { Point } from './geometry'
import { type FlipCorner, FlipDirection } from './settings'

const WIDTH = 300
const HEIGHT = 428

function pull(corner: FlipCorner, x: number, y: number) {
  // Parts of a pixel don't count.
  const fold = new FlipCalculation(FlipDirection.FORWARD, corner, WIDTH + 0.9, HEIGHT + 0.9)
  // `calc` has to run before the fold is read, since until then the getters describe the sheet at
  // rest.
  return { fold, isPossible: fold.calc({ x, y }) }
}

const written = (...points: Point[]) =>
  points.map(({ x, y }) => `${Math.round(x) + 0},${Math.round(y) + 0}`).join(' ')

describe('a pulled corner', () => {
  // Progress is the way from x = 300 as a share of 600: a corner at 100 gives 200 / 600, or 33.
  // The pull to (300, 400) is 500 long, so it is scaled by 300 / 500 to (180, 240).
  it.each<[string, FlipCorner, [number, number], string, number]>([
    ['stays under the finger', 'top', [100, 40], '100,40', 33],
    ['is half turned above the spine', 'bottom', [0, HEIGHT], '0,428', 50],
    ['ends where the paper does', 'top', [-WIDTH - 100, 0], '-300,0', 100],
    ['does not stretch the sheet', 'top', [300, 400], '180,240', 20],
    // The sheet's length leaves it at (-180, -240); from there the other end of the spine holds it back.
    ['does not tear the sheet off the spine', 'top', [-300, -400], '-136,-77', 73],
  ])('%s', (_, corner, [x, y], position, progress) => {
    const { fold } = pull(corner, x, y)
    expect(written(fold.getPosition())).toBe(position)
    expect(Math.round(fold.getFlippingProgress())).toBe(progress)
  })

  it('has to leave its place before there is a fold', () => {
    // Half a pixel on both axes is within the tolerance of one pixel, while two pixels across in
    // the next line are beyond it.
    expect(pull('top', WIDTH - 0.5, 0.5).isPossible).toBe(false)
    expect(pull('top', WIDTH - 2, 0).isPossible).toBe(true)
    // Pulled at the bottom, there always is one: the last frame of a return shows the flat sheet.
    expect(pull('bottom', WIDTH - 0.5, HEIGHT - 0.5).isPossible).toBe(true)
  })
})

// Pulled to (100, 0), the sheet creases halfway between 100 and 300, at x = 200. In the last case
// the crease meets the upper edge at 301, which the border's extra pixel still admits, and its
// side point (300, 1) is left out beneath for being less than 10 pixels from there.
it.each<[string, FlipCorner, [number, number], { sheet: string; beneath: string }]>([
  [
    'a sheet pulled along its edge has an upright crease',
    'top',
    [100, 0],
    { sheet: '100,0 200,0 200,428 100,428', beneath: '200,0 300,0 300,428 200,428 200,0' },
  ],
  [
    'a lifted upper corner reveals a triangle',
    'top',
    [250, 50],
    { sheet: '250,50 251,0 300,51', beneath: '251,0 300,0 300,51 251,0' },
  ],
  [
    'so does a lower one',
    'bottom',
    [250, 378],
    { sheet: '678,370 300,377 251,428 250,378', beneath: '300,428 300,377 251,428' },
  ],
  [
    'a crease that ends near the far corner reaches it',
    'bottom',
    [100, 378],
    { sheet: '301,0 301,0 300,1 194,428 100,378', beneath: '301,0 300,0 300,428 194,428 301,0' },
  ],
])('%s', (_, corner, [x, y], expected) => {
  const { fold } = pull(corner, x, y)
  expect({
    sheet: written(...fold.getFlippingClipArea()),
    beneath: written(...fold.getBottomClipArea()),
  }).toEqual(expected)
})
