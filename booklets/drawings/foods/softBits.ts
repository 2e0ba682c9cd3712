import { box, oval, type Point } from '../brush'
import { darker, lighter, mix } from '../light'
import type { Piece } from './cuts'

// What babies find in a bowl: small, flat and soft bits of food. None is round, or has a peel or a stone.

/** So many bits close together, each so large beside the handful. */
const few =
  (bit: Piece, size: number, count = 2): Piece =>
  ({ part, chance }) =>
    Array.from({ length: count }, () =>
      bit(part([chance.around(0.5), chance.around(0.5)], chance() * 6, size * chance.between(0.8, 1.15))),
    ).join('')

/** Draws bits of this colour and size. */
export type Bits = (colour: string, size: number) => Piece

/** Boiled until their edges have gone: 胡萝卜, 土豆, 豆腐 */
export const softDice: Bits = (colour, size) =>
  few(brush => {
    const [width, height] = [brush.chance.between(0.84, 1.06), brush.chance.between(0.74, 0.92)]
    return (
      brush.body(box(width, height), colour, 0.22, { corners: 0.24, side: darker(colour, 0.22) }) +
      brush.line('-.26 -.22, .2 -.24', lighter(colour, 0.7), 0.09, 0.6)
    )
  }, size)

/** 鱼: fallen apart along its grain */
export const flakes: Bits = (colour, size) =>
  few(brush => {
    const some = () => brush.chance.around(0.1)
    const shade = mix(colour, '#b58a66', 0.4)
    return (
      brush.body(
        `${-0.6 + some()} ${-0.2 + some()}, ${some()} -.38, ${0.6 + some()} ${-0.24 + some()}, ${0.54 + some()} .2, ${some()} .3, -.5 ${0.28 + some()}`,
        colour,
        0.14,
        { corners: 0.12, side: shade },
      ) +
      brush.line('-.4 -.1, .04 -.2, .42 -.08', shade, 0.05, 0.55) +
      brush.line('-.3 .1, .06 .02, .36 .12', shade, 0.05, 0.45)
    )
  }, size * 1.2)

/** 青菜, 菠菜: cut small and gone limp */
export const leafBits: Bits = (colour, size) =>
  few(brush => {
    const some = () => brush.chance.around(0.14)
    return (
      brush.body(
        `${-0.62 + some()} ${-0.2 + some()}, ${-0.1 + some()} ${-0.42 + some()}, ${0.5 + some()} ${-0.34 + some()}, ${0.66 + some()} ${0.12 + some()}, ${0.16 + some()} ${0.24 + some()}, ${-0.1 + some()} ${0.44 + some()}, ${-0.56 + some()} ${0.3 + some()}`,
        brush.chance.pick([colour, lighter(colour, 0.16), darker(colour, 0.08)]),
        0.03,
        { corners: 0.08 },
      ) + brush.line('-.46 .16, .1 .02, .44 -.2', lighter(colour, 0.42), 0.05, 0.7)
    )
  }, size * 1.05)

/** 炒蛋, 蛋花: in soft, ragged bits */
export const curds: Bits = (colour, size) =>
  few(brush => {
    const some = () => brush.chance.around(0.15)
    const yolk = brush.chance.pick([colour, lighter(colour, 0.25)])
    return (
      brush.body(
        `${-0.6 + some()} ${some()}, ${-0.4 + some()} ${-0.36 + some()}, ${0.02 + some()} ${-0.2 + some()}, ${0.4 + some()} ${-0.4 + some()}, ${0.62 + some()} ${some()}, ${0.24 + some()} ${0.2 + some()}, ${some()} ${0.42 + some()}, ${-0.36 + some()} ${0.2 + some()}`,
        yolk,
        0.1,
        { corners: 0.14 },
      ) + brush.line('-.34 -.06, 0 .06, .34 -.08', lighter(yolk, 0.6), 0.08, 0.6)
    )
  }, size * 1.1)

/** 香菇, 口蘑, 芒果: thin little slices, darker at their edge */
export const thinSlices: Bits = (colour, size) =>
  few(brush => {
    const some = () => brush.chance.around(0.05)
    return (
      brush.body('-.6 .06, -.44 -.3, .1 -.4, .54 -.2, .62 .16, .2 .2, -.2 .14', colour, 0.06) +
      brush.patch(
        `-.48 .02, -.34 ${-0.2 + some()}, .08 ${-0.29 + some()}, .44 -.12, .5 .1, .16 .12, -.16 .06`,
        lighter(colour, 0.55),
        0.85,
      )
    )
  }, size * 1.2)

