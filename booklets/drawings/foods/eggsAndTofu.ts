/*
 * Draws egg and bean-curd foods, each as a function that takes a brush and returns its strokes
 * joined into one string. Where a colour or filling can vary, an outer function takes it and hands
 * back such a drawing function. Shapes are laid out around the brush's origin, usually a body
 * first, then patches and lines over it, so the order of the joined parts is the order of the
 * layers. Nothing is kept between calls: what differs from one piece to the next comes from
 * `brush.chance`, and a few shapes use none and come out alike.
 */
import { box, oval, type Point } from '../brush'
import { darker, lighter, round } from '../light'
import { type Piece, ringOf } from './cuts'

/** 炒蛋: soft folds */
export const scrambled: Piece = brush => {
  const { chance } = brush
  // Picked once, so that the lighter patch and the darker crease are shades of the same yolk as
  // the body.
  const yolk = chance.pick(['#f6c63f', '#f3bd35', '#f8d05a'])
  return (
    brush.body(oval(1.2, 0.9, { corners: 9, uneven: 0.22, chance }), yolk, 0.13) +
    brush.patch(oval(0.7, 0.42, { corners: 7, uneven: 0.25, chance }), lighter(yolk, 0.45), 0.8) +
    brush.line('-.3 .14, 0 .06, .32 .16', darker(yolk, 0.16), 0.05, 0.6)
  )
}

export const eggWhite: Piece = brush => {
  const { chance } = brush
  return (
    brush.body(oval(1.2, 0.9, { corners: 9, uneven: 0.22, chance }), '#fcf8ee', 0.13, { side: '#d9cdb4' }) +
    brush.line('-.3 .12, 0 .04, .32 .14', '#e3d8c0', 0.05)
  )
}

/** 荷包蛋, 煎蛋 */
export const friedEgg: Piece = brush => {
  const { chance } = brush
  // The yolk is a unit oval shrunk to 0.56 by its part. The glint goes through the outer brush, so
  // its points are not shrunk and have to fall on the yolk as they stand.
  return (
    brush.body(oval(1.5, 1.3, { corners: 11, uneven: 0.1, chance }), '#fdf8ec', 0.07, { side: '#d5a25e' }) +
    brush.part([0.04, 0], 0, 0.56).body(oval(1), '#f5a623', 0.1, { top: round('#f7ad2c') }) +
    brush.line('-.08 -.15, .04 -.19, .14 -.16', '#fff', 0.06, 0.7)
  )
}

/** 红烧荷包蛋: its brown sauce spooned over it */
export const braisedEgg: Piece = brush => {
  const { chance } = brush
  // Held in a variable because `oval` draws on chance: a second call would give another outline,
  // and the lighter sauce would no longer follow the darker edge.
  const pool = oval(1.2, 0.94, { corners: 9, uneven: 0.24, chance }).map(
    ([x, y]): Point => [x + 0.06, y + 0.08],
  )
  // The paler sauce is the same pool at 0.9, leaving a dark rim. Of the two glints, the first
  // stays outside the yolk, whose radius is 0.29, and so shines on the sauce; the second lies on
  // the yolk.
  return (
    brush.body(oval(1.52, 1.3, { corners: 11, uneven: 0.11, chance }), '#f6e2bd', 0.07, { side: '#b06c34' }) +
    brush.patch(pool, '#8f4a1c', 0.78) +
    brush.patch(
      pool.map(([x, y]): Point => [x * 0.9, y * 0.9]),
      '#b5692c',
      0.7,
    ) +
    brush.part([0.04, 0], 0, 0.58).body(oval(1), '#f09a22', 0.1, { top: round('#f29d26'), side: '#8a4418' }) +
    brush.line('-.36 -.16, -.24 -.28, -.06 -.35', '#ffe2bd', 0.05, 0.75) +
    brush.line('-.08 -.15, .04 -.19, .14 -.16', '#fff', 0.06, 0.8)
  )
}

/** 水煮蛋, halved */
export const eggHalf: Piece = brush =>
  brush.body('-.62 0, -.4 -.38, .1 -.42, .54 -.28, .62 0, .54 .28, .1 .42, -.4 .38', '#fefaf0', 0.17, {
    side: '#e0cfb4',
  }) +
  brush.dot([-0.08, 0], 0.27, '#f3a92d') +
  brush.dot([-0.1, -0.02], 0.2, '#f9c04b')

