/*
 * Draws mushrooms, nuts, seeds and beans as strings of strokes, the later ones on top. Pieces that
 * come in several kinds take their colours first and return a function of the brush, and the rest
 * are such functions already. Because a piece draws on whatever brush it gets, it can be made
 * smaller, turned or repeated by handing it a part of the brush: the snow fungus is built from
 * frills in this way. Small foods are drawn at a comfortable size and scaled down by their part.
 */
import { oval, type Point } from '../brush'
import { darker, lighter, mix, round } from '../light'
import { type Piece, ringOf } from './cuts'

/** 香菇, its cap cut like a star */
export const shiitake: Piece = brush => {
  const cap = '#7b4c2c'
  // One slit through the middle of the cap, as a thin lens. It looks the same after half a turn,
  // so each slit gives two arms of the star.
  const cut = (turn: number) => {
    const part = brush.part([0, 0], turn)
    return part.patch('-.36 0, 0 -.075, .36 0, 0 .075', '#f1dfbe')
  }
  // Turns are in radians and 1.05 is about a sixth of a circle, so three slits make six even arms.
  // A fourth at 3.15 would fall almost exactly on the first.
  return (
    brush.body(oval(1.05, 1), cap, 0.13, { top: round(cap), side: '#cfae83' }) + cut(0) + cut(1.05) + cut(2.1)
  )
}

/** 香菇片, 杏鲍菇片, 口蘑片: cut through cap and stem */
export const mushroomSlice =
  (cap = '#7a4f30', flesh = '#f2e4ca'): Piece =>
  brush =>
    brush.body('-.6 .06, -.5 -.3, 0 -.48, .5 -.3, .6 .06, .2 .06, .16 .46, -.16 .46, -.2 .06', flesh, 0.08, {
      side: darker(flesh, 0.3),
    }) +
    brush.line('-.54 .02, -.46 -.26, 0 -.41, .46 -.26, .54 .02', cap, 0.12) +
    brush.line('-.4 0, 0 -.1, .4 0', darker(flesh, 0.24), 0.03, 0.8)

/** 金针菇: a bundle */
export const enoki: Piece = brush => {
  const { chance } = brush
  return Array.from({ length: 7 }, (_, at) => {
    // Seven stems lie evenly from -0.225 to 0.225 in the middle of the bundle. The factors 0.7 and
    // 1.9 draw them together at the root and spread them at the caps: the outermost goes from
    // about 0.16 to 0.43.
    const y = (at - 3) * 0.075
    // Held in a variable because the stem, the cap and its light spot must meet at the same random
    // point.
    const end: Point = [0.72 + chance.around(0.12), y * 1.9]
    return (
      brush.strand([[-0.74, y * 0.7], [0, y + chance.around(0.06)], end], '#f5ead0', 0.06) +
      brush.dot(end, 0.075, '#eed9a8') +
      brush.dot([end[0] - 0.02, end[1] - 0.025], 0.035, '#fffaea')
    )
  }).join('')
}

/** 茶树菇, 蟹味菇: a long stem and a small cap */
export const slimMushroom =
  (cap = '#8a5a34', stem = '#e3c79c'): Piece =>
  brush => {
    // Bends just the middle of the stem. Its far end stays at .5 0, where the cap, placed at 0.58,
    // can cover it.
    const bend = brush.chance.around(0.16)
    return (
      brush.strand(`-.78 0, -.1 ${bend}, .5 0`, stem, 0.14) +
      brush.part([0.58, 0]).body('-.14 -.24, .1 -.22, .22 0, .1 .22, -.14 .24, -.04 0', cap, 0.08)
    )
  }

/** 木耳, 银耳, 紫菜: frilled */
export const frill =
  (colour: string): Piece =>
  brush => {
    const { chance } = brush
    // Long and short points take turns around the circle. The count has to be even: with 15, the
    // last and the first would both be short and leave a flat stretch.
    const outline = Array.from({ length: 16 }, (_, at): Point => {
      const angle = (at / 16) * Math.PI * 2
      // The random factor can't undo the frill. The shortest long point is 0.62 * 0.86, about
      // 0.53, and the longest short one 0.44 * 1.12, about 0.49.
      const reach = (at % 2 ? 0.62 : 0.44) * chance.between(0.86, 1.12)
      return [Math.cos(angle) * reach, Math.sin(angle) * reach * 0.84]
    })
    // A pale crease at the given height. It is called twice, above and below the dark hollow in
    // the middle, and both creases lie over that hollow.
    const fold = (shift: number) =>
      brush.line(`-.3 ${shift}, 0 ${shift - 0.12}, .32 ${shift + 0.04}`, lighter(colour, 0.42), 0.05, 0.6)
    return (
      brush.body(outline, colour, 0.08) +
      brush.patch(oval(0.5, 0.34, { uneven: 0.2, chance }), darker(colour, 0.25), 0.5) +
      fold(-0.16) +
      fold(0.14)
    )
  }

