/*
 * Builds cookies, buns, cakes and slices as strings of drawing. Some exports are finished pieces,
 * others take colours first and give back a piece, and nothing is drawn until that piece is handed
 * a brush. Each piece joins what `body`, `patch`, `line` and the like return, from the bottom
 * layer up, so the order of the terms decides what covers what. Small things go on through
 * `scattered` or `ringOf`, which give every copy a brush of its own. Nothing is kept between
 * calls; the irregularity comes from the chance that the brush carries.
 */
import { type Brush, box, oval, type Point } from '../brush'
import { darker, lighter, round } from '../light'
import { crumbs, type Piece, ringOf } from './cuts'

/** So many, anywhere within `reach` of the middle. */
const scattered = (brush: Brush, count: number, reach: number, piece: Piece, size: number) => {
  // The piece is called anew for each copy, so one that draws on chance comes out different every
  // time. A count of 0 gives an empty string, which can be joined like any other.
  const { chance } = brush
  return Array.from({ length: count }, () => {
    // The square root spreads the copies evenly over the area. Without it they would crowd the
    // middle: a draw of 0.25 gives half the reach, and the circle within half the reach is just a
    // quarter of the whole.
    const [angle, distance] = [chance() * Math.PI * 2, Math.sqrt(chance()) * reach]
    // The piece draws around its own zero point, because place, turn and size are already in the
    // brush it gets. A turn of up to 6 radians is nearly a full circle, and a size of 0.2 comes
    // out between 0.16 and 0.24.
    return piece(
      brush.part(
        [Math.cos(angle) * distance, Math.sin(angle) * distance],
        chance() * 6,
        size * chance.between(0.8, 1.2),
      ),
    )
  }).join('')
}

/** 曲奇, 饼干, 桃酥: round, with what is baked into it */
export const cookie =
  (colour: string, bits?: string, bitSize = 0.2): Piece =>
  brush => {
    // Without `bits` the last term is an empty string and `bitSize` plays no part. With the usual
    // size, a bit at the farthest 0.36 reaches out by 0.55 * 0.24 = 0.132 more, to about 0.49, and
    // so stays on dough that is 0.52 from middle to edge at its narrowest, before unevenness.
    const { chance } = brush
    return (
      brush.body(oval(1.08, 1.04, { corners: 12, uneven: 0.04, chance }), colour, 0.1) +
      brush.patch(oval(0.86, 0.82, { uneven: 0.05, chance }), lighter(colour, 0.28), 0.55) +
      brush.line('-.26 .1, 0 .02, .2 .12', darker(colour, 0.25), 0.03, 0.5) +
      (bits
        ? scattered(
            brush,
            8,
            0.36,
            crumb => crumb.body(oval(1.1, 0.85, { corners: 7, uneven: 0.1, chance }), bits, 0.14),
            bitSize,
          )
        : '')
    )
  }

/** 黄油曲奇: piped in a swirl */
export const pipedCookie =
  (colour = '#eec47a'): Piece =>
  brush =>
    brush.body(oval(1.08), darker(colour, 0.1), 0.1) +
    ringOf(brush, 9, 0.34, part =>
      part.part([0, 0], 0.9).body(oval(0.46, 0.27), colour, 0.05, { side: darker(colour, 0.3) }),
    ) +
    ringOf(brush, 5, 0.14, part =>
      part
        .part([0, 0], 0.9)
        .body(oval(0.3, 0.18), lighter(colour, 0.2), 0.04, { side: darker(colour, 0.26) }),
    )

/** 玛德琳 */
export const madeleine: Piece = brush => {
  // The grooves fan out from the narrow left end: the same `y` is taken at a quarter, at 0.85 and
  // in full, so 0.3 runs through 0.075, 0.255 and 0.3. A pale line goes 0.05 to 0.07 above every
  // dark one, which makes the groove look pressed in.
  const shell = '-.74 0, -.5 -.24, 0 -.44, .5 -.4, .74 0, .5 .4, 0 .44, -.5 .24'
  return (
    brush.body(shell, '#e0a24a', 0.16) +
    [-0.3, -0.15, 0, 0.15, 0.3]
      .map(
        y =>
          brush.line(`-.56 ${y * 0.25}, 0 ${y * 0.85}, .58 ${y}`, '#a9692a', 0.035, 0.65) +
          brush.line(`-.5 ${y * 0.25 - 0.05}, 0 ${y * 0.85 - 0.06}, .52 ${y - 0.07}`, '#fbe0a4', 0.03, 0.6),
      )
      .join('')
  )
}

