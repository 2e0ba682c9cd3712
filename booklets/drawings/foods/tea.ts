/*
 * Draws dry and sweet ingredients in two ways: loose ones are scattered with `strewn`, larger ones
 * are set down at fixed places and layered from the outside in. Those that come in several colours
 * are functions that take the colour and return the piece. `coffeeBeans` and `pearls` call
 * `strewn` while the module loads, so an import leading from there back to here could find it not
 * yet set.
 */
import { box, oval } from '../brush'
import { darker, lighter, round } from '../light'
import type { Piece } from './cuts'
import { strewn } from './whole'

// What gives a drink its taste.

export const coffeeBeans: Piece = strewn(
  bean =>
    bean.body(oval(1.2, 0.86), '#4a2a1a', 0.16, { top: round('#5a3422') }) +
    bean.line('-.44 .02, 0 -.08, .44 .04', '#2a150c', 0.1),
  7,
  0.5,
  0.36,
)

/** Rolled and dried. */
export const teaLeaves = (colour: string): Piece =>
  strewn(
    leaf => leaf.strand(`-.6 0, -.1 ${leaf.chance.around(0.5)}, .6 ${leaf.chance.around(0.3)}`, colour, 0.34),
    16,
    0.6,
    0.26,
  )

/**
 * The first stick is turned by -0.06, the second by 0.1 and shifted right by 0.12. Body and groove
 * each ask for their own part, so both calls must keep the same place and turn or the groove
 * leaves its stick.
 */
export const cinnamon: Piece = brush =>
  [-0.16, 0.16]
    .map(
      (y, at) =>
        brush.part([at * 0.12, y], at * 0.16 - 0.06).body(box(1.7, 0.26), '#a8663a', 0.1, { corners: 0.1 }) +
        brush.part([at * 0.12, y], at * 0.16 - 0.06).line('-.8 -.02, .8 -.02', '#6d3c1e', 0.05, 0.7),
    )
    .join('')

/**
 * Each oval leaves a rim of the one beneath: 0.09 of shell, 0.2 of flesh, then 0.06 of shade
 * around the hollow.
 */
export const coconutHalf: Piece = brush =>
  brush.body(oval(1.3), '#6b4428', 0.2) +
  brush.patch(oval(1.12), '#fdf9ef') +
  brush.patch(oval(0.72), '#e9e4d6') +
  brush.patch(oval(0.6), '#f7f3e8')

export const gingerRoot: Piece = brush => {
  const skin = '#d9b071'
  // The pale cut face comes last, over the right end of the outline: it is 0.16 wide around 0.82,
  // so it spans 0.74 to 0.9.
  return (
    brush.body(
      '-.8 -.1, -.5 -.34, -.1 -.2, .1 -.5, .36 -.46, .4 -.16, .8 -.2, .9 .1, .5 .24, .1 .22, -.1 .48, -.4 .44, -.4 .18, -.8 .16',
      skin,
      0.12,
    ) +
    ['-.5 -.24, -.42 0, -.5 .12', '.1 -.16, .18 .04, .1 .16', '.56 -.12, .62 .04, .56 .16']
      .map(line => brush.line(line, darker(skin, 0.25), 0.035, 0.7))
      .join('') +
    brush.part([0.82, -0.02]).patch(oval(0.16, 0.26), '#f6e3a4')
  )
}

/**
 * The turn comes from x, so the lumps lean opposite ways: -0.34 gives -0.544 and 0.3 gives 0.48.
 */
export const sugarLumps =
  (colour: string): Piece =>
  brush =>
    [-0.34, 0.3]
      .map((x, at) =>
        brush.part([x, at * 0.2 - 0.1], x * 1.6).body(box(0.62, 0.58), colour, 0.26, { corners: 0.08 }),
      )
      .join('')

/** 焦糖, set hard and broken */
export const caramel: Piece = brush =>
  [
    '-.7 -.1, -.2 -.5, .1 -.1, -.3 .3',
    '.1 -.36, .7 -.4, .6 .1, .24 .14',
    '-.16 .2, .34 .24, .2 .62, -.24 .56',
  ]
    .map(shard => brush.body(shard, '#cf7f22', 0.1, { corners: 0.05, side: '#8a4712' }))
    .join('') +
  ['-.46 -.16, -.2 -.34', '.24 -.3, .56 -.32', '-.06 .3, .2 .32']
    .map(line => brush.line(line, '#ffdf9e', 0.06, 0.8))
    .join('')

/** 玫瑰花, 茉莉, 菊花: with many petals */
export const manyPetals =
  (colour: string, heart: string): Piece =>
  brush =>
    [13, 9]
      .map((count, row) =>
        Array.from({ length: count }, (_, at) => {
          // The extra 0.2 turns the inner row a little against the outer one. Petal 3 of 9 there
          // stands at 2.094 + 0.2 = 2.294 radians.
          const angle = (at / count) * Math.PI * 2 + row * 0.2
          // 0.4 for the outer row and 0.25 for the inner, which is drawn later and so overlaps it.
          const reach = 0.4 - row * 0.15
          // Turning by the same angle points each petal away from the heart.
          return brush
            .part([Math.cos(angle) * reach, Math.sin(angle) * reach], angle, 0.34)
            .body(oval(1.2, 0.58), row ? lighter(colour, 0.25) : colour, 0.06)
        }).join(''),
      )
      .join('') + brush.dot([0, 0], 0.15, heart)

/**
 * The milk's oval is smaller than the grey one and sits lower, leaving 0.07 of grey above but 0.03
 * below, like the jug's inner wall. `as const` keeps each moved point a pair instead of a plain
 * array of numbers.
 */
export const milkJug: Piece = brush =>
  brush.body('-.5 -.44, .2 -.5, .62 -.16, .8 0, .62 .16, .2 .5, -.5 .44, -.66 0', '#f3ece0', 0.26) +
  brush.patch(
    oval(0.8, 0.74).map(([x, y]) => [x - 0.04, y] as const),
    '#d8cdbb',
  ) +
  brush.patch(
    oval(0.7, 0.64).map(([x, y]) => [x - 0.03, y + 0.02] as const),
    '#fffdf6',
  )

/** 珍珠 */
export const pearls: Piece = strewn(
  pearl => pearl.body(oval(1), '#2c1a14', 0.08, { top: round('#43291e') }) + pearl.shine(0.16),
  7,
  0.55,
  0.34,
)

/** 陈皮 */
export const peel: Piece = brush =>
  brush.body(
    '-.7 -.1, -.3 -.4, 0 -.14, .36 -.42, .72 -.06, .4 .2, .1 .1, -.1 .42, -.4 .3, -.36 .06',
    '#b5652a',
    0.07,
  ) + strewn(dot => dot.dot([0, 0], 0.5, '#7d3f18', 0.5), 9, 0.4, 0.08)(brush)