/** A whole egg, its skin or shell crackled: 茶叶蛋, 鹌鹑蛋, 虎皮蛋 */
export const wholeEgg =
  (colour: string, marks = darker(colour, 0.35)): Piece =>
  brush => {
    const { chance } = brush
    const some = () => chance.around(0.11)
    // Lengthwise cracks draw together towards the ends, as the egg narrows: for y = -0.2 the
    // heights are -0.12 at the left, -0.2 along the middle and -0.1 at the right, each then
    // shifted by its own `some()`.
    const along = [-0.2, 0.02, 0.22].map(
      y =>
        `-.42 ${y * 0.6 + some()}, -.2 ${y + some()}, .04 ${y + some()}, .26 ${y + some()}, .48 ${y * 0.5 + some()}`,
    )
    // Here only x wavers; the heights are fixed, so a crack keeps its span from -.32 to .3.
    const across = [-0.28, -0.04, 0.2].map(
      x => `${x + some()} -.32, ${x + some()} -.12, ${x + some()} .06, ${x + some()} .3`,
    )
    return (
      brush.body('-.6 0, -.42 -.38, .1 -.43, .55 -.28, .64 0, .55 .28, .1 .43, -.42 .38', colour, 0.08, {
        top: round(colour),
      }) + [...along, ...across].map(crack => brush.line(crack, marks, 0.026, 0.6)).join('')
    )
  }

/** 蛋花: thin torn ribbons, adrift in a soup */
export const eggPetals =
  (colours = ['#fbdf86', '#f8d468', '#fdedb6', '#fff4d2']): Piece =>
  brush => {
    const { chance } = brush
    const ribbon = (_: unknown, at: number) => {
      // `at` runs from 0 to 4, so the ribbons are spread from -0.4 to 0.4; another count in
      // `Array.from` below would need another middle than 2.
      const part = brush.part([chance.around(0.2), (at - 2) * 0.2], chance.around(0.35))
      // `start` shifts the wave. Both edges and the highlight must use the same one, or they would
      // bend apart.
      const [far, wide, start] = [chance.between(0.34, 0.62), chance.between(0.07, 0.14), chance() * 6]
      const edge = (flip: 1 | -1) =>
        [-1, -0.6, -0.2, 0.2, 0.6, 1].map((x): Point => {
          // The factor 0.9 keeps the root above zero at the tips: about 0.32 of `wide` is left at
          // x = 1, a torn end and not a point.
          const half = wide * Math.sqrt(1 - x * x * 0.9) * chance.between(0.6, 1.4)
          return [x * far, Math.sin(start + x * 2.4) * 0.1 + flip * half]
        })
      // One edge runs out and the other comes back; without `reverse` the outline would cross
      // itself.
      const outline = [...edge(-1), ...edge(1).reverse()]
      const colour = chance.pick(colours)
      // The shadow is the same outline, moved a little and put first so that the ribbon covers
      // most of it.
      return (
        part.part([0.02, 0.05]).patch(outline, darker(colour, 0.4), 0.3) +
        part.patch(outline, colour, 0.92) +
        part.line(
          [-0.6, 0, 0.6].map((x): Point => [x * far, Math.sin(start + x * 2.4) * 0.1 - wide * 0.3]),
          '#fffbe9',
          0.035,
          0.7,
        )
      )
    }
    return Array.from({ length: 5 }, ribbon).join('')
  }

/** 蛋卷, 厚蛋烧: rolled up and cut; `filling` has been rolled in with it */
export const eggRoll =
  (filling?: string): Piece =>
  brush => {
    const { chance } = brush
    const swirl = '.02 .02, .14 -.12, -.06 -.2, -.24 .04, -.04 .28, .28 .16, .32 -.16, 0 -.34, -.3 -.2'
    // Called only when there is a filling, so the fallback colour is not reached. The part shrinks
    // the oval to about 0.09 by 0.06.
    const speck = () =>
      brush
        .part([chance.around(0.36), chance.around(0.3)], chance() * 6, 0.07)
        .patch(oval(1.3, 0.8, { corners: 7, uneven: 0.2, chance }), filling ?? '', 0.8)
    return (
      brush.body(oval(1.05, 0.92), '#eeb53a', 0.2) +
      brush.patch(oval(0.94, 0.8), '#fbe08a') +
      (filling
        ? brush.line(swirl, filling, 0.105) + Array.from({ length: 12 }, speck).join('')
        : brush.line(swirl, '#e5a736', 0.05))
    )
  }

/** 嫩豆腐, 北豆腐, 鸭血 */
export const tofu =
  (colour = '#f9f2df'): Piece =>
  brush => {
    const { chance } = brush
    return brush.body(box(chance.between(0.84, 0.96), chance.between(0.76, 0.88)), colour, 0.26, {
      corners: 0.07,
      side: darker(colour, 0.2),
    })
  }

/** 麻婆豆腐: white above, red oil running down its sides */
export const chilliTofu: Piece = brush => {
  const { chance } = brush
  // The lines are fixed while the box varies: even the smallest, 0.84 by 0.76, reaches .42 across
  // and .38 down, just past the oil's outermost points at .4 and .37.
  return (
    brush.body(box(chance.between(0.84, 0.96), chance.between(0.76, 0.88)), '#f6d7a2', 0.24, {
      corners: 0.09,
      side: '#c04a20',
    }) +
    brush.line('-.36 .36, -.06 .33, .2 .37, .4 .3', '#d9622e', 0.1, 0.8) +
    brush.dot([chance.around(0.24), chance.around(0.2)], chance.between(0.03, 0.07), '#d9622e', 0.7) +
    brush.line('-.3 -.27, -.08 -.3, .2 -.28', '#fffaf0', 0.05, 0.85)
  )
}

