/*
 * Draws portions that wait beside a sauce, mostly by repeating a piece from the other food
 * drawings. `sideBySide` lays copies in a column with slight shifts and turns by chance, while
 * `fanned` sets three at fixed angles, each over the one before. Both take a piece and give back a
 * piece, so their results can be placed and scaled like any single one.
 */
import { oval } from '../brush'
import { round } from '../light'
import { ball, type Piece, shred, stick } from './cuts'
import { grain } from './garnish'
import { meatChunk, meatSlice } from './meat'
import { cabbage } from './vegetables'
import { strewn } from './whole'

// What is dipped into a sauce, as it lies ready beside it.

const sideBySide =
  (piece: Piece, places: readonly number[]): Piece =>
  brush =>
    places.map(y => piece(brush.part([brush.chance.around(0.06), y], brush.chance.around(0.06)))).join('')

/**
 * The strands are 0.12 thick and 0.12 apart, so they lie close together; the small shifts and
 * turns keep them from looking ruled.
 */
export const noodleBundle = sideBySide(shred('#f3d58c', 0.12), [-0.3, -0.18, -0.06, 0.06, 0.18, 0.3])

/**
 * The column is made first and then called with a smaller brush set 0.06 higher. The place 0.52
 * thus ends up at 0.52 * 0.84 - 0.06, about 0.38, and -0.5 at -0.48.
 */
export const cucumberSticks: Piece = brush =>
  sideBySide(stick('#d3e6a8', '#3f7a35'), [-0.5, -0.16, 0.18, 0.52])(brush.part([0, -0.06], 0, 0.84))

/** Slices that lean on each other. */
export const fanned =
  (slice: Piece): Piece =>
  brush =>
    [-0.4, 0, 0.4].map((x, at) => slice(brush.part([x * 0.5, x], (at - 1) * 0.22, 0.86))).join('')

/** 肥牛, 羊肉卷: frozen, cut as thin as paper and curled up */
export const shavedMeat = fanned(
  brush =>
    brush.body(
      '-.8 -.08, -.5 -.3, 0 -.26, .5 -.32, .8 -.06, .74 .2, .3 .26, -.2 .22, -.7 .28',
      '#c4564a',
      0.1,
      {
        side: '#f3d3c4',
      },
    ) +
    ['-.66 -.08, -.3 -.18, .1 -.12, .6 -.18', '-.6 .1, -.2 .04, .2 .12, .62 .04', '-.3 -.04, 0 -.02, .24 .02']
      .map((line, at) => brush.line(line, '#fbe6da', at === 2 ? 0.035 : 0.075, 0.9))
      .join(''),
)

/** 薯条, 炸物 */
export const fries: Piece = brush =>
  [-0.5, -0.24, 0.02, 0.28, 0.5, -0.1, 0.2]
    .map((y, at) =>
      stick(
        at % 2 ? '#f4c766' : '#ecb54c',
        '#c98a2e',
      )(brush.part([brush.chance.around(0.1), y * 0.9], brush.chance.around(0.5), 0.72)),
    )
    .join('')

/** 烤串 */
export const skewers = sideBySide(
  brush =>
    brush.strand('-1.1 0, .8 0', '#d8b47c', 0.07) +
    [-0.56, -0.16, 0.24, 0.62]
      .map(x => meatChunk('#a35a34')(brush.part([x, 0], brush.chance.around(0.3), 0.54)))
      .join('') +
    strewn(grain('#c8321c'), 8, 0.3, 0.05)(brush),
  [-0.3, 0.24],
)

/** 糍粑: soft and white, one of them already rolled */
export const pestledRice: Piece = brush => {
  // Takes its brush as `part` and leaves the outer one alone, so both cakes can be made by it,
  // each with its own unevenness.
  const cake: Piece = part =>
    part.body(oval(1.1, 0.8, { corners: 9, uneven: 0.06, chance: part.chance }), '#fbf6ea', 0.16, {
      top: round('#fcf8ee'),
      side: '#d5c6a8',
    }) + part.line('-.26 -.16, -.04 -.23, .18 -.2', '#ffffff', 0.08, 0.9)
  // Kept in a name because the cake and the two coats of grains have to share one brush. The
  // grains are joined after the cake, or it would cover them.
  const rolled = brush.part([-0.26, 0.3], 0.3, 0.9)
  return (
    cake(brush.part([0.16, -0.4], -0.3, 0.9)) +
    cake(rolled) +
    strewn(grain('#cf9f62'), 34, 0.42, 0.1)(rolled) +
    strewn(grain('#4a342a'), 12, 0.4, 0.07)(rolled)
  )
}

/** 生菜包肉 */
export const meatInLeaf: Piece = brush =>
  cabbage('#86bf4c', '#d9ebae')(brush.part([0, 0], 0, 1.1)) +
  [-0.16, 0.16].map(y => meatSlice('#a5562f', '#f0cfa4')(brush.part([0, y], 0.1, 0.58))).join('')

/**
 * The places are fixed, so only the olives themselves could vary between drawings.
 */
export const olives: Piece = brush =>
  [
    [-0.34, 0.1],
    [0.3, -0.22],
    [0.26, 0.42],
  ]
    .map(([x = 0, y = 0]) => {
      // The turn follows from `x`, -1.02 for the first and 0.9 for the second, so the red dots,
      // set 0.2 off the middle, look in different directions.
      const olive = brush.part([x, y], x * 3)
      return ball('#8f9a45', 0.66)(olive) + olive.dot([0.2, 0], 0.09, '#c8442a')
    })
    .join('')
