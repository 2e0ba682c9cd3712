/*
 * Draws vegetables from outlines written as "x y" pairs, with x running right and y running down.
 * Most pieces draw a random bend or size once from the brush's chance and put it into several
 * outlines, so that skin, flesh and highlights move together. The body comes first and finer marks
 * follow on top. Pieces that vary in colour are functions returning a piece, and some, such as
 * `lotusHoles` and `segments`, give only the marks for the face of a slice drawn elsewhere.
 */
import { box, oval, type Point, read } from '../brush'
import { darker, lighter, mix } from '../light'
import { type Piece, ringOf } from './cuts'

/** Dark leaves on a pale stem: 小白菜, 油菜, 菜心 */
export const stemLeaf =
  (green: string, stem = '#e4ecc4'): Piece =>
  brush => {
    const { chance } = brush
    // Shared by stem, leaf and midrib, so they stay joined. A bend of 0.1 moves the stem's edges
    // at x -.1 from -0.12 and 0.13 to -0.02 and 0.23, still 0.25 thick, while its root end stays
    // put.
    const bend = chance.around(0.12)
    return (
      brush.body(
        `-.78 -.06, -.7 -.15, -.1 ${-0.12 + bend}, .3 ${bend}, -.1 ${0.13 + bend}, -.7 .15, -.78 .06`,
        stem,
        0.1,
      ) +
      brush.body(
        `-.2 ${bend}, -.05 ${-0.3 + bend}, .22 ${-0.42 + bend}, .55 -.36, .8 -.08, .74 .22, .45 .4, .12 ${0.36 + bend}, -.08 ${0.24 + bend}`,
        green,
        0.05,
      ) +
      brush.line(`-.3 ${bend}, .2 ${bend}, .62 .02`, lighter(green, 0.5), 0.06) +
      brush.line(`.1 ${bend}, .28 -.24`, lighter(green, 0.4), 0.028) +
      brush.line(`.1 ${bend}, .3 .25`, lighter(green, 0.4), 0.028) +
      brush.line('.36 .01, .54 -.2', lighter(green, 0.4), 0.024) +
      brush.line('.36 .01, .55 .2', lighter(green, 0.4), 0.024)
    )
  }

const LEAVES = {
  blade: '-.5 0, -.22 -.24, .16 -.22, .55 0, .16 .22, -.22 .24',
  round: '-.44 0, -.26 -.36, .16 -.4, .46 -.14, .46 .14, .16 .4, -.26 .36',
  long: '-.8 0, -.3 -.15, .3 -.14, .9 0, .3 .14, -.3 .15',
  toothed:
    '-.6 0, -.4 -.08, -.3 -.34, -.08 -.12, .08 -.36, .26 -.1, .5 -.24, .7 0, .5 .24, .26 .1, .08 .36, -.08 .12, -.3 .34, -.4 .08',
}

/** Tender leaves on a thin stem: 菠菜, 豌豆尖, 空心菜, 茼蒿 */
export const sprig =
  (leafShape: keyof typeof LEAVES, green: string, stem = lighter(green, 0.35), stemWidth = 0.09): Piece =>
  brush => {
    const { chance } = brush
    // Draws one leaf with its vein; the turn is in radians, and a negative one lifts the tip.
    const leaf = (at: Point, turn: number) => {
      // Kept in one part because its size is random: asking for a second part would draw another
      // size, and the vein would no longer fit. The scale runs from 0.544 to 0.736.
      const part = brush.part(at, turn, 0.64 * chance.between(0.85, 1.15))
      // One vein serves all the shapes, so it stops at .36, inside even the round leaf, whose
      // right edge is at .46.
      return (
        part.body(read(LEAVES[leafShape]), green, 0.06) +
        part.line('-.5 0, .36 0', lighter(green, 0.35), 0.045)
      )
    }
    // The stem ends at .3 0, beneath the leaves. Two leaves spread up and down at fixed turns; the
    // one at the tip sways by chance.
    return (
      brush.strand(`-.9 ${chance.around(0.25)}, -.3 ${chance.around(0.12)}, .3 0`, stem, stemWidth) +
      leaf([0.1, -0.24], -0.9) +
      leaf([0.05, 0.26], 0.8) +
      leaf([0.5, 0], chance.around(0.3))
    )
  }

