/*
 * Draws prawns, fish, shellfish, crabs and jellyfish as strings of strokes, where later strokes
 * cover earlier ones. Curved bodies are computed as points on arcs, given by an angle and a
 * distance from the middle, while simpler ones are written out as coordinates. Limbs and tails
 * usually go in before the body, which hides where they join. Since y grows downwards, an angle of
 * a quarter turn below zero points up. Colours mostly have defaults, and shades for edges and
 * details are derived from them.
 */
import { oval, type Point } from '../brush'
import { darker, lighter, lit, mix, round } from '../light'
import type { Piece } from './cuts'

/** 虾仁 */
export const shrimp =
  (colour = '#f0946c'): Piece =>
  brush => {
    const pale = mix(colour, '#fff2e2', 0.6)
    // Points along a circle around the origin, with both ends included because the steps are
    // divided by one less than their number. It therefore needs at least two steps: a single one
    // would divide zero by zero.
    const arc = (radius: number, from: number, to: number, steps = 7) =>
      Array.from({ length: steps }, (_, at): Point => {
        const angle = from + ((to - from) * at) / (steps - 1)
        return [Math.cos(angle) * radius, Math.sin(angle) * radius]
      })
    // Along the outer edge one way and back along the inner edge the other way, so that the
    // outline closes without crossing itself. The arcs leave a gap at the bottom, which gives the
    // curled shape.
    const outline = [...arc(0.58, -3.5, 0.6), ...arc(0.2, 0.7, -3.3)]
    // Angles 0.55 apart, within the span of the outer edge. Each stripe's inner end is 0.12
    // farther on, so the stripes slant.
    const stripes = [-3, -2.45, -1.9, -1.35, -0.8, -0.25]
    // Sits at angle 0.75, just past the end of the outer arc at 0.6, and at a radius of 0.42
    // between the two edges. A change to the body's arc has to move it too.
    const tail = brush.part([Math.cos(0.75) * 0.42, Math.sin(0.75) * 0.42], 2.2, 0.42)
    return (
      tail.body('-.2 0, .3 -.5, .75 -.45, .4 0, .75 .45, .3 .5', darker(colour, 0.06), 0.1) +
      brush.body(outline, pale, 0.12, { side: darker(colour, 0.15) }) +
      stripes
        .map(angle =>
          brush.line(
            `${Math.cos(angle) * 0.5} ${Math.sin(angle) * 0.5}, ${Math.cos(angle + 0.12) * 0.3} ${Math.sin(angle + 0.12) * 0.3}`,
            colour,
            0.09,
            0.85,
          ),
        )
        .join('') +
      brush.line(arc(0.5, -3, -0.6), colour, 0.045, 0.6)
    )
  }