/** 银耳: a flower of clear frills */
export const snowFungus: Piece = brush =>
  ringOf(brush, 5, 0.24, part => frill('#f6ebc9')(part.part([0, 0], 0, 0.62))) +
  frill('#fbf3da')(brush.part([0, 0], 0, 0.56)) +
  brush.dot([0, 0], 0.07, '#e2b55f')

/** 平菇, 鸡枞 */
export const oysterMushroom: Piece = brush =>
  brush.body('-.6 .14, -.66 -.2, -.2 -.46, .34 -.42, .66 -.1, .4 .16, .14 .5, -.12 .5', '#d6c3a6', 0.09) +
  [-0.3, -0.06, 0.18, 0.38]
    .map(x => brush.line(`.02 .36, ${x * 0.7} .06, ${x} -.24`, '#f4e8d2', 0.04, 0.8))
    .join('')

/** 椒盐平菇: torn into strips, in a thin crisp batter */
export const crispMushroom: Piece = brush => {
  const { chance } = brush
  // One gold for the whole piece; the batter's lines and crumbs are lighter or darker shades of
  // it.
  const gold = chance.pick(['#dd9d42', '#e6ab50', '#d4903a'])
  // Most corners are fixed, and just two heights on the stem side vary, so the torn outline keeps
  // its broad end on the right. The crumbs stay within x -0.6 to 0.6, short of both tips.
  return (
    brush.body(
      `-.84 ${chance.around(0.08)}, -.5 -.18, -.1 ${-0.2 + chance.around(0.06)}, .2 -.4, .46 -.5, .6 -.38, .78 -.36, .8 -.1, .92 .04, .74 .22, .6 .4, .3 .36, 0 .17, -.46 .18`,
      gold,
      0.13,
    ) +
    ['-.4 0, .1 -.06, .56 -.26', '-.3 .08, .16 .06, .6 .04']
      .map(line => brush.line(line, darker(gold, 0.25), 0.04, 0.5))
      .join('') +
    Array.from({ length: 9 }, () =>
      brush.dot(
        [chance.between(-0.6, 0.6), chance.around(0.16)],
        chance.between(0.03, 0.06),
        chance() < 0.6 ? lighter(gold, 0.5) : darker(gold, 0.3),
        0.6,
      ),
    ).join('') +
    brush.line('-.2 -.12, .2 -.24, .5 -.3', '#fff1cf', 0.05, 0.6)
  )
}

/** 杏鲍菇片: thick and round, scored, browned and glazed */
export const scoredMushroom: Piece = brush => {
  const { chance } = brush
  // The width is needed twice: the golden face is 0.12 narrower than the body, which leaves a
  // browned rim of 0.06 at each side whichever width was drawn.
  const [width, gold] = [chance.between(0.98, 1.1), chance.pick(['#dba252', '#d39444', '#e0ad60'])]
  const cuts = [-0.26, 0, 0.26].flatMap(at => {
    // Half the length of a cut that ends on a circle of radius 0.41, the root of 0.17. At 0.26
    // from the middle this gives 0.32, and in the middle 0.41, inside the face's half height of
    // 0.43. A cut placed farther out than 0.41 would have a negative root and no usable length.
    const half = Math.sqrt(0.17 - at * at)
    // Each distance gives an upright cut and a level one, six in all, which together form the
    // grid.
    return [`${at} ${-half}, ${at} ${half}`, `${-half} ${at}, ${half} ${at}`]
  })
  return (
    brush.body(oval(width, 0.98, { corners: 12, uneven: 0.03, chance }), '#a8672a', 0.16, {
      side: '#e9cf9c',
    }) +
    brush.patch(oval(width - 0.12, 0.86), gold) +
    brush.patch(oval(0.5, 0.42, { uneven: 0.15, chance }), lighter(gold, 0.35), 0.6) +
    cuts.map(cut => brush.line(cut, '#8a4f1e', 0.045, 0.7)).join('') +
    brush.line('-.3 -.26, -.08 -.36, .16 -.34', '#fff3d6', 0.07, 0.7)
  )
}

/** 花生米, 杏仁 */
export const peanut =
  (skin = '#b3603c'): Piece =>
  brush => {
    // Everything is drawn at full size in a part scaled to 0.62, so the outline and the glint
    // shrink together.
    const nut = brush.part([0, 0], 0, 0.62)
    return (
      nut.body('-.62 0, -.4 -.36, .06 -.36, .5 -.28, .64 0, .5 .28, .06 .36, -.4 .36', skin, 0.12, {
        top: round(lighter(skin, 0.1)),
      }) + nut.line('-.3 -.12, .2 -.16', '#ffe6cf', 0.09, 0.5)
    )
  }

/** 腰果 */
export const cashew: Piece = brush =>
  brush.body(
    '-.56 .2, -.5 -.2, -.1 -.42, .36 -.34, .6 .02, .5 .24, .3 .1, 0 -.06, -.26 .1, -.36 .3',
    '#f0d49a',
    0.14,
  ) + brush.line('-.36 -.12, -.04 -.28, .28 -.22', '#fff6dd', 0.07, 0.7)

