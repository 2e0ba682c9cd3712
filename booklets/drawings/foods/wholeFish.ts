/*
 * Draws whole and cut fish as pieces, each a function from a brush to a string of markup. The
 * order in which the strings are joined is the order of painting: fins and tails come before the
 * body that hides their roots, and scores, eyes and toppings come after it. Symmetrical bodies are
 * written as an upper half and completed by `mirrored`. The scored fish and the small one start
 * from `wholeFish`, and `stretched` can wrap a fish to change its height. Heads point left, except
 * on the split head, which faces up, and on the cross-sections, which have none.
 */
import { type Brush, oval, type Point, read } from '../brush'
import { darker, lighter, lit, mix, round } from '../light'
import { ball, type Piece } from './cuts'
import { strewn } from './whole'

// Fish that come to the table whole, or cut across.

const mirrored = (points: string): Point[] => [
  ...read(points),
  ...[...read(points)].reverse().map(([x, y]): Point => [x, -y]),
]

/** A whole fish, 1 long and more; `belly` shows along its lower side. */
export const wholeFish =
  (back: string, belly: string): Piece =>
  brush => {
    // The upper edge, from mouth to tail. `mirrored` walks back along the same points with `y`
    // negated, so these 6 points make an outline of 12. The ends stop short of 0, which leaves the
    // mouth 0.06 and the root of the tail 0.15 high.
    const half = '-.98 -.03, -.78 -.17, -.4 -.28, .05 -.27, .45 -.15, .72 -.075'
    // The tail's own outline starts at -0.1, which is 0.64 on the fish. The body runs to 0.72, so
    // the two overlap and no gap shows.
    const tail = brush.part([0.74, 0])
    // Tail and fins go first so that the body covers their roots. Each score is a pale patch with
    // a dark line along its right edge, and the eye is a pale dot with a smaller dark one painted
    // over it.
    return (
      tail.body(
        '-.1 -.05, .16 -.2, .4 -.32, .32 -.06, .36 .08, .42 .3, .16 .18, -.1 .06',
        darker(back, 0.14),
        0.04,
      ) +
      [-0.12, 0, 0.12]
        .map(y => tail.line(`.04 ${y * 0.4}, .33 ${y * 1.7}`, darker(back, 0.4), 0.012, 0.6))
        .join('') +
      brush.body('-.2 -.24, .05 -.38, .36 -.26, .3 -.12', darker(back, 0.14), 0.03) +
      brush.body('-.1 .24, .06 .36, .2 .25', darker(back, 0.1), 0.03) +
      brush.body(mirrored(half), back, 0.07) +
      brush.patch('-.95 .03, -.4 .06, .2 .06, .68 .01, .42 .13, 0 .25, -.4 .25, -.78 .14', belly, 0.75) +
      [-0.3, -0.06, 0.18]
        .map(
          x =>
            brush.patch(`${x - 0.02} -.2, ${x + 0.1} 0, ${x + 0.05} .19, ${x} .02`, lighter(belly, 0.45)) +
            brush.line(`${x - 0.02} -.2, ${x + 0.1} 0, ${x + 0.05} .19`, darker(back, 0.42), 0.014, 0.7),
        )
        .join('') +
      brush.line('-.56 -.22, -.48 0, -.56 .2', darker(back, 0.4), 0.022, 0.8) +
      brush.dot([-0.76, -0.05], 0.052, '#f6efe0') +
      brush.dot([-0.76, -0.05], 0.03, '#20140f') +
      brush.line('-.96 .03, -.84 .04', darker(back, 0.45), 0.016)
    )
  }

/** Slimmer or fuller, and with its middle in the middle. */
export const stretched =
  (fish: Piece, height: number): Piece =>
  brush =>
    `<g transform="translate(0 ${Math.round(brush.y * (1 - height))}) scale(1 ${height})">${fish(brush.part([-0.09, 0]))}</g>`