/** A torn piece of a cabbage's leaf, with its thick white rib: 大白菜, 包菜, 娃娃菜 */
export const cabbage =
  (green = '#c6d98a', rib = '#f3f2da'): Piece =>
  brush => {
    const { chance } = brush
    // The rib narrows from 0.3 at the left to a point at .46. Side veins leave its middle in
    // mirrored pairs, leaning 0.16 to the right: the last pair goes from 0.24 to 0.4.
    return (
      brush.body(oval(1.25, 1, { corners: 11, uneven: 0.14, chance }), green, 0.06) +
      brush.patch('-.6 -.14, 0 -.1, .46 -.02, 0 .12, -.6 .16', rib) +
      [-0.28, 0.02, 0.24]
        .map(
          x =>
            brush.line(`${x} 0, ${x + 0.16} -.3`, rib, 0.04) +
            brush.line(`${x} 0, ${x + 0.16} .3`, rib, 0.04),
        )
        .join('')
    )
  }

/** 西兰花, 花菜 */
export const floret =
  (bud: string, stalk = '#b9cf86'): Piece =>
  brush => {
    const { chance } = brush
    // Each entry is x, y and size. Later lumps cover earlier ones, so the largest, low in the
    // middle, is last and stands in front.
    const lumps: [number, number, number][] = [
      [-0.3, -0.3, 0.42],
      [0.28, -0.34, 0.44],
      [-0.42, -0.02, 0.38],
      [0.44, -0.04, 0.38],
      [0, -0.42, 0.42],
      [0, -0.08, 0.5],
    ]
    // The stalk goes first: its top is at y 0, and the front lump, which reaches down to 0.17,
    // hides the join. Each oval is made around the origin, then moved to its place by adding x and
    // y.
    return (
      brush.body('-.16 0, .16 0, .13 .62, 0 .68, -.13 .62', stalk, 0.1) +
      lumps
        .map(([x, y, size]) =>
          brush.body(
            oval(size, size).map(([px, py]) => [px + x, py + y]),
            bud,
            0.06,
            { side: darker(bud, 0.4) },
          ),
        )
        .join('') +
      Array.from({ length: 14 }, () =>
        brush.dot([chance.around(0.46), -0.16 + chance.around(0.34)], 0.045, lighter(bud, 0.4), 0.7),
      ).join('')
    )
  }

/** A curved piece of pepper, glossy outside. */
export const pepper =
  (colour: string): Piece =>
  brush => {
    const { chance } = brush
    // Half the height rather than the width across: 0.5 puts the top at -0.5, the shoulders at
    // -0.35 and the bottom at 0.41. The highlight has a fixed height of -0.24, so a much smaller
    // value would push it off the piece.
    const width = chance.between(0.42, 0.5)
    return (
      brush.body(
        `-.5 ${-width * 0.7}, 0 ${-width}, .5 ${-width * 0.7}, .56 0, .48 ${width * 0.7}, 0 ${width * 0.82}, -.48 ${width * 0.7}, -.56 0`,
        colour,
        0.1,
        { side: lighter(colour, 0.45) },
      ) + brush.line('-.32 -.16, 0 -.24, .3 -.16', lighter(colour, 0.75), 0.07, 0.55)
    )
  }

/** 青椒丝: short and broad, its pale inside up */
export const pepperStrip =
  (colour: string): Piece =>
  brush => {
    // Its lowest value is above zero and it is subtracted below, so each strip arches upwards. At
    // 0.1 the middle runs from -0.25 to 0.05, as thick as it would be unbent.
    const bend = brush.chance.between(0.06, 0.2)
    // The paler tint is the face and the full colour the side, since the inside is turned up.
    return (
      brush.body(
        `-.6 -.1, 0 ${-0.15 - bend}, .6 -.1, .62 .12, 0 ${0.15 - bend}, -.62 .12`,
        lighter(colour, 0.36),
        0.07,
        { side: colour },
      ) + brush.line(`-.44 0, 0 ${-bend}, .44 0`, lighter(colour, 0.72), 0.05, 0.7)
    )
  }

/** 番茄块 */
export const tomatoWedge: Piece = brush => {
  const red = '#d63a24'
  // The two seed chambers are mirror images, with the sign of x flipped. The flesh lies low in the
  // outline, leaving a band of red skin above it for the highlight.
  return (
    brush.body('-.62 -.06, -.4 -.36, 0 -.46, .4 -.36, .62 -.06, .34 .2, 0 .28, -.34 .2', red, 0.13) +
    brush.patch('-.48 -.03, -.2 -.17, .2 -.17, .48 -.03, .24 .14, -.24 .14', '#f0775a') +
    brush.patch('-.34 0, -.18 -.09, -.04 0, -.18 .09', '#e2a04a') +
    brush.patch('.34 0, .18 -.09, .04 0, .18 .09', '#e2a04a') +
    brush.line('-.34 -.28, 0 -.37, .26 -.32', '#ffd9c6', 0.05, 0.6)
  )
}

