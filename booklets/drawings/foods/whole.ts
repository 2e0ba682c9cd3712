import { type Brush, oval, type Point } from '../brush'
import { darker, lighter } from '../light'
import type { Piece } from './cuts'

// Things that fill a plate by themselves. Their drawings are 1 wide as others are: a menu gives them their size.

/** A part of a round, from one angle to another, with its tip in the middle. */
const sector = (radius: number, from: number, to: number): Point[] => {
  const steps = Math.ceil((to - from) / 0.16)
  const edge = Array.from({ length: steps + 1 }, (_, at): Point => {
    const angle = from + ((to - from) * at) / steps
    return [Math.cos(angle) * radius, Math.sin(angle) * radius]
  })
  return [[0, 0], ...edge]
}

/** The piece that is cut from a round: from one angle to another, and how far it has been drawn out. */
const SLICE = { from: 0.62, to: 1.42, middle: 1.02, out: 0.1 }
/** Draws on that piece. */
export const slid = (brush: Brush) =>
  brush.part([Math.cos(SLICE.middle) * SLICE.out, Math.sin(SLICE.middle) * SLICE.out])

/** A round cake or pie of which a piece has been cut; `decorate` draws on top, within 0.5 of the middle. */
export const cutRound =
  (top: string, side: string, decorate: Piece = () => '', height = 0.075): Piece =>
  brush => {
    const { from, to } = SLICE
    return (
      brush.body(sector(0.5, to, from + Math.PI * 2), top, height, { side, corners: 0.01 }) +
      decorate(brush) +
      slid(brush).body(sector(0.5, from, to), top, height, { side, corners: 0.01 })
    )
  }

/** The same, uncut. */
export const wholeRound =
  (top: string, side: string, decorate: Piece = () => '', height = 0.07): Piece =>
  brush =>
    brush.body(oval(1, 1, { corners: 16 }), top, height, { side }) + decorate(brush)

/** So many pieces strewn within `reach` of the middle. */
export const strewn =
  (piece: Piece, count: number, reach: number, size: number): Piece =>
  brush =>
    Array.from({ length: count }, (_, at) => {
      // The turn of a sunflower's seeds spreads them evenly.
      const [angle, distance] = [at * 2.4 + brush.chance.around(0.3), Math.sqrt((at + 0.5) / count) * reach]
      return piece(
        brush.part([Math.cos(angle) * distance, Math.sin(angle) * distance], brush.chance() * 6, size),
      )
    }).join('')

/** Pieces along the rim of a cut round, the first of them on its slice. */
export const rimmed =
  (piece: Piece, count: number, radius: number, size: number): Piece =>
  brush =>
    Array.from({ length: count }, (_, at) => {
      const away = (at / count) * Math.PI * 2
      const half = (SLICE.to - SLICE.from) / 2
      const cake = Math.min(away, Math.PI * 2 - away) < half ? slid(brush) : brush
      const angle = SLICE.middle + away
      return piece(cake.part([Math.cos(angle) * radius, Math.sin(angle) * radius], angle, size))
    }).join('')

/** A loaf, and below it slices that have been cut from it; `decorate` draws on its top, 2 wide. */
export const cutLoaf =
  (crust: string, slice: Piece, decorate: Piece = () => ''): Piece =>
  brush => {
    const loaf = brush.part([0, -0.52])
    return (
      loaf.body('-1.16 -.4, 0 -.46, 1.16 -.4, 1.24 0, 1.16 .4, 0 .46, -1.16 .4, -1.24 0', crust, 0.16) +
      loaf.line('-.9 -.26, -.2 -.33, .5 -.3', '#fff1cf', 0.05, 0.5) +
      decorate(loaf) +
      [-0.78, 0, 0.78].map((x, at) => slice(brush.part([x, 0.62], (at - 1) * 0.05, 0.74))).join('')
    )
  }

/** 烤红薯, broken open */
export const roastedRoot =
  (skin = '#8a3f32', flesh = '#f0992e'): Piece =>
  brush =>
    brush.body('-.86 0, -.6 -.26, -.1 -.34, .5 -.26, .88 0, .5 .26, -.1 .32, -.6 .25', skin, 0.15) +
    brush.patch('-.66 0, -.4 -.15, 0 -.21, .42 -.15, .66 .01, .36 .16, -.06 .2, -.44 .14', flesh) +
    brush.patch('-.44 -.03, -.1 -.13, .36 -.08, .1 .03, -.2 .05', lighter(flesh, 0.5), 0.8) +
    [-0.3, 0.02, 0.3]
      .map(x => brush.line(`${x - 0.1} .06, ${x} .1, ${x + 0.12} .05`, darker(flesh, 0.2), 0.03, 0.6))
      .join('')

/** 虎皮青椒: whole, soft and flat, with spots that the dry pan has charred */
export const charredPepper: Piece = brush => {
  const { chance } = brush
  const [green, some] = ['#6c9440', () => chance.around(0.04)]
  const spots = (count: number, size: number, colour: string, opacity: number) =>
    Array.from({ length: count }, (_, at) => {
      const x = -0.62 + ((at + chance()) / count) * 1.3
      const part = brush.part([x, chance.around(0.12 - Math.max(0, x) * 0.1)], chance.around(0.4))
      return part.patch(
        oval(size * chance.between(0.9, 1.9), size * chance.between(0.5, 0.9), { uneven: 0.32, chance }),
        colour,
        opacity,
      )
    }).join('')
  return (
    brush.body(
      `-.84 ${some()}, -.62 ${-0.24 + some()}, -.2 ${-0.2 + some()}, .14 ${-0.22 + some()}, .54 ${-0.13 + some()}, 1.02 ${0.05 + some()}, .5 ${0.16 + some()}, .1 ${0.18 + some()}, -.2 ${0.22 + some()}, -.66 ${0.2 + some()}`,
      green,
      0.07,
    ) +
    spots(5, 0.17, '#a9a552', 0.75) +
    spots(7, 0.1, '#6b4420', 0.85) +
    spots(6, 0.05, '#33200f', 0.9) +
    brush.line('-.6 .13, -.1 .15, .4 .09', darker(green, 0.3), 0.025, 0.6) +
    brush.line('-.62 -.16, -.34 -.17, -.1 -.14', '#f4f6cc', 0.04, 0.7)
  )
}

/** 煎蛋饼, 糊塌子: as wide as the pan, cut into wedges */
export const wedges =
  (cake: Piece, count = 6): Piece =>
  brush => {
    const cuts = Array.from({ length: count / 2 }, (_, at) => {
      const [x, y] = [
        Math.cos((at / count) * Math.PI * 2 + 0.3) * 0.55,
        Math.sin((at / count) * Math.PI * 2 + 0.3) * 0.55,
      ]
      return brush.line(`${-x} ${-y}, ${x} ${y}`, '#3a2014', 0.012, 0.55)
    })
    return cake(brush) + cuts.join('')
  }

/** Sugar, cocoa or flour from a sieve. */
export const dusting =
  (colour: string, reach = 0.42): Piece =>
  (brush: Brush) =>
    Array.from({ length: 60 }, () => {
      const [angle, distance] = [brush.chance() * Math.PI * 2, Math.sqrt(brush.chance()) * reach]
      return brush.dot(
        [Math.cos(angle) * distance, Math.sin(angle) * distance],
        brush.chance.between(0.003, 0.011),
        colour,
        0.8,
      )
    }).join('')