/** 丝, no longer than a spoon is wide */
export const shortShreds: Bits = (colour, size) =>
  few(brush => brush.strand(`-.8 0, 0 ${brush.chance.around(0.3)}, .8 0`, colour, 0.3), size)

/** 豌豆, 毛豆: out of their skins, each half pressed flat */
export const pressedBeans: Bits = (colour, size) =>
  few(brush => {
    const { chance } = brush
    return (
      brush.body(oval(1.16, 0.9, { corners: 9, uneven: 0.12, chance }), colour, 0.07) +
      brush.patch(oval(0.7, 0.44, { corners: 7, uneven: 0.16, chance }), lighter(colour, 0.4), 0.8) +
      brush.line('.2 -.4, .1 -.1, .26 .1', darker(colour, 0.3), 0.06, 0.7)
    )
  }, size)

/** 肉末, 肉碎: ragged, no two alike */
export const minced: Bits = (colour, size) =>
  few(brush => {
    const some = () => brush.chance.around(0.17)
    return (
      brush.body(
        `${-0.5 + some()} ${-0.14 + some()}, ${-0.16 + some()} ${-0.4 + some()}, ${0.32 + some()} ${-0.32 + some()}, ${0.5 + some()} ${0.08 + some()}, ${0.14 + some()} ${0.4 + some()}, ${-0.34 + some()} ${0.3 + some()}`,
        brush.chance.pick([colour, lighter(colour, 0.14), darker(colour, 0.08)]),
        0.14,
        { corners: 0.1 },
      ) + brush.dot([-0.12, -0.12], 0.1, lighter(colour, 0.5), 0.45)
    )
  }, size)

/** 鹌鹑蛋, cut lengthwise into four */
export const eggQuarters: Bits = (_, size) =>
  few(
    brush =>
      brush.body('-.7 .04, -.3 -.26, .3 -.26, .7 .04, 0 .22', '#fdf8ec', 0.14, { side: '#dccbb0' }) +
      brush.patch('-.32 .02, 0 -.16, .32 .02, 0 .12', '#f5b93c'),
    size * 1.4,
  )

/** 西兰花, 花菜: what comes off the head */
export const budCrumbs: Bits = (colour, size) =>
  few(
    brush =>
      ['-.24 -.1', '.22 -.2', '.04 .22']
        .map(at =>
          brush.body(
            oval(0.62, 0.56, { corners: 7, uneven: 0.12, chance: brush.chance }).map(([x, y]): Point => {
              const [left = 0, down = 0] = at.split(' ').map(Number)
              return [x + left, y + down]
            }),
            colour,
            0.12,
          ),
        )
        .join('') + brush.dot([-0.2, -0.16], 0.07, lighter(colour, 0.5), 0.7),
    size,
  )

/** 燕麦: swollen and flat */
export const oatFlakes: Bits = (colour, size) =>
  few(
    brush =>
      brush.patch(oval(1.1, 0.86, { uneven: 0.1, chance: brush.chance }), darker(colour, 0.12), 0.8) +
      brush.patch(oval(0.8, 0.56), lighter(colour, 0.4), 0.8) +
      brush.line('-.3 0, .3 0', darker(colour, 0.2), 0.07, 0.5),
    size * 0.72,
  )

/** 木耳, 紫菜, 虾皮: chopped so fine that nothing sticks to the palate */
export const specks: Bits = (colour, size) =>
  few(brush => brush.body(oval(1, 0.7, { corners: 6 }), colour, 0.14), size * 0.4)

/** 蝴蝶面, cut through the middle */
export const halfBowties: Bits = (colour, size) =>
  few(
    brush =>
      brush.body('-.5 -.12, .5 -.46, .44 0, .5 .46, -.5 .12', colour, 0.12, { corners: 0.08 }) +
      brush.line('-.4 0, .2 0', darker(colour, 0.2), 0.06, 0.6),
    size * 1.5,
  )

/** 面片: thinner than a coin, no larger than a spoon */
export const doughSheets: Bits = (colour, size) =>
  few(
    brush =>
      brush.body(box(1.1, 0.96), colour, 0.05, { corners: 0.16, side: mix(colour, '#b8935c', 0.45) }) +
      brush.line('-.3 -.2, 0 -.1, .34 -.2', '#ffffff', 0.08, 0.6),
    size * 1.5,
  )
