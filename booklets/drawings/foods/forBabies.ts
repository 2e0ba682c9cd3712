import { type Brush, box, oval, type Point } from '../brush'
import type { Chance } from '../chance'
import { darker, lighter, mix } from '../light'
import type { Piece } from './cuts'

// What babies take in their hands or find in a soup: soft, and cut or torn as its recipe says.

/** 丸子 in a soup: cut through, the flat side up */
export const halvedBall =
  (colour: string): Piece =>
  brush =>
    brush.body('-.62 .2, -.54 -.16, 0 -.42, .54 -.16, .62 .2', colour, 0.16, { corners: 0.16 }) +
    brush.patch('-.46 .1, -.38 -.08, 0 -.24, .38 -.08, .46 .1', lighter(colour, 0.45), 0.85)

/** Chopped fine, where a cut or a tear lets it be seen. */
const stuffing = (brush: Brush, [width, height]: Point, colours: readonly string[]) =>
  brush.patch(oval(width, height), darker(colours[0] as string, 0.1)) +
  Array.from({ length: 12 }, (_, at) => {
    const [angle, reach] = [at * 2.4, Math.sqrt(at / 12) * 0.42]
    return brush
      .part(
        [Math.cos(angle) * reach * width, Math.sin(angle) * reach * height],
        brush.chance() * 6,
        height * 0.34,
      )
      .body(oval(1.2, 0.9, { corners: 6 }), colours[at % colours.length] as string, 0.12)
  }).join('')

/** 馄饨, 饺子: cut up, so that the filling shows and the heat gets out */
export const cutDumpling =
  (filling: readonly string[]): Piece =>
  brush => {
    const some = () => brush.chance.around(0.05)
    return (
      brush.body(
        `-.56 .2, -.6 ${-0.16 + some()}, -.24 ${-0.42 + some()}, .26 ${-0.4 + some()}, .58 ${-0.14 + some()}, .54 .2, 0 .34`,
        '#fbf2df',
        0.1,
        { side: '#d9c096' },
      ) +
      [-0.26, 0, 0.26]
        .map(x =>
          brush.line(`${x} ${-0.34 + x * x}, ${x * 0.9} ${-0.14 + x * x * 0.6}`, '#d9c49c', 0.04, 0.8),
        )
        .join('') +
      stuffing(brush.part([0, 0.1]), [0.76, 0.32], filling)
    )
  }

/** How a recipe has something cut before a baby gets it. */
export type Parting = '条' | '两半' | '块'

interface Part {
  outline: Point[]
  /** Of it what is the round's own edge. */
  rim: Point[]
  /** Where it lies in the round, to be moved away from the others. */
  middle: Point
  /** Somewhere on it. */
  place(chance: Chance): Point
}

/** The part of a round between two upright cuts: all of it, or what lies above or below the middle. */
function partOfRound(left: number, right: number, half: -1 | 0 | 1 = 0): Part {
  const edge = (flip: 1 | -1) =>
    Array.from({ length: 9 }, (_, step): Point => {
      const [from, to] = [Math.acos(left * 2), Math.acos(right * 2)]
      const angle = from + ((to - from) * step) / 8
      return half === -flip
        ? [left + ((right - left) * step) / 8, 0]
        : [Math.cos(angle) / 2, (flip * Math.sin(angle)) / 2]
    })
  return {
    outline: [...edge(-1), ...edge(1).reverse()],
    rim: edge(half || 1),
    middle: [(left + right) / 2, half / 4],
    place(chance) {
      const x = chance.between(left + 0.06, right - 0.06)
      const far = Math.max(0, Math.sqrt(0.25 - x * x) - 0.08)
      return [x, half ? half * chance.between(Math.min(0.07, far), far) : chance.around(far)]
    },
  }
}

const PARTS: Record<Parting, readonly Part[]> = {
  条: [partOfRound(-0.5, -0.17), partOfRound(-0.17, 0.17), partOfRound(0.17, 0.5)],
  两半: [partOfRound(-0.5, 0), partOfRound(0, 0.5)],
  块: [partOfRound(-0.5, 0, -1), partOfRound(0, 0.5, -1), partOfRound(-0.5, 0, 1), partOfRound(0, 0.5, 1)],
}

interface Look {
  /** What is in the dough. */
  bits?: string[]
  /** From a pan, not from steam. */
  browned?: boolean
}