/** 松鼠鱼: scored so deep that its fried flesh stands up like fur, under red sauce, peas and pine nuts */
export const squirrelFish: Piece = brush => {
  const { chance } = brush
  // `Array.from` passes an undefined element and the index, and only the index counts. Rows are
  // painted from head to tail; a tuft is 0.17 long and rows are 0.083 apart, so each row overlaps
  // the one before it.
  const row = (_: unknown, at: number) => {
    // Thirteen rows run from -0.46 to 0.536, which leaves the face and the tail of the fish below
    // uncovered.
    const x = -0.46 + at * 0.083
    // A parabola that follows the body: 0.33 at its highest, where `x` is -0.14, about 0.28 in the
    // first row and 0.11 in the last. It stays above zero because no row is as far as 0.82 from
    // that point.
    const high = 0.33 * (1 - ((x + 0.14) / 0.82) ** 2)
    // Keeps the tufts about equally dense however high the row is: 7 in the first row, 8 in the
    // highest, 3 in the last. It never comes to 0, which the division below relies on.
    const count = Math.round(high / 0.042)
    return Array.from({ length: count }, (_, across) => {
      // Spreads the row over twice `high`, moved up a little by taking 0.55 instead of 0.5: the
      // first row goes from about -0.27 to 0.21. Odd rows are shifted by 0.3 of a step, so that
      // tufts do not line up from row to row.
      const y = ((across + 0.5 + (at % 2) * 0.3) / count - 0.55) * 2 * high
      // The fur lies towards the tail and away from the spine.
      const tuft = brush.part([x + chance.around(0.015), y], y * 1.8 + chance.around(0.25))
      const colour = chance.pick(['#efb04e', '#e8973a', '#dd7a2c', '#d4571f'])
      return (
        tuft.body('-.07 -.03, .02 -.05, .1 0, .02 .05, -.07 .03', colour, 0.035, { side: '#a33c16' }) +
        tuft.line('-.03 -.015, .03 -.015', '#ffe9b8', 0.012, 0.6)
      )
    }).join('')
  }
  // The plain fish comes first and supplies the head and tail. The sauce is half transparent, so
  // the fur shows through it, and peas and nuts are strewn last to lie on top.
  return (
    wholeFish('#c9762e', '#f0c48a')(brush) +
    Array.from({ length: 13 }, row).join('') +
    brush
      .part([0, 0.04])
      .patch('-.44 -.08, -.2 -.14, .1 -.06, .4 -.06, .46 .02, .2 .06, -.1 .02, -.4 .08', '#cf3a1a', 0.5) +
    strewn(ball('#8fc04a'), 11, 0.36, 0.08)(brush) +
    strewn(nut => nut.body(oval(1, 0.6), '#f6e3b8', 0.1), 9, 0.32, 0.06)(brush)
  )
}

/** As it comes from the market, no longer than other foods. */
export const smallFish: Piece = brush => wholeFish('#8f9aa0', '#eef0ea')(brush.part([-0.05, 0], -0.3, 0.92))

/** 鲳鱼: as high as it is long, with swept fins, scored crosswise */
export const pomfret =
  (back: string, belly: string): Piece =>
  brush => {
    const score = darker(back, 0.45)
    // With its mirror image this is 1.04 high at its deepest, against a length of 1.44 without the
    // tail.
    const half = '-.82 -.02, -.72 -.2, -.36 -.46, .06 -.52, .4 -.28, .62 -.07'
    // The upper and lower fins are written out separately, so a change to one has to be repeated
    // in the other with `y` negated. Each of the three places along the body gives two crossing
    // cuts, and each cut is a wide dark line with a thin pale one on it.
    return (
      brush.body('-.14 -.42, .02 -.66, .2 -.6, .54 -.5, .36 -.3, .3 -.2', darker(back, 0.14), 0.03) +
      brush.body('-.14 .42, .02 .66, .2 .6, .54 .5, .36 .3, .3 .2', darker(back, 0.14), 0.03) +
      brush.body('.54 -.05, .78 -.3, 1.04 -.42, .84 0, 1.04 .42, .78 .3, .54 .05', darker(back, 0.14), 0.04) +
      brush.body(mirrored(half), back, 0.08) +
      brush.patch('-.74 .06, -.3 .1, .2 .08, .54 .03, .36 .26, .04 .46, -.34 .42, -.66 .2', belly, 0.6) +
      [-0.26, -0.02, 0.22]
        .flatMap(x => [`${x - 0.16} -.3, ${x + 0.16} .3`, `${x + 0.16} -.3, ${x - 0.16} .3`])
        .map(cut => brush.line(cut, score, 0.035, 0.7) + brush.line(cut, lighter(belly, 0.5), 0.012, 0.8))
        .join('') +
      brush.line('-.52 -.26, -.46 0, -.52 .26', score, 0.022, 0.8) +
      brush.dot([-0.64, -0.06], 0.05, '#f6efe0') +
      brush.dot([-0.64, -0.06], 0.028, '#20140f') +
      brush.line('-.34 -.36, -.04 -.42, .2 -.34', '#fff1dc', 0.05, 0.5)
    )
  }

