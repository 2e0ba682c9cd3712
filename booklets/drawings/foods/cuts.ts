import { type Brush, box, oval } from '../brush'
import { darker, lighter, round } from '../light'

/** Draws one piece of a food. */
export type Piece = (brush: Brush) => string

// The ways of cutting that any food may have been through.

/** 块, 丁 */
export const cube =
  (colour: string, skin?: string): Piece =>
  brush => {
    const [width, height] = [brush.chance.between(0.78, 0.95), brush.chance.between(0.7, 0.85)]
    const outline = box(width, height)
    return (
      brush.body(outline, colour, 0.22, { corners: 0.09, side: skin }) +
      brush.line(
        `${-width * 0.36} ${-height * 0.4}, ${width * 0.36} ${-height * 0.4}`,
        lighter(colour, 0.6),
        0.035,
        0.6,
      )
    )
  }

/** 滚刀块: cut while it was rolled, a bit of skin still on it */
export const chunk =
  (colour: string, skin = darker(colour, 0.2)): Piece =>
  brush => {
    const tip = brush.chance.between(0.28, 0.48)
    return (
      brush.body(`-.54 .08, -.22 -.42, ${tip} -.36, .54 .06, .12 .44`, skin, 0.15, { corners: 0.14 }) +
      brush.patch(`-.56 .08, -.24 -.42, ${tip} -.38, .2 .12, .04 .34`, lighter(colour, 0.12))
    )
  }

/** 条: thick, with straight edges */
export const stick =
  (colour: string, skin?: string): Piece =>
  brush => {
    const length = brush.chance.between(1.15, 1.4)
    return (
      brush.body(box(length, 0.28), colour, 0.13, { corners: 0.06, side: skin }) +
      brush.line(`${-length * 0.42} -.09, ${length * 0.42} -.09`, lighter(colour, 0.6), 0.03, 0.6)
    )
  }

/** 丝: thin, soft and curled */
export const shred =
  (colour: string, width = 0.17): Piece =>
  brush => {
    const { chance } = brush
    const length = chance.between(0.75, 0.98)
    return brush.strand(
      `${-length} ${chance.around(0.15)}, ${-length * 0.3} ${chance.around(0.3)}, ${length * 0.35} ${chance.around(0.3)}, ${length} ${chance.around(0.15)}`,
      colour,
      width,
    )
  }

/** 末, 碎: a few crumbs at once */
export const crumbs =
  (colour: string, size = 0.2): Piece =>
  brush =>
    Array.from({ length: 5 }, () => {
      const { chance } = brush
      const crumb = brush.part(
        [chance.around(0.4), chance.around(0.4)],
        chance() * 6,
        size * chance.between(0.7, 1.3),
      )
      return crumb.body(oval(1, 0.8, { corners: 6, uneven: 0.2, chance }), colour, 0.2)
    }).join('')

/** 片, of something round: the rind, the flesh and what grows in it */
export const disc =
  (rind: string, flesh: string, core: Piece = () => '', rindWidth = 0.08): Piece =>
  brush => {
    const width = brush.chance.between(0.92, 1.05)
    return (
      brush.body(oval(width, 0.96), rind, 0.08) +
      brush.patch(oval(width - rindWidth * 2, 0.96 - rindWidth * 2), flesh) +
      core(brush)
    )
  }

/** Something round and whole. */
export const ball =
  (colour: string, size = 0.8): Piece =>
  brush => {
    const ball = brush.part([0, 0], 0, size)
    return (
      ball.body(oval(1, 0.95), colour, 0.06, { top: round(colour), side: darker(colour, 0.45) }) +
      ball.shine(0.11)
    )
  }

/** So many of the same around the middle. */
export const ringOf = (
  brush: Brush,
  count: number,
  radius: number,
  piece: (part: Brush, at: number) => string,
) =>
  Array.from({ length: count }, (_, at) => {
    const angle = (at / count) * Math.PI * 2
    return piece(brush.part([Math.cos(angle) * radius, Math.sin(angle) * radius], angle), at)
  }).join('')