/** Seeds in a ring: 黄瓜, 西葫芦, 冬瓜 */
export const seeds =
  (colour: string, count = 8, radius = 0.2): Piece =>
  brush =>
    ringOf(brush, count, radius, part => part.patch(oval(0.14, 0.06, { corners: 6 }), colour))

/** 莲藕 */
export const lotusHoles =
  (hole: string): Piece =>
  brush =>
    ringOf(brush, 7, 0.27, part => part.patch(oval(0.16, 0.2), hole)) + brush.dot([0, 0], 0.07, hole)

/** 藕带: young, slim and white, cut at a slant */
export const lotusStem: Piece = brush => {
  const bend = brush.chance.around(0.08)
  // Face and holes share this part, so they tilt together. The bend moves the middle of the stem
  // alone, so the end needs no share of it.
  const end = brush.part([0.84, 0.02], 0.2)
  return (
    brush.body(
      `-.86 -.12, 0 ${-0.13 + bend}, .76 -.13, .96 .12, 0 ${0.13 + bend}, -.8 .14`,
      '#faf4e2',
      0.11,
      { corners: 0.08, side: '#cdb98e' },
    ) +
    brush.line(`-.7 -.06, 0 ${-0.07 + bend}, .6 -.07`, '#ffffff', 0.05, 0.9) +
    end.patch(oval(0.22, 0.24), '#efe3c2') +
    ringOf(end, 5, 0.06, part => part.dot([0, 0], 0.02, '#a98f5c'))
  )
}

/** 番茄片, 柠檬, 橙 */
export const segments =
  (colour: string, count = 8): Piece =>
  brush =>
    ringOf(brush, count, 0.22, part => part.patch('-.17 0, .1 -.11, .17 0, .1 .11', colour))

/** A ring around nothing: 苦瓜, 青椒圈, 洋葱圈 */
export const hoop =
  (skin: string, inner: string): Piece =>
  brush => {
    // Even points reach 0.46 and odd ones 0.56, which makes nine bumps. Keep the count even, or
    // two hollows would meet where the outline closes. Point 1, at 20 degrees, lies near 0.526,
    // 0.192.
    const waves = Array.from({ length: 18 }, (_, at): Point => {
      const [angle, reach] = [(at / 18) * Math.PI * 2, at % 2 ? 0.56 : 0.46]
      return [Math.cos(angle) * reach, Math.sin(angle) * reach]
    })
    // The hole is painted in a darker tint, not cut out, so what lies behind does not show
    // through. The inner oval reaches 0.37, leaving at least 0.09 of skin around it.
    return (
      brush.body(waves, skin, 0.1) +
      brush.patch(oval(0.74), inner) +
      brush.patch(oval(0.46), darker(inner, 0.35))
    )
  }

/** 茄子: soft, the skin still on one side */
export const aubergine: Piece = brush => {
  const bend = brush.chance.around(0.14)
  const flesh = '#dcb87c'
  // The flesh is set low: at the middle 0.19 of skin shows above it and 0.05 below. Adding the
  // same bend to all three marks keeps those widths.
  return (
    brush.body(
      `-.72 -.02, -.62 -.2, 0 ${-0.22 + bend}, .62 -.2, .72 0, .6 .2, 0 ${0.22 + bend}, -.6 .2`,
      '#4d2a52',
      0.12,
    ) +
    brush.patch(`-.62 .04, 0 ${-0.03 + bend}, .62 .04, .54 .16, 0 ${0.17 + bend}, -.54 .16`, flesh) +
    brush.line(`-.46 -.1, 0 ${-0.12 + bend}, .4 -.11`, '#b18ab0', 0.05, 0.7)
  )
}