/** 香煎秋刀鱼: two of them, browned, each cut across so that they fit the pan */
export const friedSauries: Piece = brush => {
  const [brown, crisp] = ['#a8713a', '#5f3519']
  // `from` is where the first of three cuts lies, in the coordinates of the half fish: 0.14 gives
  // 0.14, 0.32 and 0.5. The pale line sits slightly to the right of the dark one, like the lit
  // edge of a cut.
  const scored = (part: Brush, from: number) =>
    [0, 0.18, 0.36]
      .map(
        x =>
          part.line(`${from + x - 0.04} -.09, ${from + x + 0.04} .07`, crisp, 0.035, 0.8) +
          part.line(`${from + x - 0.02} -.08, ${from + x + 0.05} .06`, '#f3d9ae', 0.014),
      )
      .join('')
  // Spots are scattered over the 0.6 that follow `from`. They are faint, at 0.4, so places where
  // they overlap look browner.
  const browned = (part: Brush, from: number) =>
    Array.from({ length: 6 }, () =>
      part
        .part([from + part.chance() * 0.6, part.chance.around(0.06)])
        .patch(oval(part.chance.between(0.1, 0.24), 0.07, { uneven: 0.3, chance: part.chance }), crisp, 0.4),
    ).join('')
  const one = (y: number) => {
    // The halves are shifted and turned in opposite directions. The head half ends at -0.02 and
    // the tail half starts at 0.02 in their own coordinates, so the shifts of 0.03 widen the cut
    // between them to about 0.1.
    const head = brush.part([-0.03, y - 0.03], -0.05)
    const tail = brush.part([0.03, y + 0.03], 0.05)
    return (
      tail.body('.74 -.03, .9 -.15, 1.04 -.2, .96 0, 1.04 .18, .9 .13, .74 .03', darker(brown, 0.3), 0.03) +
      tail.body('.02 -.14, .4 -.12, .8 -.035, .8 .035, .4 .12, .02 .14', brown, 0.05, {
        corners: 0.04,
        side: '#c9985c',
      }) +
      tail.patch('.05 .02, .4 .02, .74 0, .4 .1, .05 .12', '#dcb078', 0.8) +
      browned(tail, 0.08) +
      scored(tail, 0.14) +
      head.body('-1.04 .01, -.84 -.09, -.5 -.14, -.02 -.14, -.02 .14, -.5 .14, -.84 .08', brown, 0.05, {
        corners: 0.04,
        side: '#c9985c',
      }) +
      head.patch('-.94 .02, -.5 .02, -.05 .02, -.05 .12, -.5 .12, -.8 .07', '#dcb078', 0.8) +
      browned(head, -0.7) +
      scored(head, -0.54) +
      head.line('-.74 -.09, -.7 0, -.74 .08', crisp, 0.02, 0.8) +
      head.dot([-0.84, -0.015], 0.032, '#f6efe0') +
      head.dot([-0.84, -0.015], 0.018, '#20140f')
    )
  }
  return one(-0.24) + one(0.24)
}

