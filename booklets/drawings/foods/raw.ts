/*
 * Draws whole or roughly cut ingredients as strings of strokes, stacked from the bottom up.
 * Vegetables and fruit have mostly fixed outlines, and their details are repeated by mapping over
 * a short list of places. Where the same shape is needed more than once, a part of the brush gives
 * each copy its place and turn.
 */
import { oval } from '../brush'
import { darker, lighter, round } from '../light'
import { crumbs, type Piece } from './cuts'

// How foods come into the kitchen, where their cooked pieces wouldn't tell them.

export const carrot: Piece = brush =>
  [-0.5, -0.15, 0.2, 0.5]
    .map(bend => brush.line(`-.56 0, -.86 ${bend * 0.4}, -1.1 ${bend}`, '#5a9a3a', 0.09))
    .join('') +
  brush.body('-.66 -.02, -.5 -.26, -.1 -.24, .5 -.13, 1.06 .02, .5 .13, -.1 .22, -.52 .24', '#ee8430', 0.12) +
  ['-.34 -.2, -.26 -.08', '.02 .17, .08 .05', '.34 -.13, .38 -.04']
    .map(line => brush.line(line, '#b8561a', 0.03, 0.7))
    .join('') +
  brush.line('-.4 -.14, .1 -.14, .5 -.06', '#ffd9ae', 0.05, 0.6)

/** 红薯, 紫薯, 土豆, 山药, 芋头: one cut open beside a whole one */
export const tuber =
  (skin: string, flesh: string, long = 1.5): Piece =>
  brush => {
    const { chance } = brush
    // The cut half shares one place and turn for its skin, flesh and pale core, so the three ovals
    // stay concentric. It is drawn after the whole tuber and overlaps its lower right.
    const cut = brush.part([0.36, 0.5], 0.5)
    return (
      brush.body(oval(long, 0.74, { corners: 9, uneven: 0.08, chance }), skin, 0.12, { top: round(skin) }) +
      [-0.3, 0.05, 0.36]
        .map(x =>
          brush.line(`${x} ${-0.12 + chance.around(0.1)}, ${x + 0.1} -.06`, darker(skin, 0.3), 0.03, 0.7),
        )
        .join('') +
      cut.body(oval(0.72, 0.66), skin, 0.14) +
      cut.patch(oval(0.6, 0.54), flesh) +
      cut.patch(oval(0.3, 0.24), lighter(flesh, 0.25), 0.7)
    )
  }

/**
 * The seeds follow the hollow of the wedge: their height is 0.28 less 0.6 times x squared, which
 * is 0.28 in the middle and about 0.2 at x 0.36. Each is also turned by its own x, so the outer
 * ones lean more.
 */
export const pumpkinWedge: Piece = brush =>
  brush.body('-1 -.3, -.5 .24, 0 .4, .5 .24, 1 -.3, .72 .36, 0 .74, -.72 .36', '#d9882a', 0.14, {
    side: '#6f7f34',
  }) +
  brush.patch('-.94 -.26, -.5 .22, 0 .38, .5 .22, .94 -.26, .6 .3, 0 .6, -.6 .3', '#f5ad42') +
  [-0.34, -0.1, 0.14, 0.36]
    .map(x => brush.part([x, 0.28 - x * x * 0.6], x).patch(oval(0.15, 0.09), '#fbeecb'))
    .join('')

export const banana: Piece = brush => {
  // Draws one banana on the brush it is given. The type is taken from the brush itself, so that a
  // part can be passed.
  const one = (part: typeof brush) =>
    part.body(
      '-.92 -.34, -.62 .12, -.1 .32, .5 .22, .92 -.24, .98 -.16, .7 .34, .1 .6, -.6 .42, -1 -.24',
      '#f4cf3e',
      0.1,
    ) +
    part.line('-.7 .2, -.1 .44, .56 .28', '#cfa01e', 0.04, 0.7) +
    part.dot([-0.95, -0.29], 0.07, '#6a4a1e')
  return one(brush.part([0, -0.2], -0.2)) + one(brush.part([0, 0.08]))
}

/** Meat as the butcher cuts it, with its fat. */
export const steak =
  (lean: string, fat = '#fbe6da'): Piece =>
  brush =>
    brush.body('-.84 -.06, -.56 -.44, .1 -.46, .7 -.4, .9 0, .6 .38, .04 .34, -.54 .44', fat, 0.14) +
    brush.patch('-.72 -.04, -.48 -.32, .1 -.35, .62 -.3, .78 .02, .52 .27, .04 .22, -.48 .32', lean) +
    ['-.4 -.14, -.14 -.04, .06 -.16', '.12 .1, .34 0, .56 .06', '-.3 .16, -.1 .1']
      .map(line => brush.line(line, fat, 0.05, 0.75))
      .join('')

/**
 * Sets eight heaps of crumbs on a spiral. A turn of 2.4 radians, close to the golden angle, keeps
 * neighbours from lining up, and the distance grows with each step from 0 to 0.49 across and 0.42
 * down.
 */
export const pile =
  (colour: string): Piece =>
  brush =>
    [0, 1, 2, 3, 4, 5, 6, 7]
      .map(at =>
        crumbs(colour, 0.16)(brush.part([Math.cos(at * 2.4) * at * 0.07, Math.sin(at * 2.4) * at * 0.06])),
      )
      .join('')

export const aubergineWhole: Piece = brush =>
  brush.body('-.9 0, -.5 -.2, .2 -.32, .84 -.2, .96 .06, .7 .3, .1 .32, -.5 .18', '#5a2f66', 0.14, {
    top: round('#6a3a78'),
  }) +
  brush.body('-1.04 -.03, -.78 -.2, -.5 -.14, -.62 0, -.5 .14, -.78 .16, -1.04 .05', '#6d8a42', 0.08) +
  brush.line('-.2 -.16, .3 -.2, .62 -.12', '#e0c3e6', 0.06, 0.5)

/**
 * The leaves use 1.257 radians, a fifth of a circle, for both their place and their turn, so each
 * one points outwards. A different number of leaves needs a different angle.
 */
export const tomato: Piece = brush =>
  brush.body(oval(1.15, 1.08), '#d93a26', 0.08, { top: round('#e0432e') }) +
  Array.from({ length: 5 }, (_, at) =>
    brush
      .part([Math.cos(at * 1.257) * 0.17, Math.sin(at * 1.257) * 0.17], at * 1.257)
      .body('-.16 -.03, 0 -.08, .22 0, 0 .08, -.16 .03', '#4f8f35', 0.03),
  ).join('') +
  brush.shine(0.14)