/** What it was baked in. */
const pleatedPaper: Piece = brush => {
  // Odd points lie at 0.62 and even ones at 0.55, giving 16 pleats. The count has to stay even, or
  // the last point and the first would both be inner ones and leave a flat spot in the edge.
  const pleats = Array.from({ length: 32 }, (_, at): Point => {
    const [angle, reach] = [(at / 32) * Math.PI * 2, at % 2 ? 0.62 : 0.55]
    return [Math.cos(angle) * reach, Math.sin(angle) * reach]
  })
  // The cakes laid on this are about 0.52 from middle to edge, less than the inner 0.55, so paper
  // shows all the way round. A wider cake would hide the pleats.
  return brush.body(pleats, '#f3e4c8', 0.16)
}

/** 麦芬, 小蛋糕: in its paper */
export const muffin =
  (colour: string, bits?: Piece): Piece =>
  brush => {
    // `bits` is a piece here, not a colour as in `cookie`. Without it the top gets a few darker
    // crumbs, and `crumbs` must then be called twice, first for the piece and then with the brush.
    const { chance } = brush
    return (
      pleatedPaper(brush) +
      brush.body(oval(1.04, 1.02, { corners: 12, uneven: 0.04, chance }), colour, 0.06, {
        top: round(colour),
      }) +
      (bits ? scattered(brush, 6, 0.32, bits, 0.3) : crumbs(darker(colour, 0.2), 0.08)(brush))
    )
  }

/** 蛋挞, 小挞: a rim of pastry around its filling */
export const tartlet =
  (filling: string, marks?: string): Piece =>
  brush => {
    // The same zigzag as the paper, with 28 points between 0.54 and 0.6; this count must be even
    // too.
    const rim = Array.from({ length: 28 }, (_, at): Point => {
      const [angle, reach] = [(at / 28) * Math.PI * 2, at % 2 ? 0.6 : 0.54]
      return [Math.cos(angle) * reach, Math.sin(angle) * reach]
    })
    // Three ovals lie within each other: the pastry, a darker one of 0.9 and the filling of 0.84.
    // What stays visible of the darker one is a ring 0.03 wide, which sets the filling below the
    // rim. The five marks, if a colour is given for them, lie under the last pale line.
    const { chance } = brush
    return (
      brush.body(rim, '#dca452', 0.16) +
      brush.body(oval(0.9), darker(filling, 0.1), 0) +
      brush.patch(oval(0.84), filling) +
      (marks
        ? Array.from({ length: 5 }, () =>
            brush
              .part([chance.around(0.24), chance.around(0.24)], chance() * 3)
              .patch(oval(chance.between(0.12, 0.26), 0.12, { uneven: 0.2, chance }), marks, 0.75),
          ).join('')
        : '') +
      brush.line('-.24 -.17, -.05 -.27, .14 -.26', '#fffbe8', 0.06, 0.6)
    )
  }

/** 紫薯挞, cut through: mashed yam under its custard */
export const halfYamTartlet: Piece = brush => {
  // Thirteen points over the upper half of a circle, flattened to 0.9 of its height. Negative `y`
  // is up in these drawings.
  const dome = (reach: number) =>
    Array.from({ length: 13 }, (_, at): Point => {
      // Dividing by 12 and not 13 puts a point on both ends. Step 0 lies at the far left, step 6
      // at the top, where a reach of 0.58 gives y = -0.522, and step 12 at the far right.
      const angle = Math.PI * (1 + at / 12)
      return [Math.cos(angle) * reach, Math.sin(angle) * reach * 0.9]
    })
  // `top` is how far the middle of the strip is moved down, not its upper edge. At 0.08 a strip of
  // 0.13 covers 0.015 to 0.145 and at 0.21 it covers 0.145 to 0.275, so the two meet without a
  // gap; a new height needs new offsets.
  const layer = (top: number, colour: string) =>
    brush.body(
      box(0.94, 0.13).map(([x, y]): Point => [x, y + top]),
      colour,
      0,
      { corners: 0.02 },
    )
  // The dome ends at the right, so the lower right corner has to come before the lower left one,
  // or the outline would cross itself. The layers are 0.94 wide, twice the 0.47 of the inner dome,
  // and therefore end flush with it.
  return (
    brush.body([...dome(0.58), [0.54, 0.36], [-0.54, 0.36]], '#dca452', 0.08, { corners: 0.05 }) +
    brush.body(dome(0.47), '#f1d590', 0, { corners: 0.02 }) +
    layer(0.08, '#f8e3a6') +
    layer(0.21, '#7c5596')
  )
}