/** 虾 in its shell, with head and feelers */
export const prawn =
  (colour = '#d9502c'): Piece =>
  brush => {
    // Its back is an arc, from the head on the left over to the tail, where it is slimmest.
    const [start, end, radius] = [-3.05, 0.55, 0.42]
    // Turns a place on the prawn into a point: share runs from 0 at the head to 1 at the tail, and
    // across from -1 at the belly to 1 at the back. Shell, legs, rings and glint all go through
    // it, so they follow the same curve.
    const at = (share: number, across: number): Point => {
      const angle = start + (end - start) * share
      // Half the thickness shrinks from 0.2 at the head to 0.1 at the tail, so the back edge lies
      // at 0.62 and then 0.52 from the middle, the belly at 0.22 and then 0.32. Values beyond 1 or
      // -1 lie outside the shell; the legs use -1.8.
      const reach = radius + across * (0.2 - share * 0.1)
      return [Math.cos(angle) * reach, Math.sin(angle) * reach]
    }
    const along = (across: number) => Array.from({ length: 10 }, (_, step) => at(step / 9, across))
    // Head and tail are turned by nearly a quarter circle from the arc's angle at their end, so
    // both point on along the body, away from it.
    const head = brush.part(at(0.02, 0), start - 1.45)
    const tail = brush.part(at(0.98, 0), end + 1.6)
    const dark = darker(colour, 0.3)
    // Feelers, legs and tail come first and the shell covers their roots. The belly edge is
    // reversed so that the outline returns from the tail to the head; in the same direction as the
    // back, it would cross itself. The head follows, over the open end of the shell.
    return (
      head.line('.5 .02, .86 .2, 1.04 .56', dark, 0.03) +
      head.line('.5 -.02, .94 0, 1.24 .26', dark, 0.03) +
      [0.16, 0.32, 0.48, 0.64]
        .map(share => brush.line([at(share, -0.9), at(share + 0.05, -1.8)], dark, 0.045))
        .join('') +
      tail.body('-.06 -.05, .2 -.2, .4 -.2, .34 -.04, .42 .04, .38 .2, .2 .19, -.06 .05', colour, 0.06) +
      brush.body([...along(1), ...along(-1).reverse()], colour, 0.11, { side: darker(colour, 0.38) }) +
      [0.14, 0.3, 0.46, 0.62, 0.78, 0.92]
        .map(
          share =>
            brush.line([at(share + 0.045, 0.86), at(share + 0.03, -0.8)], lighter(colour, 0.5), 0.06, 0.5) +
            brush.line([at(share, 0.95), at(share - 0.02, -0.9)], dark, 0.035, 0.7),
        )
        .join('') +
      head.body('-.14 -.2, .1 -.22, .36 -.13, .64 0, .36 .13, .1 .21, -.14 .2', darker(colour, 0.05), 0.1) +
      head.line('-.02 -.1, .16 -.11, .32 -.06', '#ffe2cc', 0.04, 0.6) +
      head.dot([0.36, 0.07], 0.045, '#23120e') +
      brush.line(
        [0.2, 0.35, 0.5, 0.65].map(share => at(share, 0.5)),
        '#ffe9d6',
        0.035,
        0.6,
      )
    )
  }

/** 开背虾: opened along its back, garlic in the cut */
export const openedPrawn: Piece = brush => {
  const shell = '#e0603a'
  // The pale flesh begins at x -.5, so the shell left of it stays whole and serves as the head,
  // with its eye and feeler. The tail is drawn first, at half size, and its root disappears under
  // the body.
  return (
    brush.part([0.86, 0], 0, 0.5).body('-.2 0, .3 -.55, .8 -.4, .5 0, .8 .4, .3 .55', shell, 0.1) +
    brush.body('-.94 0, -.7 -.22, -.3 -.4, .3 -.36, .86 -.12, .86 .12, .3 .36, -.3 .4, -.7 .22', shell, 0.1) +
    brush.patch('-.5 -.02, -.2 -.3, .26 -.26, .72 -.04, .72 .04, .26 .26, -.2 .3, -.5 .02', '#fbe9dc') +
    brush.patch('-.36 0, 0 -.1, .5 0, 0 .1', '#f3d58c') +
    [-0.2, 0, 0.2, 0.4]
      .map(x => brush.line(`${x} -.22, ${x + 0.05} 0, ${x} .22`, '#f0a584', 0.035, 0.8))
      .join('') +
    brush.dot([-0.7, -0.1], 0.05, '#23120e') +
    brush.line('-.92 -.02, -1.2 -.2, -1.36 -.1', shell, 0.04)
  )
}

/** 鱼片: thin and curled, its flakes running lengthwise */
export const fishSlice =
  (colour = '#f6ece0', line = '#dfc6b0'): Piece =>
  brush => {
    const { chance } = brush
    const some = () => chance.around(0.06)
    // The curl moves both edges by its full amount but the flakes by 0.4 of it. At 0.1 the upper
    // edge rises by 0.1 and the flakes by 0.04, so they bend less toward the middle of the slice.
    const bend = chance.between(0.04, 0.14)
    return (
      brush.body(
        `-.74 ${-0.1 + some()}, -.36 ${-0.36 - bend}, .2 -.34, .66 ${-0.42 + some()}, .74 ${0.06 + some()}, .34 ${0.18 + bend}, -.2 .24, -.6 ${0.36 + some()}`,
        colour,
        0.07,
        { corners: 0.16, side: mix(colour, '#b58a66', 0.4) },
      ) +
      [-0.16, 0, 0.14]
        .map(y =>
          brush.line(`-.56 ${y + 0.08}, -.1 ${y - 0.1 - bend * 0.4}, .56 ${y - 0.08}`, line, 0.03, 0.75),
        )
        .join('') +
      brush.line(`-.5 -.1, -.3 ${-0.24 - bend}, .16 -.25`, '#fffdf8', 0.06, 0.8)
    )
  }

