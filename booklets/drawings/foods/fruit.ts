/*
 * Draws fruit, whole and cut, as strings of shapes: a Piece is a function that takes a brush and
 * returns what its body, patch, line and dot calls give, joined together. The order of joining is
 * the order of the layers, so rind comes before flesh and flesh before seeds. Coordinates lie
 * around the piece's own middle, and brush.part opens a smaller or turned frame whose shapes move
 * with it. Functions with colour parameters return a Piece to be drawn later. Whatever varies from
 * one drawing to the next is taken from brush.chance.
 */
import { oval, type Point, read } from '../brush'
import { darker, lighter, round } from '../light'
import { type Piece, ringOf } from './cuts'

/** 奶油, piped */
export const cream: Piece = brush =>
  ringOf(brush, 7, 0.26, part => part.part([0, 0], 0.8).body(oval(0.62, 0.36), '#fdf8ec', 0.08)) +
  brush.part([0, 0], 0, 0.4).body(oval(1), '#fffdf6', 0.14)

/** 草莓 */
export const strawberry: Piece = brush => {
  // The three leaves sit at y -0.16, 0 and 0.16 and are turned by π - 0.8, π and π + 0.8, so they
  // fan out over the blunt end on the left. They come last to cover the edge of the body there.
  const { chance } = brush
  return (
    brush.body('-.5 -.3, -.3 -.46, .2 -.3, .62 0, .2 .3, -.3 .46, -.5 .3', '#d8312b', 0.14, {
      top: round('#e23b33'),
    }) +
    Array.from({ length: 10 }, () =>
      brush.dot([chance.between(-0.34, 0.34), chance.around(0.26)], 0.028, '#ffdf9a'),
    ).join('') +
    [-0.8, 0, 0.8]
      .map(turn =>
        brush
          .part([-0.46, turn * 0.2], Math.PI + turn, 0.4)
          .body('-.6 0, 0 -.24, .6 0, 0 .24', '#5b9c3a', 0.08),
      )
      .join('')
  )
}

/** 草莓, halved */
export const strawberryHalf: Piece = brush =>
  brush.body('-.5 -.26, -.3 -.44, .2 -.3, .62 0, .2 .3, -.3 .44, -.5 .26', '#d8312b', 0.12) +
  brush.patch('-.4 -.2, -.24 -.32, .18 -.2, .48 0, .18 .2, -.24 .32, -.4 .2', '#f28a78') +
  brush.patch('-.3 -.06, 0 -.12, .3 0, 0 .12, -.3 .06', '#fde3d6')

/** 蓝莓, 葡萄, 樱桃 */
export const berry =
  (colour: string, size = 0.6): Piece =>
  brush => {
    // Shadows the exported function with a scaled part. Everything below is drawn on it, the ring
    // of dots included, so one size value shrinks the whole berry evenly.
    const berry = brush.part([0, 0], 0, size)
    return (
      berry.body(oval(1), colour, 0.08, { top: round(lighter(colour, 0.08)) }) +
      ringOf(berry, 5, 0.13, part => part.dot([0, 0], 0.06, darker(colour, 0.45))) +
      berry.line('-.24 -.2, -.1 -.3', '#ffffff', 0.1, 0.55)
    )
  }

/** 香蕉片 */
export const bananaSlice: Piece = brush =>
  brush.body(oval(0.95, 0.9), '#f3dc8c', 0.13, { side: '#d8b04c' }) +
  brush.patch(oval(0.78, 0.72), '#fdf2c9') +
  ringOf(brush, 3, 0.13, part => part.patch(oval(0.16, 0.07), '#c8a05a', 0.8))

/** 苹果片, 梨片, 桃: a slice with its skin outside */
export const fruitWedge =
  (skin: string, flesh: string): Piece =>
  brush =>
    brush.body('-.66 -.08, -.4 -.4, 0 -.5, .4 -.4, .66 -.08, .34 .06, 0 .12, -.34 .06', flesh, 0.12, {
      side: darker(flesh, 0.2),
    }) +
    brush.line('-.6 -.1, -.38 -.36, 0 -.46, .38 -.36, .6 -.1', skin, 0.08) +
    brush.patch('-.16 0, 0 -.1, .16 0, 0 .05', darker(flesh, 0.22))