/** Specks in a piece of dough, at places within it. */
const speckled = (
  brush: Brush,
  place: () => Point,
  count: number,
  { bits = [], browned }: Look,
  colour: string,
) => {
  const { chance } = brush
  const spots = Array.from({ length: browned ? count : 0 }, () =>
    brush
      .part(place(), chance() * 3)
      .patch(
        oval(chance.between(0.06, 0.13), chance.between(0.04, 0.09), { corners: 7, uneven: 0.2, chance }),
        darker(colour, 0.36),
        0.42,
      ),
  )
  const specks = bits.flatMap(bit =>
    Array.from({ length: count }, () =>
      brush
        .part(place(), chance() * 6, chance.between(0.05, 0.085))
        .body(oval(1.4, 0.9, { corners: 6 }), bit, 0.08),
    ),
  )
  return spots.join('') + specks.join('')
}

/** 软饼, 软丸: a flat round, cut as the recipe says and moved a little apart */
export const partedRound =
  (parting: Parting, colour: string, look: Look = {}): Piece =>
  brush => {
    const parts = PARTS[parting]
    return parts
      .map(({ outline, middle: [x, y], place }) => {
        const part = brush.part([x * 0.18, y * 0.36], brush.chance.around(0.05))
        return (
          part.body(outline, colour, 0.07, { corners: 0.05, side: darker(colour, 0.3) }) +
          speckled(part, () => place(brush.chance), 12 / parts.length + 2, look, colour)
        )
      })
      .join('')
  }

/** 小馒头, 小包子: torn into four, so that the soft inside shows, and what it is filled with */
export const tornBun =
  (skin: string, crumb: string, filling: readonly string[] = []): Piece =>
  brush => {
    const { chance } = brush
    return PARTS.块
      .map(({ outline, rim, middle: [x, y], place }) => {
        const part = brush.part([x * 0.42, y * 0.42], chance.around(0.12))
        return (
          part.body(outline, crumb, 0.14, { corners: 0.07, side: mix(crumb, darker(skin, 0.34), 0.6) }) +
          part.line(
            rim.map(([left, down]): Point => [left * 0.9, down * 0.9]),
            skin,
            0.1,
          ) +
          Array.from({ length: 9 }, () =>
            part.dot(place(chance), chance.between(0.008, 0.02), darker(crumb, 0.24), 0.6),
          ).join('') +
          (filling.length
            ? stuffing(part.part([Math.sign(x) * 0.14, Math.sign(y) * 0.14]), [0.26, 0.24], filling)
            : '')
        )
      })
      .join('')
  }

/** 红薯条, 蒸糕条: as long and as thick as a finger, so soft that no edge is sharp */
export const finger =
  (colour: string, look: Look = {}): Piece =>
  brush => {
    const { chance } = brush
    const some = () => chance.around(0.02)
    return (
      brush.body(
        `-.95 ${-0.25 + some()}, .95 ${-0.25 + some()}, .95 ${0.25 + some()}, -.95 ${0.25 + some()}`,
        colour,
        0.17,
        { corners: 0.12, side: darker(colour, 0.24) },
      ) +
      speckled(brush, () => [chance.around(0.8), chance.around(0.16)], 9, look, colour) +
      brush.line(`-.8 ${-0.16 + some()}, 0 -.18, .7 ${-0.17 + some()}`, lighter(colour, 0.7), 0.035, 0.55)
    )
  }

/** 小餐包: its soft inside, torn into strips */
export const tornCrumb =
  (crumb: string): Piece =>
  brush => {
    const { chance } = brush
    const some = () => chance.around(0.06)
    return (
      brush.body(
        `${-0.78 + some()} ${-0.2 + some()}, -.3 ${-0.26 + some()}, .2 ${-0.2 + some()}, ${0.74 + some()} ${-0.24 + some()}, ${0.8 + some()} ${0.18 + some()}, .3 ${0.24 + some()}, -.2 ${0.18 + some()}, ${-0.74 + some()} ${0.24 + some()}`,
        crumb,
        0.15,
        { corners: 0.1, side: mix(crumb, '#c98f48', 0.5) },
      ) +
      Array.from({ length: 12 }, () =>
        brush.dot(
          [chance.around(0.62), chance.around(0.14)],
          chance.between(0.016, 0.036),
          darker(crumb, 0.22),
          0.55,
        ),
      ).join('')
    )
  }

/** 抹馒头: such a finger of bread with something soft on it */
export const spreadFinger =
  (spread: string): Piece =>
  brush => {
    const { chance } = brush
    return (
      finger('#f8eed9')(brush) +
      brush.body(oval(1.6, 0.34, { corners: 14, uneven: 0.1, chance }), spread, 0.03) +
      brush.line('-.6 .02, -.1 -.06, .3 .03, .6 -.04', lighter(spread, 0.5), 0.05, 0.8)
    )
  }