/** 三文鱼, 鳕鱼: a thick piece of a side, with its white seams */
export const fillet =
  (colour: string, seam: string): Piece =>
  brush =>
    brush.body('-.8 -.34, .8 -.34, .84 .3, 0 .4, -.84 .3', colour, 0.2, { corners: 0.2 }) +
    [-0.52, -0.26, 0, 0.26, 0.52]
      .map(x => brush.line(`${x - 0.1} -.28, ${x + 0.08} 0, ${x - 0.1} .28`, seam, 0.05, 0.85))
      .join('')

/** 花蛤, 蛤蜊: open, the patterned shells around what is inside */
export const clam =
  (shell = '#b39670'): Piece =>
  brush => {
    // The hinge is near the origin, about which the parts turn, so turning a shell swings it open
    // there instead of moving it away.
    const fan = '0 .06, -.38 -.1, -.5 -.42, -.24 -.68, .24 -.68, .5 -.42, .38 -.1'
    const half = (turn: number) => {
      const part = brush.part([0, 0], turn)
      // The rim's own points drawn in toward the hinge, so these bands run alongside the edge of
      // the shell.
      const bands = [0.94, 0.84].map(share =>
        part.line(
          [
            [-0.44 * share, -0.2 * share],
            [-0.46 * share, -0.44 * share],
            [-0.2 * share, -0.62 * share],
            [0.2 * share, -0.62 * share],
            [0.46 * share, -0.44 * share],
            [0.44 * share, -0.2 * share],
          ],
          '#6f5238',
          0.03,
          0.7,
        ),
      )
      // The same fan three times, at full size, 0.7 and 0.4. The shell stays visible as a border
      // around its pale lining, and the darker hollow lies in the middle of that.
      return (
        part.body(fan, shell, 0.1) +
        bands.join('') +
        part.part([0, -0.05], 0, 0.7).patch(fan, '#e9dccb') +
        part.part([0, -0.03], 0, 0.4).patch(fan, '#c3aab0', 0.5)
      )
    }
    const meat = brush.part([0.08, -0.26], 0.3)
    // The halves open to either side by different turns, 0.95 and -0.75, which avoids a stiff
    // symmetry. The meat comes last because it lies across both.
    return (
      half(0.95) +
      half(-0.75) +
      meat.body('-.3 .02, -.2 -.14, .1 -.16, .32 -.02, .2 .12, -.1 .14', '#e2b47c', 0.08) +
      meat.line('-.2 .06, 0 .1, .2 .04', '#a8703e', 0.05, 0.7)
    )
  }

/** 扇贝: on its half shell */
export const scallop: Piece = brush => {
  // Thirteen points from 0.86 to 2.14 times pi, over the top of the shell. Longer and shorter ones
  // alternate to give a ribbed rim, and the odd count makes both ends short, so the two sides
  // match.
  const fan = Array.from({ length: 13 }, (_, at): Point => {
    const angle = Math.PI * (0.86 + (at / 12) * 1.28)
    const reach = at % 2 ? 0.66 : 0.6
    return [Math.cos(angle) * reach, Math.sin(angle) * reach]
  })
  // Two more points close the fan with a straight hinge at the bottom. The lining repeats that
  // outline at 0.86; every point has both coordinates, so the zeros given as defaults don't come
  // into play.
  return (
    brush.body([...fan, [0.2, 0.46], [-0.2, 0.46]], '#d9a184', 0.08) +
    brush.patch(
      [...fan, [0.2, 0.46], [-0.2, 0.46]].map(([x = 0, y = 0]): Point => [x * 0.86, y * 0.86]),
      '#f8ecdf',
    ) +
    Array.from({ length: 6 }, () => brush.chance.around(0.3))
      .map(x =>
        brush.strand(
          `${x - 0.2} -.14, ${x * 0.4} ${brush.chance.around(0.2)}, ${x * 0.5 + 0.16} .2`,
          '#efe6cf',
          0.045,
        ),
      )
      .join('') +
    brush.part([0, -0.02], 0, 0.5).body(oval(1), '#fbf0d8', 0.14)
  )
}