/** 煎豆腐, 油豆腐, 烤麸: golden and rough */
export const friedTofu =
  (colour = '#e0a04a'): Piece =>
  brush => {
    const { chance } = brush
    // The specks are spread by 0.36 and 0.3, less than half the box (0.5 and 0.43), which keeps
    // them off its rim.
    return (
      brush.body(box(1, 0.86), colour, 0.2, { corners: 0.16 }) +
      brush.patch(oval(0.62, 0.5, { uneven: 0.12, chance }), lighter(colour, 0.5), 0.75) +
      Array.from({ length: 7 }, () =>
        brush.dot(
          [chance.around(0.36), chance.around(0.3)],
          chance.between(0.02, 0.045),
          darker(colour, 0.3),
          0.5,
        ),
      ).join('')
    )
  }

/** 家常豆腐: a slice cut from corner to corner, fried on both sides */
export const tofuTriangle: Piece = brush =>
  brush.body('-.62 .36, 0 -.46, .62 .36', '#dc9c46', 0.14, { corners: 0.1, side: '#f0d9a4' }) +
  brush.patch('-.36 .24, 0 -.26, .36 .24', '#f0c27c', 0.8) +
  brush.line('-.5 .24, -.1 -.28', '#fff0c9', 0.04, 0.6)

/** 冻豆腐 */
export const frozenTofu: Piece = brush => {
  const { chance } = brush
  return (
    brush.body(box(0.94, 0.84), '#efdfb6', 0.24, { corners: 0.08 }) +
    Array.from({ length: 11 }, () =>
      brush.dot([chance.around(0.36), chance.around(0.3)], chance.between(0.03, 0.065), '#c5a468', 0.8),
    ).join('')
  )
}

/** 腐竹, 豆皮 */
export const tofuSkin: Piece = brush =>
  brush.body('-.8 -.1, -.3 -.26, .3 -.16, .8 -.24, .78 .1, .3 .2, -.3 .12, -.78 .22', '#eccb80', 0.07) +
  [-0.08, 0.04]
    .map(y => brush.line(`-.64 ${y}, -.2 ${y - 0.09}, .3 ${y}, .66 ${y - 0.06}`, '#cf9f4c', 0.03, 0.7))
    .join('')

/** 豆腐皮: a square of it, folded once, to wrap something in */
export const foldedTofuSkin: Piece = brush =>
  brush.body('-.6 -.44, .56 -.5, .64 .42, -.52 .5', '#e6d09a', 0.02, { corners: 0.04 }) +
  brush.body('-.58 -.42, .56 -.48, .62 .2, -.1 .3, -.54 .22', '#f0dfb2', 0.02, { corners: 0.04 }) +
  ['-.46 -.3, 0 -.26, .46 -.34', '-.44 -.06, .06 0, .5 -.08', '-.4 .14, 0 .2, .4 .12']
    .map(crease => brush.line(crease, '#c9a868', 0.016, 0.6))
    .join('')

/** 皮蛋 */
export const centuryEgg: Piece = brush => {
  const wedge = '-.6 .1, -.3 -.26, .3 -.26, .6 .1, 0 .26'
  return brush.body(wedge, '#4a3a2c', 0.12) + brush.patch('-.26 .08, 0 -.12, .26 .08, 0 .19', '#7f8568')
}

/** 咸蛋黄 */
export const saltedYolk: Piece = brush =>
  brush.body(oval(0.72), '#e2802a', 0.1, { top: round('#ec8f32') }) +
  ringOf(brush, 6, 0.16, part => part.dot([0, 0], 0.04, '#ffd08a', 0.7))

/** 双皮奶: the skin that hot milk draws over itself, gathered along one side */
export const milkSkin: Piece = brush =>
  [0.42, 0.375, 0.32, 0.255]
    .map((reach, at) => {
      const fold = Array.from({ length: 9 }, (_, step): Point => {
        // Each fold further in starts later and takes shorter steps, so it is tucked within the
        // one before: the first runs from 0.35 to 1.95 radians, the last from 0.83 to 1.83.
        const angle = 0.35 + at * 0.16 + step * (0.2 - at * 0.025)
        // The waver is far smaller than the least gap between two reaches, 0.045, so neighbouring
        // folds don't touch.
        const out = reach + brush.chance.around(0.009)
        return [Math.cos(angle) * out, Math.sin(angle) * out]
      })
      return brush.part([0.005, 0.012]).line(fold, '#c9ad80', 0.02, 0.45) + brush.line(fold, '#fffdf4', 0.015)
    })
    .join('')