/** 蛋黄酥, 小餐包: glazed with yolk; `seeds` lie on its middle */
export const glazedBun =
  (colour = '#d78a32', seeds?: string): Piece =>
  brush =>
    brush.body(oval(1.12, 1.06), '#eac181', 0.15) +
    brush.patch(oval(1, 0.94), colour) +
    brush.body(oval(0.9, 0.84), lighter(colour, 0.06), 0, { top: round(lighter(colour, 0.12)) }) +
    (seeds
      ? scattered(brush, 12, 0.16, grain => grain.body(oval(1.2, 0.7, { corners: 6 }), seeds, 0.1), 0.075)
      : brush.line('-.3 -.2, -.06 -.32, .16 -.3', '#fff3cf', 0.08, 0.6))

/** 蛋糕卷, 面包卷: a slice with its spiral */
export const spiralSlice =
  (sponge: string, cream: string): Piece =>
  brush => {
    // Each step turns 0.78, a little under an eighth of a circle, so 16 steps make almost two
    // turns.
    const spiral = Array.from({ length: 17 }, (_, at): Point => {
      // The reach grows evenly from 0.04 to 0.04 + 16 * 0.0255 = 0.448. With half the line's width
      // of 0.09 added it ends near 0.49, still on the sponge there; more steps would run over the
      // edge.
      const [angle, reach] = [at * 0.78, 0.04 + at * 0.0255]
      return [Math.cos(angle) * reach, Math.sin(angle) * reach]
    })
    return (
      brush.body(oval(1.14, 1.06), darker(sponge, 0.18), 0.2) +
      brush.patch(oval(1.04, 0.96), sponge) +
      brush.line(spiral, cream, 0.09)
    )
  }

/** 香葱肉松面包卷: scallions baked into its top, 肉松 at both ends */
export const flossRoll: Piece = brush => {
  // Both lists are made before anything is joined, and their place in the sum below settles which
  // lies on top.
  const { chance } = brush
  // Each end gets 26 short strands, bent and turned by chance, around 0.86 from the middle.
  const floss = [-0.86, 0.86].flatMap(end =>
    Array.from({ length: 26 }, () =>
      brush
        .part([end + chance.around(0.1), chance.around(0.25)], chance() * 6, 0.12)
        .strand(`-.7 0, 0 ${chance.around(0.4)}, .7 0`, chance.pick(['#b8742e', '#d39a52', '#c98a42']), 0.26),
    ),
  )
  // Every third speck is pale and smaller, the others one of two greens: of the 34, 12 are pale
  // and 22 green.
  const specks = Array.from({ length: 34 }, (_, at) =>
    brush
      .part([chance.around(0.66), chance.around(0.24)], chance() * 6, at % 3 ? 0.06 : 0.04)
      .body(oval(1.3, 0.8, { corners: 6 }), at % 3 ? chance.pick(['#4f8f35', '#74a84a']) : '#fdf2d6', 0.08),
  )
  // The floss comes last because it has to cover the ends of the roll and any speck that strays
  // there.
  return (
    brush.body('-.84 -.33, .84 -.33, .9 0, .84 .33, -.84 .33, -.9 0', '#dfa14c', 0.17, { corners: 0.14 }) +
    brush.line('-.6 -.22, 0 -.25, .56 -.23', '#fff0c4', 0.05, 0.6) +
    specks.join('') +
    floss.join('')
  )
}