/** 牛油果, halved with its stone */
export const avocadoHalf: Piece = brush =>
  brush.body('-.7 0, -.5 -.3, 0 -.46, .5 -.42, .72 0, .5 .42, 0 .46, -.5 .3', '#3f5a2a', 0.16) +
  brush.patch('-.62 0, -.44 -.24, 0 -.38, .44 -.34, .62 0, .44 .34, 0 .38, -.44 .24', '#c7d27a') +
  brush.patch('-.5 0, -.36 -.16, 0 -.28, .38 -.24, .5 0, .38 .24, 0 .28, -.36 .16', '#eaeaa6') +
  brush.part([0.18, 0], 0, 0.44).body(oval(1), '#8a5530', 0.12, { top: round('#9a6238') })

/**
 * The blush is an oval whose points are shifted one by one: x 0.1 becomes -0.18. The Point return
 * type keeps each result a pair, where a bare array would widen to number[]. Wherever uneven is
 * set without a spread of options, chance goes in beside it.
 */
export const mango: Piece = brush =>
  brush.body(oval(1.34, 0.92, { corners: 12, uneven: 0.03, chance: brush.chance }), '#f4b13c', 0.1, {
    top: round('#f6bb4c'),
  }) +
  brush.patch(
    oval(0.62, 0.5).map(([x, y]): Point => [x - 0.28, y - 0.1]),
    '#e0704a',
    0.4,
  ) +
  brush.line('-.62 -.04, -.72 -.1', '#5f3d22', 0.07)

/** 菠萝 */
export const pineapple: Piece = brush =>
  [-0.5, -0.25, 0, 0.25, 0.5]
    .map(turn =>
      brush
        .part([-0.62, turn * 0.3], Math.PI + turn)
        .body('-.1 -.1, .3 -.12, .66 0, .3 .12, -.1 .1', '#6f9a42', 0.06),
    )
    .join('') +
  brush.body('-.66 0, -.5 -.34, 0 -.46, .5 -.38, .72 0, .5 .38, 0 .46, -.5 .34', '#dd9a32', 0.12, {
    top: round('#e6a83c'),
  }) +
  [-0.36, -0.08, 0.2, 0.48]
    .flatMap(x => [
      brush.line(`${x - 0.2} -.3, ${x + 0.16} .3`, '#9c6420', 0.035, 0.6),
      brush.line(`${x - 0.2} .3, ${x + 0.16} -.3`, '#9c6420', 0.035, 0.6),
    ])
    .join('')

/** 苹果, 梨, 橙, 桃: a whole fruit from above */
export const wholeFruit =
  (colour: string, blush = colour): Piece =>
  brush => {
    // Starts at the middle, where the dark dot lies, and is drawn after it so that the stem seems
    // to grow out of the hollow.
    const stem = '0 0, .08 -.1, .2 -.18'
    // Without a blush the patch takes the body's own colour, so a fruit of one colour needs no
    // separate case.
    return (
      brush.body(oval(1.1, 1.04, { corners: 12, uneven: 0.02, chance: brush.chance }), colour, 0.08, {
        top: round(colour),
      }) +
      brush.patch(
        oval(0.6, 0.5).map(([x, y]): Point => [x + 0.16, y + 0.16]),
        blush,
        0.35,
      ) +
      brush.dot([0, 0], 0.11, darker(colour, 0.35), 0.7) +
      brush.line(stem, '#5f3d22', 0.06)
    )
  }

/** 柠檬, 橙, 西柚: halved */
export const citrusHalf =
  (rind: string, flesh: string): Piece =>
  brush =>
    brush.body(oval(1.1), rind, 0.22) +
    brush.patch(oval(0.98), '#fdf5dc') +
    ringOf(brush, 9, 0.24, part => part.patch('-.2 0, .1 -.11, .19 -.06, .19 .06, .1 .11', flesh)) +
    brush.dot([0, 0], 0.05, '#fdf5dc')