/** 大闸蟹, 梭子蟹 */
export const crab =
  (colour = '#d5552a'): Piece =>
  brush => {
    // One side of the crab, with 1 for the right and -1 for the left. The sign goes on each x and
    // on the turn of the claw, so that both claws lean inwards or outwards alike.
    const side = (flip: 1 | -1) => {
      // Each leg starts lower and reaches farther down but less far out than the one before. The
      // first ends at x 0.88 and y 0.12, the last at x 0.64 and y 0.82.
      const legs = [0.02, 0.16, 0.3, 0.42].map((y, at) =>
        brush.strand(
          `${flip * 0.4} ${y}, ${flip * (0.72 - at * 0.05)} ${y - 0.06 + at * 0.07}, ${flip * (0.88 - at * 0.08)} ${y + 0.1 + at * 0.1}`,
          darker(colour, 0.04),
          0.085,
        ),
      )
      const claw = brush.part([flip * 0.56, -0.42], flip * -0.5)
      return (
        legs.join('') +
        brush.strand(`${flip * 0.36} -.16, ${flip * 0.6} -.2, ${flip * 0.6} -.36`, colour, 0.13) +
        claw.body('-.17 .1, -.19 -.16, -.09 -.36, -.02 -.14, .05 -.36, .17 -.14, .14 .1', colour, 0.08)
      )
    }
    // The legs start at x 0.4, inside the shell's half width of 0.54, so the shell has to come
    // after both sides to hide the joints.
    return (
      side(1) +
      side(-1) +
      brush.body('-.54 -.04, -.34 -.3, 0 -.34, .34 -.3, .54 -.04, .38 .28, 0 .38, -.38 .28', colour, 0.13) +
      brush.patch('-.3 -.1, 0 -.18, .3 -.1, .2 .06, -.2 .06', lighter(colour, 0.32), 0.55) +
      brush.line('-.2 .14, 0 .06, .2 .14', darker(colour, 0.35), 0.03, 0.7) +
      [-0.14, 0.14].map(x => brush.dot([x, -0.33], 0.04, '#20120e')).join('')
    )
  }

/** 梭子蟹, quartered: its legs, a part of its shell, and white meat at the cut */
export const crabQuarter =
  (colour = '#d5552a'): Piece =>
  brush => {
    const claw = brush.part([0.56, -0.6], 0.9, 1.1)
    // Legs and claw go under the body. The coloured shell then covers the upper right of the white
    // meat and runs a little over its edge there, which leaves the cut open at the lower left.
    return (
      [-0.16, 0.06, 0.28]
        .map((y, at) =>
          brush.strand(
            `.3 ${y}, .8 ${y - 0.12 + at * 0.07}, 1.06 ${y + 0.14 + at * 0.1}`,
            darker(colour, 0.05),
            0.13,
          ),
        )
        .join('') +
      brush.strand('.16 -.3, .36 -.54, .52 -.52', colour, 0.18) +
      claw.body('-.17 .16, -.2 -.16, -.1 -.4, -.01 -.14, .06 -.4, .2 -.14, .15 .16', colour, 0.09) +
      brush.body('-.5 -.4, .1 -.5, .5 -.24, .54 .2, .26 .48, -.3 .48, -.54 .1', '#fbf1e0', 0.14, {
        corners: 0.12,
        side: '#dcc3a2',
      }) +
      ['-.3 .42, -.16 .36', '-.44 .24, -.34 .2']
        .map(line => brush.line(line, '#dcc3a2', 0.04, 0.9))
        .join('') +
      brush.patch('-.54 -.42, .1 -.56, .56 -.26, .6 .22, .36 .5, .06 .38, -.2 .34, -.44 .12', lit(colour)) +
      brush.line('-.1 .1, .1 0, .3 .12', darker(colour, 0.3), 0.035, 0.6) +
      brush.line('-.26 -.3, .04 -.38, .28 -.24', '#ffd9bf', 0.07, 0.6)
    )
  }

/** 银鱼, 河虾 and other small fry */
export const tinyFish: Piece = brush =>
  brush.strand(`-.5 0, 0 ${brush.chance.around(0.2)}, .5 0`, '#f3ece0', 0.12) +
  brush.dot([-0.44, 0], 0.04, '#2a1d18')