/** 小方: one bite of a soft cake */
export const softSquare =
  (colour: string, look: Look = {}): Piece =>
  brush => {
    const { chance } = brush
    return (
      brush.body(box(0.96, 0.9), colour, 0.2, { corners: 0.18, side: darker(colour, 0.2) }) +
      speckled(brush, () => [chance.around(0.34), chance.around(0.3)], 4, look, colour)
    )
  }

const halfRound = (radius: number): Point[] =>
  Array.from({ length: 13 }, (_, at): Point => {
    const angle = Math.PI + (at / 12) * Math.PI
    return [Math.cos(angle) * radius, Math.sin(angle) * radius + 0.2]
  })

/** 紫菜包饭: a thin slice of the roll, halved */
export const halfRollSlice =
  (hearts: string[]): Piece =>
  brush =>
    brush.body(halfRound(0.54), '#34432f', 0.1, { corners: 0.05 }) +
    brush.body(halfRound(0.46), '#faf4e6', 0, { corners: 0.04 }) +
    hearts
      .map((colour, at) =>
        brush.patch(
          oval(0.2, 0.14).map(([x, y]): Point => [x + at * 0.22 - 0.11, y + 0.08]),
          colour,
        ),
      )
      .join('')

/** 蛋卷: a short piece of it, halved */
export const halfEggRoll =
  (egg: string): Piece =>
  brush =>
    brush.body(halfRound(0.54), egg, 0.16, { corners: 0.08 }) +
    [0.42, 0.28, 0.14].map(radius => brush.line(halfRound(radius), darker(egg, 0.2), 0.035, 0.75)).join('')

/** 苹果片: peeled and cored, boiled until the light shines through */
export const boiledCrescent =
  (flesh: string): Piece =>
  brush =>
    brush.body('-.76 .1, -.56 -.3, 0 -.5, .56 -.3, .76 .1, .4 .04, 0 -.1, -.4 .04', flesh, 0.1, {
      side: darker(flesh, 0.2),
    }) + brush.patch('-.52 -.06, -.36 -.26, 0 -.37, .36 -.26, .52 -.06, 0 -.2', lighter(flesh, 0.6), 0.75)

/** 小汉堡: bread without its crust, cut into four */
export const quarteredBurger =
  (patty: string): Piece =>
  brush =>
    [-0.28, 0.28]
      .flatMap(y => [-0.28, 0.28].map((x): Point => [x, y]))
      .map(at => {
        const part = brush.part(at, brush.chance.around(0.06))
        return (
          part.body(box(0.5, 0.5), '#f3dcaa', 0.06, { corners: 0.06 }) +
          part.part([0, -0.03]).body(box(0.52, 0.5), patty, 0.07, { corners: 0.09 }) +
          part.part([0, -0.07]).body(box(0.5, 0.46), '#dd5a3a', 0.02, { corners: 0.09 }) +
          part.part([-0.01, -0.1]).body(box(0.48, 0.46), '#f7e6c0', 0.07, { corners: 0.07, side: '#dcb878' })
        )
      })
      .join('')

/** 小鱼排: in soft crumbs, broken open to look for bones */
export const brokenFishFinger: Piece = brush => {
  const { chance } = brush
  return (
    brush.body('-.6 -.22, .34 -.22, .5 -.08, .42 .06, .5 .22, -.6 .22', '#e2b061', 0.14, { corners: 0.1 }) +
    brush.patch('.24 -.18, .46 -.1, .38 .04, .46 .17, .24 .17', '#fbf3e4') +
    Array.from({ length: 16 }, () =>
      brush.dot(
        [chance.between(-0.5, 0.2), chance.around(0.16)],
        chance.between(0.018, 0.035),
        chance.pick(['#f3d08c', '#b97c34']),
        0.7,
      ),
    ).join('')
  )
}

/** 饭团, pressed flat and no longer than a thumb */
export const flatRice =
  (bits: readonly string[]): Piece =>
  brush => {
    const { chance } = brush
    const grains = Array.from({ length: 64 }, (_, at) => {
      const [angle, reach] = [at * 2.4, Math.sqrt((at + 0.5) / 64) * 0.56]
      const grain = brush.part(
        [Math.cos(angle) * reach * 1.16, Math.sin(angle) * reach * 0.76],
        chance() * 6,
        at % 5 ? 0.13 : 0.14,
      )
      const colour =
        at % 5 ? chance.pick(['#fffaf0', '#fbf3e2']) : (bits[(at / 5) % bits.length] ?? '#fffaf0')
      return grain.body(oval(1.2, 0.66, { corners: 6 }), colour, 0.16, { side: darker(colour, 0.2) })
    })
    return (
      brush.body(oval(1.24, 0.84, { corners: 11, uneven: 0.05, chance }), '#efe4cc', 0.12) + grains.join('')
    )
  }