/** 西柚, 柚子, torn into its grains */
export const citrusGrains: Piece = brush => {
  // Shared by the five grains, each making its calls in the same order: x, y, turn, then colour.
  // Nothing keeps the grains apart, so later ones may cover earlier ones.
  const { chance } = brush
  return Array.from({ length: 5 }, () => {
    // The turn is in radians, and 6 is a little short of a full circle, about 6.28. Body and
    // highlight both go on this part, so the light streak turns with its grain.
    const grain = brush.part([chance.around(0.4), chance.around(0.36)], chance() * 6, 0.42)
    return (
      grain.body(
        '-.6 0, -.1 -.22, .4 -.24, .6 0, .4 .24, -.1 .22',
        chance.pick(['#ec7a62', '#f2937a']),
        0.1,
      ) + grain.line('-.2 -.06, .3 -.1', '#ffe6da', 0.09, 0.8)
    )
  }).join('')
}

/** 猕猴桃 */
export const kiwiSlice: Piece = brush =>
  brush.body(oval(1, 0.96), '#7a6234', 0.1) +
  brush.patch(oval(0.9, 0.86), '#8fbb3f') +
  ringOf(brush, 14, 0.24, part => part.patch(oval(0.08, 0.035, { corners: 6 }), '#2c2a14')) +
  brush.patch(oval(0.28, 0.24), '#e9f0bd')

/** 火龙果 */
export const dragonFruitSlice: Piece = brush => {
  // Seeds are placed independently and may overlap. Their spread is 0.32 across and 0.28 down
  // because the slice is wider than it is high.
  const { chance } = brush
  return (
    brush.body(oval(1.1, 1), '#cf2f74', 0.12) +
    brush.patch(oval(0.94, 0.84), '#e14a8c') +
    Array.from({ length: 22 }, () =>
      brush.dot([chance.around(0.32), chance.around(0.28)], 0.022, '#2a1420'),
    ).join('')
  )
}

/** 西瓜 */
export const melonWedge: Piece = brush =>
  brush.body('-.72 -.24, 0 -.46, .72 -.24, .06 .56, -.06 .56', '#e2483c', 0.14, { corners: 0.1 }) +
  brush.line('-.68 -.24, 0 -.42, .68 -.24', '#f3f2cf', 0.1) +
  brush.line('-.72 -.31, 0 -.5, .72 -.31', '#3f7f3a', 0.09) +
  read('-.24 -.08, .1 -.16, .3 -.06, -.04 .1, .1 .24')
    .map(at => brush.dot(at, 0.035, '#33201a'))
    .join('')

/** 百香果 */
export const passionFruitHalf: Piece = brush => {
  // The 0.7 pulp inside the 0.9 pith leaves a pale rim, and the seeds stay near the middle through
  // their smaller spread of 0.22.
  const { chance } = brush
  return (
    brush.body(oval(1.02), '#5b2a44', 0.2) +
    brush.patch(oval(0.9), '#f4e2d4') +
    brush.patch(oval(0.7, 0.7, { uneven: 0.08, chance }), '#efa81f') +
    Array.from({ length: 12 }, () =>
      brush.dot([chance.around(0.22), chance.around(0.22)], 0.05, '#2e2013'),
    ).join('')
  )
}

/** 百香果, scooped out */
export const passionFruitPulp: Piece = brush => {
  // Seeds here are bodies on parts of their own rather than dots, so each can be turned. At scale
  // 0.16 an oval 1.2 wide comes out about 0.19 across.
  const { chance } = brush
  return (
    brush.body(oval(0.95, 0.7, { corners: 9, uneven: 0.2, chance }), '#f0aa22', 0.05) +
    Array.from({ length: 6 }, () =>
      brush
        .part([chance.around(0.28), chance.around(0.18)], chance() * 6, 0.16)
        .body(oval(1.2, 0.8, { corners: 7 }), '#2e2013', 0.06),
    ).join('') +
    brush.line('-.24 -.18, .02 -.24', '#fff2c4', 0.06, 0.7)
  )
}