/** 螺蛳肉, 牡蛎: soft and dark at its edge */
export const mollusc =
  (colour: string, edge: string): Piece =>
  brush => {
    const { chance } = brush
    // The dark oval shows as a rim of about 0.12 around the paler one. Each has its own
    // unevenness, so the rim is wider in some places than in others.
    return (
      brush.body(oval(0.98, 0.74, { corners: 9, uneven: 0.12, chance }), edge, 0.1) +
      brush.patch(oval(0.74, 0.5, { corners: 9, uneven: 0.1, chance }), colour) +
      brush.line('-.2 -.08, 0 -.14, .16 -.1', '#fffaf0', 0.06, 0.7)
    )
  }

/** 牡蛎: a plump grey-white belly, and along one side its dark ruffle */
export const oyster: Piece = brush => {
  const { chance } = brush
  // A wavy line around the lower side, from angle 0.1 to 3.4, flattened to 0.66 by 0.46. Each call
  // draws new random waves, so the dark line at 0.95 doesn't simply copy the edge at 1.02.
  const ruffle = (reach: number) =>
    Array.from({ length: 15 }, (_, at): Point => {
      const angle = 0.1 + (at / 14) * 3.3
      const wave = reach * (at % 2 ? 1.12 : 0.94) * chance.between(0.96, 1.04)
      return [Math.cos(angle) * wave * 0.66, Math.sin(angle) * wave * 0.46]
    })
  // Three fixed points close the ruffle across the top. The belly is raised by 0.08 and covers
  // that part, so the ruffle stays in sight along the lower side.
  return (
    brush.body([...ruffle(1.02), [-0.4, -0.3], [0.1, -0.44], [0.5, -0.26]], '#a69f92', 0.07, {
      side: '#857d71',
    }) +
    brush.line(ruffle(0.95), '#7d766a', 0.045, 0.7) +
    brush.part([0, -0.08]).body(oval(1.1, 0.72, { corners: 9, uneven: 0.08, chance }), '#ece5d8', 0.05, {
      top: round('#f2ecdf'),
      side: '#b9b1a2',
    }) +
    brush.line('-.1 .1, .12 .12, .3 .02', '#b5ad9e', 0.04, 0.6) +
    brush.line('-.34 -.16, -.12 -.26, .12 -.24', '#fffdf6', 0.07, 0.8)
  )
}

/** 海蜇头: an amber slice, ruffled and clear */
export const jellyfish: Piece = brush => {
  const { chance } = brush
  const amber = chance.pick(['#d99a3c', '#cc8a34', '#e0a848'])
  // Every third point is drawn in, which makes five notches around the slice. The count should
  // stay a multiple of three, or the spacing breaks where the outline closes. Even at their random
  // limits the notches, up to 0.45, stay short of the other points, at least 0.56.
  const outline = Array.from({ length: 15 }, (_, at): Point => {
    const angle = (at / 15) * Math.PI * 2
    const reach = (at % 3 ? 0.62 : 0.4) * chance.between(0.9, 1.12)
    return [Math.cos(angle) * reach * 1.35, Math.sin(angle) * reach * 0.82]
  })
  // Copies of the one outline, shrunk and moved down, so the shadow and the inner layers keep the
  // same ruffles as the edge.
  const inner = (share: number, drop = 0) => outline.map(([x, y]): Point => [x * share, y * share + drop])
  // The shadow and the darker underside lie lowest, and the clear layers over them let them show
  // through, which gives the slice its depth.
  return (
    brush.patch(inner(1, 0.13), '#2e120c', 0.15) +
    brush.patch(inner(1, 0.07), darker(amber, 0.25), 0.6) +
    brush.patch(outline, lit(amber), 0.74) +
    brush.patch(inner(0.8, -0.02), '#ffe9b0', 0.42) +
    brush.patch(inner(0.52, 0.02), darker(amber, 0.1), 0.4) +
    brush.line('-.5 -.12, -.2 -.28, .2 -.26', '#fffaf0', 0.055, 0.9) +
    brush.line('.1 .24, .36 .18, .5 .04', '#fffaf0', 0.035, 0.7)
  )
}