/** 面包片, 磅蛋糕片: cut from the loaf */
export const loafSlice =
  (crumb: string, crust: string, bits?: string): Piece =>
  brush => {
    // In the call to `scattered` further down, `crumb` is the brush of one bit and hides the
    // colour of the same name.
    const { chance } = brush
    // One outline serves for both crust and crumb. The crust is drawn first at 1.14, so the side
    // at 0.5 moves out to 0.57 and leaves a border of about 0.07 there. Changing a point here
    // changes both.
    const slice = '-.5 -.1, -.44 -.4, 0 -.54, .44 -.4, .5 -.1, .46 .44, -.46 .44'
    return (
      brush.part([0, 0], 0, 1.14).body(slice, crust, 0.18, { corners: 0.12 }) +
      brush.body(slice, crumb, 0, { corners: 0.12 }) +
      Array.from({ length: 12 }, () =>
        brush.dot([chance.around(0.34), chance.around(0.32)], 0.022, darker(crumb, 0.18), 0.6),
      ).join('') +
      (bits
        ? scattered(brush, 7, 0.32, crumb => crumb.body(oval(1.1, 0.8, { corners: 7 }), bits, 0.06), 0.14)
        : '')
    )
  }

/** 手指饼干 */
export const fingerBiscuit: Piece = brush =>
  brush.body('-.84 -.2, 0 -.17, .84 -.2, .92 0, .84 .2, 0 .17, -.84 .2, -.92 0', '#eac27c', 0.13) +
  scattered(brush, 14, 0.14, grain => grain.body(box(1, 1), '#fffaf0', 0.1), 0.045) +
  brush.line('-.66 -.08, 0 -.06, .66 -.08', '#fff3d2', 0.05, 0.7)

/** 燕麦饼干, 沙琪玛 and others that are more bits than dough */
export const roughCookie =
  (colour: string, flakes: string, bits: string): Piece =>
  brush =>
    brush.body(oval(1.08, 1.02, { corners: 14, uneven: 0.07, chance: brush.chance }), colour, 0.12) +
    scattered(brush, 22, 0.42, flake => flake.body(oval(1.2, 0.8, { corners: 7 }), flakes, 0.08), 0.15) +
    scattered(brush, 7, 0.34, bit => bit.body(oval(1.1, 0.8, { corners: 7 }), bits, 0.12), 0.16)

/** 蔓越莓饼干, 方饼: cut from a bar of dough, with bits in it or pricked with a fork */
export const barCookie =
  (colour: string, bits?: string): Piece =>
  brush =>
    brush.body(box(1.05, 0.78), colour, 0.09, { corners: 0.14 }) +
    (bits
      ? scattered(brush, 7, 0.32, bit => bit.body(oval(1.1, 0.8, { corners: 7 }), bits, 0.08), 0.16)
      : [-0.13, 0.13]
          .flatMap(y => [-0.27, -0.09, 0.09, 0.27].map(x => brush.dot([x, y], 0.034, darker(colour, 0.42))))
          .join(''))

/** 蜜豆小面包: beans rolled into the dough, baked with the cut upwards */
export const beanSwirl: Piece = brush => {
  // Much like `spiralSlice`, but the points of the spiral are used twice, once for the line and
  // once as places for the beans.
  const { chance } = brush
  const spiral = Array.from({ length: 16 }, (_, at): Point => {
    // The reach goes from 0.05 to 0.05 + 15 * 0.026 = 0.44, inside the dough's 0.51.
    const [angle, reach] = [at * 0.78, 0.05 + at * 0.026]
    return [Math.cos(angle) * reach, Math.sin(angle) * reach]
  })
  // A bean is moved a little off its point and turned at random, so that the row does not look
  // strung.
  const bean = (at: Point) =>
    brush
      .part([at[0] + chance.around(0.015), at[1] + chance.around(0.015)], chance() * 6, 0.13)
      .body(oval(1.25, 0.9, { corners: 8 }), '#6f2420', 0.12, { top: round('#8c2f28') })
  // Paper, dough, dark seam and then beans, which have to lie on the seam. The odd points alone
  // carry one, 8 of 16, which keeps neighbours apart.
  return (
    pleatedPaper(brush) +
    brush.body(oval(1.04, 1.02, { corners: 12, uneven: 0.03, chance }), '#dc9a48', 0.05, {
      top: round('#e2a452'),
    }) +
    brush.line(spiral, '#8a4c1e', 0.1, 0.8) +
    spiral
      .filter((_, at) => at % 2)
      .map(bean)
      .join('') +
    brush.line('-.34 -.3, -.14 -.41, .08 -.42', '#fff3cf', 0.05, 0.6)
  )
}