/** 鱼段: cut across, from head to tail */
export const fishInPieces =
  (back: string, belly: string): Piece =>
  brush => {
    const flesh = '#fbf3e6'
    // How high the fish stands at the cuts.
    const cuts = [
      [-0.5, 0.27],
      [-0.14, 0.31],
      [0.2, 0.26],
      [0.5, 0.15],
    ] as const
    // Draws new chances on every call, so a part must be taken once and shared by all that is
    // drawn on it; otherwise a piece's belly would slip off its back.
    const loose = (x: number) => brush.part([x, brush.chance.around(0.05)], brush.chance.around(0.16))
    // Four cuts bound three pieces. `slice(1)` moves the list on by one, so `cuts[at]` is the cut
    // to the left of the current one. `high` is simply the height at that left cut, not the larger
    // one: the first piece has 0.27 on the left and 0.31 on the right.
    const pieces = cuts.slice(1).map(([to, low], at) => {
      const [from, high] = cuts[at] as (typeof cuts)[number]
      // Half the length, less 0.03 at either end: the first piece spans 0.36 and gets a half
      // length of 0.15.
      const far = (to - from) / 2 - 0.03
      // Each piece also moves 0.03 further right than the one before, which widens the gaps from
      // 0.06 to 0.09 before chance shifts them.
      const part = loose((from + to) / 2 + 0.03 * at)
      return (
        part.body(
          [
            [-far, -high],
            [far, -low],
            [far, low],
            [-far, high],
          ],
          back,
          0.09,
          { corners: 0.05, side: flesh },
        ) +
        part.patch(
          [
            [-far - 0.01, 0.02],
            [0, 0.04],
            [far + 0.01, 0.02],
            [far, low - 0.02],
            [0, (low + high) / 2],
            [-far, high - 0.02],
          ],
          belly,
          0.8,
        ) +
        part.line(
          `${far - 0.01} ${-low * 0.8}, ${far + 0.01} 0, ${far - 0.01} ${low * 0.8}`,
          flesh,
          0.035,
          0.9,
        ) +
        part.line(`${-far * 0.6} ${-high * 0.6}, ${far * 0.5} ${-low * 0.66}`, '#ffffff', 0.035, 0.5)
      )
    })
    // Against the outer pieces this leaves gaps of about 0.05 at the head and 0.03 at the tail.
    const [head, tail] = [loose(-0.56), loose(0.66)]
    return (
      tail.body(
        '-.1 -.13, .06 -.07, .2 -.22, .38 -.3, .32 0, .38 .28, .2 .2, .06 .07, -.1 .13',
        darker(back, 0.12),
        0.05,
      ) +
      pieces.join('') +
      head.body('-.42 .02, -.3 -.13, -.1 -.23, .04 -.26, .04 .26, -.1 .23, -.3 .14', back, 0.09, {
        corners: 0.05,
        side: flesh,
      }) +
      head.patch('-.38 .05, -.1 .08, .03 .06, .03 .23, -.12 .2, -.3 .12', belly, 0.8) +
      head.line('-.06 -.2, 0 0, -.06 .2', darker(back, 0.4), 0.022, 0.8) +
      head.dot([-0.2, -0.05], 0.05, '#f6efe0') +
      head.dot([-0.2, -0.05], 0.029, '#20140f')
    )
  }

/** 鱼段: a thick round of a fish, on its cut side */
export const fishRound =
  (skin: string, flesh: string): Piece =>
  brush => {
    // Symmetrical about `x` 0. The notch at 0.2 between the two points at 0.56 is the opened belly
    // between its flaps.
    const outline =
      '0 -.6, .36 -.5, .52 -.1, .42 .34, .14 .56, .02 .2, -.02 .2, -.14 .56, -.42 .34, -.52 -.1, -.36 -.5'
    // The same outline drawn in towards the middle, so that a rim of skin stays visible around the
    // flesh: at the top -0.6 becomes -0.516.
    const inner = read(outline).map(([x, y]): Point => [x * 0.84, y * 0.86])
    return (
      brush.body(outline, skin, 0.2) +
      brush.patch(inner, lit(flesh)) +
      [1, -1]
        .flatMap(flip => [
          `${flip * 0.07} -.34, ${flip * 0.24} -.26, ${flip * 0.34} -.08`,
          `${flip * 0.08} -.18, ${flip * 0.2} -.1, ${flip * 0.27} .08`,
          `${flip * 0.1} 0, ${flip * 0.17} .1, ${flip * 0.19} .26`,
        ])
        .map(flake => brush.line(flake, darker(flesh, 0.2), 0.03, 0.6))
        .join('') +
      brush.dot([0, -0.04], 0.07, darker(flesh, 0.32)) +
      brush.dot([0, -0.04], 0.035, lighter(flesh, 0.5))
    )
  }

