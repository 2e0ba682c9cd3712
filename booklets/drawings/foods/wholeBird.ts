/*
 * Draws birds as pieces: functions that take a brush and return one string of markup. The strings
 * are joined in painting order, so a later shape covers an earlier one. What a bird has two of
 * comes from one helper called with a flip of 1 and of -1. The chopped bird puts down its limbs
 * first and then runs the sliced bird on the same brush, over their inner ends.
 */
import { type Point, read } from '../brush'
import { darker, lighter, lit, mix, round } from '../light'
import type { Piece } from './cuts'

// Birds that come to the table whole, or carved and laid out again.

/** 盐焗鸡, 八宝鸭: the whole bird, breast up, its legs to the right */
export const wholeBird =
  (skin: string): Piece =>
  brush => {
    const flipped = (points: string, flip: 1 | -1) => read(points).map(([x, y]): Point => [x, y * flip])
    // The bone goes first: it starts at 0.74 and the drumstick reaches 0.86, so the flesh hides
    // its inner end.
    const leg = (flip: 1 | -1) =>
      brush.body(flipped('.74 .07, 1.02 .1, 1.02 .17, .74 .18', flip), '#f3e4c6', 0.03) +
      brush.dot([1.03, flip * 0.1], 0.045, '#f8edd6') +
      brush.dot([1.03, flip * 0.17], 0.045, '#e8d5b2') +
      brush.body(
        flipped('-.06 .36, .12 .54, .42 .52, .68 .32, .86 .2, .86 .08, .6 .08, .2 .12, 0 .2', flip),
        lighter(skin, 0.05),
        0.06,
        { top: round(lighter(skin, 0.1)) },
      )
    const wing = (flip: 1 | -1) =>
      brush.body(
        flipped('-.6 .3, -.42 .52, -.14 .6, .06 .52, -.08 .44, -.3 .34, -.4 .2', flip),
        darker(skin, 0.08),
        0.05,
      ) + brush.line(flipped('-.46 .36, -.28 .48, -.06 .52', flip), darker(skin, 0.35), 0.018, 0.5)
    // The wings come before the body, which covers their roots; the legs come after it, since they
    // lie on top.
    return (
      wing(1) +
      wing(-1) +
      brush.body(
        '-.86 0, -.76 -.24, -.4 -.42, .06 -.42, .44 -.26, .58 0, .44 .26, .06 .42, -.4 .42, -.76 .24',
        skin,
        0.09,
        { top: round(lighter(skin, 0.08)) },
      ) +
      leg(1) +
      leg(-1) +
      brush.line('-.66 0, -.2 .015, .36 0', darker(skin, 0.3), 0.02, 0.6) +
      brush.line('-.58 -.18, -.3 -.29, 0 -.3', '#fff4da', 0.05, 0.65) +
      brush.line('.2 -.4, .4 -.38', '#fff4da', 0.04, 0.5)
    )
  }

/** 口水鸡: boned and cut into strips, which lie as they were; 1 long */
export const slicedBird =
  (skin: string, meat = '#fbf1e0'): Piece =>
  brush => {
    const { chance } = brush
    const some = () => chance.around(0.007)
    const strip = (x: number, y: number, turn: number, long: number) => {
      const part = brush.part([x + some(), y + some()], turn + chance.around(0.05))
      // With a length of 0.28, `far` is 0.14 and `bend` 0.025, so the middle of the upper edge
      // rises to -0.075 while its ends stay at -0.03.
      const [far, bend] = [long / 2, long * 0.09]
      return (
        part.body(
          [
            [-far, -0.03],
            [-far * 0.4, -0.05 - bend],
            [far * 0.4, -0.05 - bend],
            [far, -0.03],
            [far, 0.07],
            [0, 0.07 - bend * 0.5],
            [-far, 0.07],
          ],
          meat,
          0.035,
          { corners: 0.04, side: mix(meat, '#b98258', 0.42) },
        ) +
        part.patch(
          [
            [-far - 0.015, -0.035],
            [-far * 0.4, -0.06 - bend],
            [far * 0.4, -0.06 - bend],
            [far + 0.015, -0.035],
            [far + 0.02, 0.02],
            [far * 0.3, 0.015 - bend + some()],
            [-far * 0.3, 0.015 - bend + some()],
            [-far - 0.02, 0.025],
          ],
          lit(skin),
        ) +
        part.line(
          [
            [-far * 0.55, -0.03 - bend * 0.5],
            [far * chance.between(-0.2, 0.2), -0.035 - bend],
          ],
          '#fffbe8',
          0.014,
          0.55,
        )
      )
    }
    // Gives each piece the middle of its share of -0.5 to 0.5: six get -0.417, -0.25 and so on to
    // 0.417.
    const column = (count: number, piece: (y: number) => string) =>
      Array.from({ length: count }, (_, at) => piece((at + 0.5) / count - 0.5)).join('')
    // The middle column comes last and covers the inner ends of the side strips. Its strips
    // shorten from 0.42 to about 0.36 at the ends; as `y` stays within 0.5, the root is never
    // taken of a negative number.
    return (
      column(6, y => strip(-0.25, y * 0.72, -0.42, 0.28) + strip(0.25, y * 0.72, 0.42, 0.28)) +
      column(8, y => strip(0, y * 0.96, 0, 0.42 * Math.sqrt(1 - (y * 1.2) ** 2)))
    )
  }

/** 白切鸡, 豉油鸡: chopped, and laid back into the shape of the bird */
export const choppedWholeBird =
  (skin: string, meat?: string): Piece =>
  brush => {
    // Only place and turn are mirrored, not the outlines, so the highlight stays on the left of
    // both legs.
    const limb = (flip: 1 | -1) => {
      const leg = brush.part([flip * 0.29, 0.4], flip * -0.36)
      const wing = brush.part([flip * 0.35, -0.27], flip * -0.45)
      return (
        leg.body('-.028 .1, .028 .1, .03 .31, -.03 .31', '#f4e6cc', 0.02) +
        leg.dot([-0.02, 0.3], 0.03, '#f8eed8') +
        leg.dot([0.024, 0.3], 0.03, '#e6d3b0') +
        leg.body('-.12 -.2, .12 -.2, .15 0, .05 .24, -.05 .24, -.15 0', skin, 0.05) +
        leg.line('-.07 -.02, -.055 .08', '#fffbe8', 0.025, 0.6) +
        wing.body('-.06 -.17, .06 -.17, .1 .02, .03 .19, -.05 .18, -.1 0', skin, 0.04)
      )
    }
    // An undefined `meat` falls back to the default colour of `slicedBird`.
    return limb(1) + limb(-1) + slicedBird(skin, meat)(brush)
  }