/** 核桃 */
export const walnut: Piece = brush => {
  // Draws the right half for 1 and its mirror image for -1, by changing the sign of x alone. The
  // inner edges stay 0.04 from the middle, so a narrow seam of 0.08 remains between the halves.
  const half = (flip: 1 | -1) =>
    brush.body(
      `${flip * 0.04} -.4, ${flip * 0.34} -.44, ${flip * 0.54} -.18, ${flip * 0.46} 0, ${flip * 0.54} .22, ${flip * 0.3} .44, ${flip * 0.04} .38`,
      '#c08a4e',
      0.12,
    ) +
    [-0.24, 0, 0.22]
      .map(y =>
        brush.line(
          `${flip * 0.1} ${y}, ${flip * 0.24} ${y - 0.08}, ${flip * 0.4} ${y + 0.02}`,
          '#8a5a2e',
          0.05,
          0.75,
        ),
      )
      .join('')
  return half(1) + half(-1)
}

/** 板栗 */
export const chestnut: Piece = brush =>
  brush.body('-.5 .14, -.4 -.3, 0 -.48, .4 -.3, .5 .14, .24 .38, -.24 .38', '#e3a94a', 0.16) +
  brush.line('-.22 .16, 0 -.12, .2 .1', '#a86d22', 0.045, 0.7) +
  brush.line('-.24 -.22, 0 -.34, .18 -.28', '#fff0c8', 0.07, 0.7)

/** 红枣 */
export const redDate: Piece = brush =>
  brush.body('-.56 0, -.36 -.34, .2 -.36, .56 -.12, .56 .14, .2 .36, -.36 .32', '#8e2218', 0.12, {
    top: round('#a52c1f'),
  }) +
  [-0.12, 0.04, 0.18]
    .map((y, at) =>
      brush.line(`${-0.32 + at * 0.08} ${y}, 0 ${y - 0.07}, .3 ${y + 0.02}`, '#5f130e', 0.045, 0.6),
    )
    .join('') +
  brush.line('-.24 -.22, .04 -.26', '#ffc9b5', 0.06, 0.5)

/** 莲子: small and white, with a dark tip */
export const lotusSeed: Piece = brush => {
  // Scaled like the nut above, so the tip at 0.4 ends up about 0.22 from the middle.
  const seed = brush.part([0, 0], 0, 0.56)
  return (
    seed.body(oval(1.1, 0.95), '#f4e6c0', 0.1, { top: round('#f6e9c8') }) +
    seed.dot([0.4, 0], 0.09, '#9c7a44')
  )
}

/** 红豆, 黑豆, 黄豆, 绿豆, 毛豆, 蚕豆: a few at once */
export const beans =
  (colour: string, size = 0.36, count = 4): Piece =>
  brush => {
    const { chance } = brush
    return Array.from({ length: count }, () => {
      // The size scales the bean but not its distance from the middle, so larger beans overlap
      // more instead of spreading out. The turn of up to 6 radians is nearly a full circle. The
      // glint belongs to the same part and turns with its bean.
      const bean = brush.part([chance.around(0.4), chance.around(0.4)], chance() * 6, size)
      return (
        bean.body(oval(1.2, 0.86, { corners: 8 }), colour, 0.12, { top: round(colour) }) +
        bean.line('-.16 -.02, .16 -.02', mix(colour, '#ffffff', 0.6), 0.1, 0.7)
      )
    }).join('')
  }

/** 西米: boiled until it is clear */
export const sago: Piece = brush => {
  const { chance } = brush
  return Array.from({ length: 7 }, () => {
    // The place and the size are drawn once for each pearl, since its four dots are set relative
    // to them: a shadow to the lower right, the clear pearl, a duller core and a glint to the
    // upper left. That order matters, because a later dot covers an earlier one.
    const at: Point = [chance.around(0.5), chance.around(0.5)]
    const size = chance.between(0.085, 0.11)
    return (
      brush.dot([at[0] + 0.02, at[1] + 0.035], size, '#7a5a34', 0.45) +
      brush.dot(at, size, '#fffef8', 0.72) +
      brush.dot([at[0] + 0.015, at[1] + 0.015], size * 0.55, '#cbbd9c', 0.75) +
      brush.dot([at[0] - 0.03, at[1] - 0.04], size * 0.3, '#ffffff')
    )
  }).join('')
}

/** 蚕豆: large, in two halves */
export const broadBean: Piece = brush =>
  brush.body('-.52 -.06, -.3 -.36, .24 -.36, .54 -.06, .4 .26, 0 .22, -.4 .28', '#8fb84e', 0.13) +
  brush.line('-.26 -.2, .06 -.26, .28 -.2', '#eef7c6', 0.06, 0.75) +
  brush.line('-.36 .16, -.2 .1', '#3f5f22', 0.07, 0.8)