/** Long and green: 四季豆, 豇豆, 蒜薹, 芦笋 */
export const pod =
  (green: string, width = 0.17, tip?: string): Piece =>
  brush => {
    // The ends go one way and the middle the other: 0.1 gives heights of 0.1, -0.04 and 0.06.
    const bend = brush.chance.around(0.2)
    // The tip repeats the right end's height, bend * 0.6, to stay on the pod. It begins at x 0.42
    // and so overlaps the end at .72. Without a tip an empty string is joined, which adds nothing.
    return (
      brush.strand(`-.72 ${bend}, 0 ${-bend * 0.4}, .72 ${bend * 0.6}`, green, width) +
      (tip
        ? brush.part([0.66, bend * 0.6]).body('-.24 -.1, .05 -.13, .32 0, .05 .13, -.24 .1', tip, 0.06)
        : '')
    )
  }

/** 豇豆丁: so short that it is as thick as long */
export const cutPod =
  (green: string): Piece =>
  brush =>
    [-0.3, 0.3]
      .map(x => {
        // Place and turn are random, so they are drawn once and shared by the body, the cut face
        // and the highlight.
        const bit = brush.part([x, brush.chance.around(0.3)], brush.chance() * 6, 0.5)
        // The pale face is moved right by 0.4, to span 0.31 to 0.49 across the body's end at 0.45.
        return (
          bit.body(box(0.9, 0.5), green, 0.2, { corners: 0.16 }) +
          bit.patch(
            oval(0.18, 0.36).map(([px, py]): Point => [px + 0.4, py]),
            lighter(green, 0.6),
          ) +
          bit.line('-.26 -.12, .18 -.12', lighter(green, 0.5), 0.09, 0.7)
        )
      })
      .join('')

/** 菱角: shelled, with its two horns */
export const waterCaltrop: Piece = brush =>
  brush.body('-.84 -.3, -.5 -.16, 0 -.3, .5 -.16, .84 -.3, .5 .24, 0 .4, -.5 .24', '#f6ecd2', 0.16, {
    side: '#cdb384',
  }) +
  brush.line('-.36 .06, 0 .14, .36 .06', '#d9c295', 0.045, 0.8) +
  brush.line('-.4 -.06, 0 -.16, .36 -.06', '#ffffff', 0.06, 0.8)

/** 春笋, 冬笋, 茭白: layers that open towards the root */
export const bambooShoot: Piece = brush => {
  const cream = '#efd99a'
  // The position in the list sets the height, so keep the order from right to left: half heights
  // go 0.22, 0.18, 0.14, 0.1 as the shoot narrows.
  return (
    brush.body('-.66 .02, -.2 -.24, .52 -.32, .6 0, .5 .32, -.2 .22', cream, 0.13) +
    [0.34, 0.12, -0.1, -0.3]
      .map((x, at) =>
        brush.line(`${x} ${-0.22 + at * 0.04}, ${x + 0.06} 0, ${x} ${0.22 - at * 0.04}`, '#c99e52', 0.035),
      )
      .join('')
  )
}

/** 秋葵: a star with its seeds */
export const okraSlice: Piece = brush => {
  // Ten points, in turn 0.4 and 0.6 from the centre, make five tips. An odd count would break the
  // pattern where the star closes.
  const star = Array.from({ length: 10 }, (_, at): Point => {
    const [angle, reach] = [(at / 10) * Math.PI * 2, at % 2 ? 0.6 : 0.4]
    return [Math.cos(angle) * reach, Math.sin(angle) * reach]
  })
  // The same star at 0.8 is the flesh, leaving 0.12 of green at the tips and 0.08 in the hollows.
  // The seeds use the full-size brush, so their 0.22 is not scaled.
  return (
    brush.body(star, '#5a8f3c', 0.12) +
    brush.part([0, 0], 0, 0.8).patch(star, '#c5dc98') +
    ringOf(brush, 5, 0.22, part => part.dot([0, 0], 0.085, '#fbf8e6'))
  )
}

/** 白灼秋葵: boiled whole, then cut lengthwise */
export const okraHalf: Piece = brush =>
  brush.body('-.8 -.08, -.66 -.19, 0 -.2, .6 -.08, .92 0, .6 .08, 0 .2, -.66 .19, -.8 .08', '#5a8f3c', 0.1) +
  brush.patch('-.64 -.1, 0 -.13, .54 -.04, .7 0, .54 .04, 0 .13, -.64 .1', '#cfe2a4') +
  [-0.46, -0.28, -0.1, 0.08, 0.26].map(x => brush.dot([x, 0], 0.055, '#fbf8e6')).join('')