/** 带鱼: a piece of the long fish; its silver shines through whatever it is browned or glazed with */
export const beltfish =
  (colour: string): Piece =>
  brush => {
    const { chance } = brush
    // Drawn once and used for the upper edge, the lower edge and the line along the top, so they
    // bend together and the middle stays 0.54 high.
    const bend = chance.around(0.06)
    const shimmer = () => {
      const [x, y] = [chance.around(0.5), chance.around(0.16)]
      return brush
        .part([x, y])
        .patch(oval(chance.between(0.3, 0.7), 0.09, { uneven: 0.25, chance }), '#e9eef0', 0.7)
    }
    // The silver patches come before the line and the scores, which would otherwise be veiled by
    // them.
    return (
      brush.body(
        `-.8 -.26, 0 ${-0.29 + bend}, .8 -.26, .84 0, .8 .26, 0 ${0.25 + bend}, -.8 .26, -.84 0`,
        colour,
        0.12,
        {
          corners: 0.09,
          side: mix('#f6ecd8', colour, 0.55),
        },
      ) +
      Array.from({ length: 6 }, shimmer).join('') +
      brush.line(`-.74 -.2, 0 ${-0.22 + bend}, .74 -.2`, darker(colour, 0.4), 0.025, 0.6) +
      [-0.42, -0.02, 0.38]
        .map(
          x =>
            brush.line(`${x - 0.06} -.14, ${x + 0.08} .17`, darker(colour, 0.45), 0.045, 0.75) +
            brush.line(`${x - 0.04} -.13, ${x + 0.1} .16`, '#fbf3e2', 0.018, 0.8),
        )
        .join('')
    )
  }

/** 剁椒鱼头: split, laid open and covered with chillies; its mouth and eyes look out */
export const fishHead: Piece = brush => {
  const skin = '#a39a86'
  const half = (flip: 1 | -1) => {
    // Flips `x`, because the head is split along a vertical line. The outline starts and ends on
    // `x` 0, so the two halves meet there.
    const lay = (points: string) => read(points).map(([x, y]): Point => [x * flip, y])
    return (
      brush.body(
        lay(
          '0 -.7, .12 -.84, .3 -.72, .5 -.5, .72 -.2, .8 .12, .72 .4, .8 .58, .54 .66, .3 .58, .04 .62, 0 .2',
        ),
        skin,
        0.06,
        { top: round(lighter(skin, 0.14)), side: '#d9cdb6' },
      ) +
      brush.patch(lay('.08 .5, .3 .46, .54 .56, .66 .6, .5 .63, .3 .55, .08 .6'), '#fbf4e6') +
      brush.line(lay('.03 -.62, .14 -.7, .28 -.6'), darker(skin, 0.45), 0.024, 0.8)
    )
  }
  // The brush is moved down by 0.14 and enlarged by 1.1, so crumbs are centred within about 0.62
  // of that point. The middles of the eyes are 0.69 away from it, and the mouth lies further up
  // still.
  const chopped = (colour: string, count: number) =>
    strewn(
      crumb => crumb.body(oval(1.1, 0.8, { corners: 7 }), colour, 0.12),
      count,
      0.56,
      0.08,
    )(brush.part([0, 0.14], 0, 1.1))
  // Steam turns them white.
  const eye = (flip: 1 | -1) =>
    brush.dot([flip * 0.4, -0.42], 0.085, darker(skin, 0.25)) +
    brush.dot([flip * 0.4, -0.42], 0.066, '#fdf9ee') +
    brush.dot([flip * 0.4 + 0.01, -0.41], 0.03, '#ddd5c4')
  // The three colours go from many to few, so that the 18 pale crumbs are not buried under the 190
  // red ones. The eyes come last and stay uncovered.
  return (
    half(1) +
    half(-1) +
    chopped('#cf2f1e', 190) +
    chopped('#e8603a', 70) +
    chopped('#f3dfae', 18) +
    eye(1) +
    eye(-1)
  )
}