/** 老婆饼: flat, with two cuts through its skin */
export const slashedPastry: Piece = brush =>
  brush.body(oval(1.14, 1.1), '#f0d3a0', 0.1) +
  brush.patch(oval(1.02, 0.98), '#e0a044') +
  brush.body(oval(0.92, 0.88), '#e9ae50', 0, { top: round('#ecb458') }) +
  [-0.13, 0.13]
    .map(
      y =>
        brush.patch(`-.3 ${y}, 0 ${y - 0.06}, .3 ${y}, 0 ${y + 0.06}`, '#8f5420') +
        brush.patch(`-.2 ${y + 0.01}, 0 ${y - 0.02}, .2 ${y + 0.01}, 0 ${y + 0.04}`, '#f6e6bd'),
    )
    .join('')

/** 枣泥酥: cut from a long roll, the date paste looks out at both ends */
export const datePastry: Piece = brush =>
  brush.body('-.7 -.2, -.6 -.26, .6 -.26, .7 -.2, .7 .2, .6 .26, -.6 .26, -.7 .2', '#5f2417', 0.12) +
  brush.body(box(1.12, 0.8), '#dc9c46', 0.16, { corners: 0.16 }) +
  brush.line('-.38 -.26, 0 -.29, .36 -.27', '#fff0c4', 0.06, 0.6) +
  scattered(brush, 14, 0.24, grain => grain.body(oval(1.2, 0.7, { corners: 6 }), '#fdf2d6', 0.1), 0.08)

/** 蛋黄酥, cut open: flaky skin, bean paste, the yolk */
export const yolkPastryHalf: Piece = brush =>
  brush.body(oval(1.12, 1.06), '#d9a45c', 0.12) +
  brush.patch(oval(1.04, 0.98), '#f6e2b4') +
  brush.patch(oval(0.94, 0.88), '#e6c284') +
  brush.patch(oval(0.88, 0.82), '#f3dcaa') +
  brush.patch(oval(0.78, 0.72, { uneven: 0.03, chance: brush.chance }), '#5c231c') +
  brush.body(oval(0.44, 0.42), '#ee8a24', 0, { top: round('#f29a34') }) +
  scattered(brush, 9, 0.14, grain => grain.dot([0, 0], 0.5, '#ffd08a', 0.7), 0.04)

/** 绿豆糕: pressed in a mooncake's mould */
export const pressedCake =
  (colour: string): Piece =>
  brush => {
    // Twelve lobes from 24 points, even in number for the same reason as the pleats.
    const rim = Array.from({ length: 24 }, (_, at): Point => {
      // The notches at 0.5 stay outside the pressed circle, whose reach is 0.42.
      const [angle, reach] = [(at / 24) * Math.PI * 2, at % 2 ? 0.59 : 0.5]
      return [Math.cos(angle) * reach, Math.sin(angle) * reach]
    })
    // `ringOf` turns each petal by its own angle, so its length lies outwards: at 0.2 from the
    // middle and 0.28 long, it runs from 0.06 to 0.34. The round one in the middle reaches 0.08
    // and is drawn last to cover the inner tips.
    return (
      brush.body(rim, colour, 0.2) +
      brush.line(oval(0.84, 0.84, { corners: 18 }), darker(colour, 0.22), 0.03, 0.8) +
      ringOf(brush, 6, 0.2, part =>
        part.body(oval(0.28, 0.17), lighter(colour, 0.14), 0.03, { side: darker(colour, 0.26) }),
      ) +
      brush.body(oval(0.16), lighter(colour, 0.2), 0.03, { side: darker(colour, 0.26) })
    )
  }