/** 洋葱: one layer of it */
export const onion =
  (rim = '#a6547c'): Piece =>
  brush =>
    brush.body('-.66 .16, -.44 -.24, 0 -.4, .44 -.24, .66 .16, .3 .04, 0 -.02, -.3 .04', '#f6e9e4', 0.09, {
      side: rim,
    }) +
    [0.32, 0.2]
      .map((y, at) =>
        brush.line(
          `${-0.5 + at * 0.08} ${0.28 - y}, 0 ${-0.2 - y * 0.35}, ${0.5 - at * 0.08} ${0.28 - y}`,
          rim,
          0.035,
          0.55,
        ),
      )
      .join('')

/** 玉米段 */
export const cobSlice: Piece = brush =>
  brush.body(oval(1.05), '#e0a324', 0.24) +
  ringOf(brush, 15, 0.42, part => part.body(oval(0.24, 0.17, { corners: 6 }), '#f6c93c', 0.02)) +
  brush.patch(oval(0.62), '#f7e9b8') +
  brush.patch(oval(0.34), '#e3c983')

export const kernels: Piece = brush => {
  const { chance } = brush
  // Each kernel gets its own place and turn; nothing keeps them apart, so they may overlap.
  return Array.from({ length: 4 }, () =>
    brush
      .part([chance.around(0.36), chance.around(0.36)], chance() * 6, 0.34)
      .body('-.42 0, -.2 -.42, .3 -.4, .48 0, .3 .4, -.2 .42', '#f5c836', 0.16),
  ).join('')
}

/** 百合, 洋葱芯: a white petal */
export const petal =
  (colour = '#f8f0dc'): Piece =>
  brush =>
    brush.body('-.5 0, -.16 -.28, .3 -.2, .52 0, .3 .2, -.16 .28', colour, 0.09, {
      side: mix(colour, '#b99a63', 0.45),
    }) + brush.line('-.32 .03, .3 0', darker(colour, 0.12), 0.03)

/** 韭菜, 韭黄, 蒜苗, 芹菜: flat and cut to a finger's length */
export const blades =
  (colour: string, width = 0.13): Piece =>
  brush => {
    // Moves the middle alone; both ends stay at height 0.
    const bend = brush.chance.around(0.16)
    return brush.strand(`-.62 0, 0 ${bend}, .62 0`, colour, width)
  }

/** 大葱: cut at a slant, white at its root and green above */
export const leek: Piece = brush => {
  const { chance } = brush
  // Picked once, because the side and the lines are mixed from it and have to match.
  const colour = chance.pick(['#f4f1d8', '#eaeec4', '#d3e0a0', '#b4cd7c'])
  // Half the length. At 0.6 the top runs from -0.44 to 0.6 and the bottom from -0.6 to 0.44, so
  // both cuts slant the same way.
  const far = chance.between(0.5, 0.66)
  // The lines are drawn in by 0.12, and the highlight near the top by 0.2, to stay within the
  // slanted ends. At 0.6 the upper line starts at -0.48, where the edge is near -0.496.
  return (
    brush.body(`${-far} .2, ${-far + 0.16} -.2, ${far} -.2, ${far - 0.16} .2`, colour, 0.13, {
      corners: 0.08,
      side: mix(colour, '#7f9a45', 0.5),
    }) +
    [-0.06, 0.07]
      .map(y =>
        brush.line(`${-far + 0.12} ${y}, ${far - 0.12} ${y}`, mix(colour, '#7f9a45', 0.45), 0.028, 0.8),
      )
      .join('') +
    brush.line(`${-far + 0.2} -.14, ${far - 0.2} -.14`, '#fffef2', 0.035, 0.8)
  )
}

/** 嫩姜: thin slices, still pink where the shoots began */
export const youngGinger: Piece = brush =>
  brush.body(oval(0.96, 0.7, { corners: 9, uneven: 0.12, chance: brush.chance }), '#f3dc95', 0.07) +
  brush.patch(oval(0.7, 0.46, { corners: 9, uneven: 0.1, chance: brush.chance }), '#fbeebd') +
  brush.line('.34 -.2, .43 0, .35 .18', '#e59a90', 0.07, 0.8)

/** 豌豆荚, 荷兰豆, 毛豆荚 */
export const peaPod =
  (green: string): Piece =>
  brush =>
    brush.body('-.76 -.02, -.4 -.22, .3 -.25, .76 .04, .3 .2, -.4 .2', green, 0.08) +
    [-0.32, 0, 0.3]
      .map(
        x =>
          brush.dot([x, -0.02], 0.13, lighter(green, 0.22)) +
          brush.dot([x - 0.03, -0.05], 0.05, lighter(green, 0.6), 0.7),
      )
      .join('')
