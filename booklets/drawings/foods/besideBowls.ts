/*
 * Draws foods that lie next to a bowl, raw or already mashed. Each export is a piece, or makes one
 * from a colour, and returns its layers joined from the bottom up. Where something repeats, as
 * kernels, grains, berries or shells do, its place is worked out from its number in the row, and
 * chance from the brush adds turns and uneven edges in some of them. The cut strawberry is the
 * whole one from the fruit drawings with two lighter patches laid over it.
 */
import { oval, type Point } from '../brush'
import { darker, lighter, mix } from '../light'
import type { Piece } from './cuts'
import { strawberry } from './fruit'

// What lies beside a baby's bowl: as it comes into the kitchen, or else as soft as it gets into the food.

/** 玉米: the whole ear in its leaves */
export const earOfCorn: Piece = brush => {
  // Kernels are laid on the yellow body first and the leaves over them, so the leaves hide part of
  // the rows.
  const rows = [-0.2, -0.1, 0, 0.1, 0.2]
  return (
    brush.body('-.95 0, -.6 -.28, 0 -.26, .6 -.2, .98 0, .6 .2, 0 .26, -.6 .28', '#eebc2e', 0.12) +
    rows
      .flatMap(y =>
        Array.from({ length: 12 }, (_, at) => {
          // Twelve kernels run from -0.36 to 0.806, and the outer rows start 0.02 further right
          // than the middle one.
          const x = -0.36 + at * 0.106 + Math.abs(y) * 0.1
          // From the middle to the tip the rows draw together, as the ear does: at x = 0.8 the row
          // at 0.2 lies at 0.2 * 0.6 = 0.12. Left of the middle `Math.max` keeps them evenly
          // spaced.
          return brush.patch(
            oval(0.095, 0.085, { corners: 7 }).map(
              ([px, py]): Point => [px + x, py + y * (1 - Math.max(0, x) * 0.5)],
            ),
            at % 3 ? '#f9d654' : '#fce27c',
          )
        }),
      )
      .join('') +
    brush.body('-1.06 .02, -.7 -.36, -.1 -.36, .24 -.22, -.2 -.14, -.6 .02', '#8fb552', 0.05) +
    brush.body('-1.06 -.02, -.7 .36, 0 .4, .36 .26, -.16 .12, -.6 -.02', '#7da544', 0.05) +
    brush.line('-.8 -.1, -.4 -.26, 0 -.27', '#c3d98c', 0.035, 0.8) +
    brush.line('-.8 .1, -.4 .26, .1 .29', '#b3cc7a', 0.035, 0.8)
  )
}

/** 红枣泥, 花生酱, 豆沙: a spoonful */
export const spoonful =
  (colour: string): Piece =>
  brush => {
    // The whole spoon is drawn with this one brush, at half size and turned, so its parts keep
    // together. The handle starts at 0.4, under a bowl that reaches 0.58, which hides the joint.
    const handle = brush.part([0, 0], 0.5)
    return (
      handle.body('.4 -.06, 1.3 -.09, 1.42 0, 1.3 .09, .4 .06', '#c99a62', 0.08) +
      handle.body(oval(1.16, 0.84, { corners: 12 }), '#c99a62', 0.12) +
      handle.body(oval(0.94, 0.62, { uneven: 0.05, chance: brush.chance }), colour, 0.05) +
      handle.line('-.22 .06, -.06 -.1, .14 -.08, .2 .04, .06 .1', lighter(colour, 0.4), 0.05, 0.8)
    )
  }

/** 大米, 小米, 燕麦: a little heap, its grains as small as they are */
export const heapOfGrain =
  (colour: string, grain = 0.07): Piece =>
  brush => {
    const { chance } = brush
    return (
      brush.patch(oval(1.24, 0.94, { corners: 11, uneven: 0.08, chance }), darker(colour, 0.22), 0.9) +
      Array.from({ length: 110 }, (_, at) => {
        // A turn of 2.4 is close to the golden angle, so the grains fill the oval without forming
        // spokes. The reach shrinks from 1 to about 0.1, which means the outer grains are drawn
        // first and the inner ones lie on them.
        const [angle, reach] = [at * 2.4, Math.sqrt(1 - at / 110)]
        // The last term lifts grains the nearer they are to the middle, up to about 0.054, and
        // that makes a heap of a flat oval.
        return brush
          .part(
            [Math.cos(angle) * reach * 0.62, Math.sin(angle) * reach * 0.47 - (1 - reach) * 0.06],
            chance() * 6,
            grain,
          )
          .patch(
            oval(1.5, 0.95, { corners: 6 }),
            chance.pick([colour, lighter(colour, 0.35), darker(colour, 0.1)]),
          )
      }).join('')
    )
  }

