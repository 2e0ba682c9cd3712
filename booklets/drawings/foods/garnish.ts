/*
 * Draws the small things laid on top of a dish, and one dip that is built out of them. Some are
 * Pieces as they stand, such as scallionRing; others, such as grain and herb, must first be
 * called, with or without a colour, to give one. gingerDip shows how they combine: strewn turns a
 * piece and a count into a new Piece, which is then called with the same brush. Its layers run
 * from dish to oil to grains to rings, with the shine last.
 */
import { box, oval } from '../brush'
import { darker, lighter } from '../light'
import type { Piece } from './cuts'
import { strewn } from './whole'

/** 葱花: rings, light inside */
export const scallionRing: Piece = brush => {
  // Picked once for each ring as it is drawn, so a ring has one green while its neighbours may
  // differ. The light patch, 0.56 by 0.48 inside 0.95 by 0.85, leaves a green wall a little under
  // 0.2 thick.
  const green = brush.chance.pick(['#4f9a3a', '#6fb04a', '#8cc25e'])
  return brush.body(oval(0.95, 0.85), green, 0.16) + brush.patch(oval(0.56, 0.48), '#dff0bd')
}

/** 香菜, 薄荷, 罗勒 */
export const herb =
  (green = '#3f8f35'): Piece =>
  brush =>
    brush.line('-.9 .1, -.3 0', lighter(green, 0.2), 0.1) +
    [-0.9, 0, 0.9]
      .map(turn =>
        brush
          .part([turn ? -0.1 : 0.2, turn * 0.34], turn * 0.7, 0.8)
          .body('-.5 0, -.16 -.28, .06 -.14, .3 -.34, .56 0, .3 .34, .06 .14, -.16 .28', green, 0.06),
      )
      .join('')

/** 干辣椒: a piece of the dried pod, open at its ends */
export const driedChilli: Piece = brush =>
  brush.body(box(1.3, 0.5), '#9d2418', 0.16, { corners: 0.18 }) +
  brush.patch(oval(0.2, 0.36), '#e8b070') +
  brush.line('-.4 -.12, .4 -.12', '#f08a70', 0.08, 0.7)

/** 小米辣, 剁椒 */
export const chilliRing =
  (red = '#d22f1e'): Piece =>
  brush =>
    brush.body(oval(0.95, 0.85), red, 0.18) + brush.patch(oval(0.5, 0.42), '#f8c9a0')

/** 姜丝, 葱丝 */
export const sliver =
  (colour: string): Piece =>
  brush =>
    brush.strand(
      `-.95 ${brush.chance.around(0.3)}, 0 ${brush.chance.around(0.3)}, .95 ${brush.chance.around(0.3)}`,
      colour,
      0.16,
    )

/** 蒜蓉, 花生碎, 芝麻, 花椒: a grain */
export const grain =
  (colour: string): Piece =>
  brush =>
    brush.body(oval(1, 0.72, { corners: 6 }), colour, 0.2)

/** 枸杞 */
export const gojiBerry: Piece = brush =>
  brush.body(oval(1.2, 0.66), '#d8401f', 0.14) + brush.line('-.3 -.12, .2 -.14', '#ffc2a0', 0.12, 0.7)

/** 蒜 */
export const garlicClove: Piece = brush =>
  brush.body('-.5 .04, -.2 -.3, .3 -.26, .6 .02, .3 .24, -.2 .28', '#f8efdc', 0.14, {
    side: darker('#f8efdc', 0.24),
  }) + brush.line('-.24 .08, .1 0, .44 .02', '#d9bfa0', 0.05, 0.6)

/** 桂花, 菊花 and other small flowers */
export const blossom =
  (colour: string, heart = darker(colour, 0.25)): Piece =>
  brush =>
    [0, 1, 2, 3, 4]
      .map(at =>
        brush
          .part([Math.cos(at * 1.257) * 0.28, Math.sin(at * 1.257) * 0.28], at * 1.257, 0.56)
          .body(oval(1, 0.7), colour, 0.06),
      )
      .join('') + brush.dot([0, 0], 0.15, heart)

/** 姜葱油 in its small dish */
export const gingerDip: Piece = brush =>
  brush.body(oval(1.6), '#f4eee2', 0.14) +
  brush.patch(oval(1.34), '#b9a254') +
  brush.patch(oval(1.28), '#e3cd74') +
  strewn(grain('#f6ecc4'), 16, 0.5, 0.13)(brush) +
  strewn(scallionRing, 13, 0.5, 0.19)(brush) +
  brush.line('-.62 -.28, -.44 -.54, -.14 -.66', '#ffffff', 0.05, 0.8)