/** 牛油果, without its stone */
export const pittedAvocado: Piece = brush =>
  brush.body('-.7 0, -.5 -.3, 0 -.46, .5 -.42, .72 0, .5 .42, 0 .46, -.5 .3', '#3f5a2a', 0.16) +
  brush.patch('-.62 0, -.44 -.24, 0 -.38, .44 -.34, .62 0, .44 .34, 0 .38, -.44 .24', '#c7d27a') +
  brush.patch('-.5 0, -.36 -.16, 0 -.28, .38 -.24, .5 0, .38 .24, 0 .28, -.36 .16', '#eaeaa6') +
  brush.patch(
    oval(0.42).map(([x, y]): Point => [x + 0.16, y]),
    '#b9bd68',
  ) +
  brush.patch(
    oval(0.36).map(([x, y]): Point => [x + 0.19, y + 0.03]),
    '#d3d488',
  )

/** 蓝莓: pressed flat, the skin burst */
export const pressedBerries =
  (colour: string): Piece =>
  brush => {
    const { chance } = brush
    return [
      [-0.34, -0.1],
      [0.3, -0.22],
      [0.06, 0.34],
    ]
      .map(([x = 0, y = 0]) => {
        // Stain, skin and flesh share this brush and so turn together. Each place in the list has
        // both its numbers, so the zeros that stand as defaults do not come into play.
        const berry = brush.part([x, y], chance() * 6, 0.56)
        // The juice stain is widest, 1.3 against 1, and goes underneath so that it shows around
        // the skin.
        return (
          berry.patch(
            oval(1.3, 1.1, { corners: 9, uneven: 0.16, chance }),
            mix(colour, '#b24a7c', 0.5),
            0.22,
          ) +
          berry.body(oval(1, 0.86, { corners: 9, uneven: 0.12, chance }), colour, 0.05) +
          berry.patch('-.34 .04, -.06 -.16, .3 -.06, .1 .14, -.14 .2', mix(colour, '#e3a6bc', 0.6)) +
          berry.line('-.3 -.24, 0 -.34, .22 -.28', '#c9cbe8', 0.07, 0.6)
        )
      })
      .join('')
  }

/** 蛤蜊: closed, as they are bought */
export const closedClams: Piece = brush =>
  [-0.4, 0.4]
    .map((x, at) => {
      // The index sets the pose: the first shell is turned by -0.5, the second lies 0.24 lower and
      // is turned by 0.4.
      const shell = brush.part([x, at * 0.24], at * 0.9 - 0.5, 1.05)
      const colour = at ? '#bfa07c' : '#d3bd9c'
      const rim: Point[] = Array.from({ length: 9 }, (_, step) => {
        // Nine points with both ends included, from 1.08 to 1.92 times pi; step 4 is the top, at y
        // = -0.36.
        const angle = Math.PI * (1.08 + (step / 8) * 0.84)
        return [Math.cos(angle) * 0.5, Math.sin(angle) * 0.42 + 0.06]
      })
      // Each growth line is the rim made smaller towards the point 0.28 below the middle, near the
      // hinge, which is what the shift by `1 - size` does. Dividing the width by `size` undoes the
      // scaling, so all three lines look 0.045 thick.
      return (
        shell.body([...rim, [0.3, 0.2], [0, 0.34], [-0.3, 0.2]], colour, 0.12) +
        [0.8, 0.6, 0.4]
          .map(size =>
            shell.part([0, 0.28 * (1 - size)], 0, size).line(rim, darker(colour, 0.34), 0.045 / size, 0.6),
          )
          .join('') +
        shell.line('-.3 -.24, -.06 -.32, .16 -.3', '#fff6e4', 0.05, 0.6)
      )
    })
    .join('')

/** 草莓, cut open */
export const cutStrawberry: Piece = brush =>
  strawberry(brush) +
  brush.patch('-.36 -.2, -.2 -.32, .16 -.2, .46 0, .16 .2, -.2 .32, -.36 .2', '#f59a86') +
  brush.patch('-.26 -.06, 0 -.13, .3 0, 0 .13, -.26 .06', '#fdeadd')
