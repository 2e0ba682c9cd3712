import { box, oval, type Point, read } from '../brush'
import { darker, lighter, mix } from '../light'
import { type Piece, ringOf } from './cuts'

/** A wet glint at the upper edge of something glazed. */
const gloss = '#fff1dc'

/** 肉块: cut across its grain, browned and glossy */
export const meatChunk =
  (colour: string): Piece =>
  brush => {
    const some = () => brush.chance.around(0.07)
    const outline = `${-0.5 + some()} ${-0.26 + some()}, ${-0.02 + some()} -.42, ${0.48 + some()} ${-0.28 + some()}, ${0.5 + some()} ${0.22 + some()}, ${0.06 + some()} .4, ${-0.46 + some()} ${0.28 + some()}`
    return (
      brush.body(outline, colour, 0.2, { corners: 0.17 }) +
      ['-.3 -.08, 0 -.15, .3 -.07', '-.32 .07, 0 0, .34 .08', '-.24 .21, 0 .15, .26 .21']
        .map(grain => brush.line(grain, darker(colour, 0.24), 0.035, 0.5))
        .join('') +
      brush.line('-.34 -.24, -.04 -.32, .2 -.27', gloss, 0.06, 0.55)
    )
  }

/** 软炸, 锅包, 糖醋里脊: fried in a rough batter */
export const battered =
  (colour: string): Piece =>
  brush => {
    const { chance } = brush
    return (
      brush.body(oval(1.35, 0.74, { corners: 13, uneven: 0.09, chance }), colour, 0.15) +
      Array.from({ length: 12 }, () => {
        const bubble: Point = [chance.around(0.5), chance.around(0.24)]
        return brush.dot(
          bubble,
          chance.between(0.03, 0.07),
          chance() < 0.5 ? lighter(colour, 0.45) : darker(colour, 0.25),
          0.55,
        )
      }).join('') +
      brush.line('-.4 -.18, -.06 -.26, .3 -.2', gloss, 0.055, 0.55)
    )
  }

/** 五花肉: skin, fat and lean in layers */
export const porkBelly =
  (glaze: string): Piece =>
  brush => {
    const fat = mix('#f3dcb8', glaze, 0.3)
    const stripe = (y: number, colour: string, width: number) =>
      brush.line(`-.4 ${y}, 0 ${y + brush.chance.around(0.03)}, .4 ${y}`, colour, width)
    return (
      brush.body(box(0.98, 0.92), glaze, 0.2, { corners: 0.12 }) +
      stripe(-0.23, fat, 0.16) +
      stripe(0.09, fat, 0.08) +
      brush.line('-.38 -.39, .34 -.39', gloss, 0.05, 0.6)
    )
  }

/** 肉片: thin, curled, with a rim of fat where it has one */
export const meatSlice =
  (colour: string, fat?: string): Piece =>
  brush => {
    const { chance } = brush
    const bend = chance.between(0.06, 0.16)
    return (
      brush.body(
        `-.68 -.1, -.36 ${-0.34 - bend}, .1 -.28, .52 -.36, .7 -.04, .5 .24, .06 ${0.2 + bend}, -.4 .3`,
        colour,
        0.07,
      ) +
      (fat ? brush.line(`-.6 -.1, -.34 ${-0.28 - bend}, .1 -.22, .5 -.28, .6 -.06`, fat, 0.14) : '') +
      brush.line('-.4 .06, 0 0, .44 .04', darker(colour, 0.2), 0.035, 0.55) +
      brush.line('-.3 .17, .02 .11, .32 .14', darker(colour, 0.2), 0.03, 0.45)
    )
  }

/** 腊肉: clear fat and dark red lean, lying flat */
export const curedSlice: Piece = brush =>
  brush.body('-.62 -.2, 0 -.27, .62 -.2, .64 .2, 0 .16, -.62 .22', '#9c3526', 0.07) +
  brush.line('-.52 -.13, 0 -.18, .52 -.13', '#f3cf9f', 0.15) +
  brush.line('-.5 .1, 0 .07, .5 .1', '#e2a277', 0.045, 0.8)

/** 腊肠, 火腿肠: cut at a slant */
export const sausage =
  (colour: string, speck: string): Piece =>
  brush => {
    const { chance } = brush
    return (
      brush.body(oval(1, 0.66), darker(colour, 0.25), 0.1) +
      brush.patch(oval(0.88, 0.55), colour) +
      Array.from({ length: 9 }, () =>
        brush.dot([chance.around(0.3), chance.around(0.17)], chance.between(0.025, 0.055), speck, 0.85),
      ).join('')
    )
  }

/** 排骨: the bone looks out at one end */
export const rib =
  (colour: string): Piece =>
  brush => {
    const bone = '#f1e2c6'
    return (
      brush.body('-.88 -.1, -.4 -.12, -.4 .12, -.88 .1, -.97 0', bone, 0.12) +
      brush.body(
        '-.56 -.22, -.2 -.38, .36 -.36, .66 -.16, .68 .16, .36 .36, -.2 .34, -.56 .2',
        colour,
        0.17,
      ) +
      brush.dot([-0.9, 0], 0.055, darker(bone, 0.35)) +
      brush.line('-.2 .1, .14 .04, .46 .1', darker(colour, 0.25), 0.04, 0.6) +
      brush.line('-.24 -.21, .06 -.26, .32 -.23', gloss, 0.07, 0.5)
    )
  }

/** 鸡翅中 */
export const wing =
  (colour: string): Piece =>
  brush =>
    brush.body(
      '-.84 -.12, -.52 -.3, 0 -.24, .5 -.36, .84 -.14, .86 .16, .5 .34, 0 .26, -.54 .26, -.84 .1',
      colour,
      0.18,
    ) +
    brush.patch('-.62 -.02, 0 -.06, .64 .02, .5 .2, -.5 .14', darker(colour, 0.28), 0.45) +
    brush.line('-.54 -.17, -.06 -.15, .48 -.23', gloss, 0.08, 0.6)

/** 鸡腿, with its bone */
export const drumstick =
  (colour: string): Piece =>
  brush =>
    brush.body('-1.04 -.07, -.5 -.08, -.5 .08, -1.04 .07', '#f3e6cc', 0.08) +
    brush.dot([-1.06, -0.07], 0.1, '#f6ebd4') +
    brush.dot([-1.06, 0.07], 0.1, '#eadcbc') +
    brush.body(
      '-.62 -.12, -.2 -.32, .36 -.5, .8 -.3, .92 .04, .76 .36, .3 .46, -.2 .28, -.62 .12',
      colour,
      0.2,
    ) +
    brush.line('-.1 -.19, .28 -.34, .58 -.29', gloss, 0.08, 0.55)

/** 白切鸡, 盐焗鸡, 鸭: chopped through the bone, skin above */
export const choppedBird =
  (skin: string, meat = mix('#f6e8d0', skin, 0.3)): Piece =>
  brush =>
    brush.body('-.62 -.26, .62 -.26, .66 .24, .2 .31, -.2 .28, -.64 .24', meat, 0.15, {
      corners: 0.14,
      side: mix(meat, '#b98a5c', 0.6),
    }) +
    brush.patch('-.66 -.26, 0 -.33, .66 -.26, .64 -.02, 0 -.07, -.64 -.02', skin) +
    brush.line('-.44 -.2, 0 -.24, .38 -.2', gloss, 0.05, 0.65)

/** 丸子 */
export const meatball =
  (colour: string): Piece =>
  brush => {
    const { chance } = brush
    return (
      brush.body(oval(0.95, 0.92, { corners: 12, uneven: 0.05, chance }), colour, 0.12) +
      Array.from({ length: 8 }, () =>
        brush.dot(
          [chance.around(0.3), chance.around(0.3)],
          chance.between(0.03, 0.07),
          darker(colour, 0.22),
          0.4,
        ),
      ).join('') +
      brush.shine(0.15)
    )
  }

/** 猪肝 */
export const liver: Piece = brush =>
  brush.body('-.62 0, -.3 -.32, .3 -.34, .66 -.04, .3 .26, -.3 .28', '#77463a', 0.08) +
  read('-.2 -.08, .14 .04, .28 -.14')
    .map(at => brush.dot(at, 0.045, '#4f2a24', 0.7))
    .join('')

/** 腰花, 鱿鱼: scored, so that it curls like an ear of wheat */
export const scored =
  (colour: string): Piece =>
  brush => {
    const lines = [-0.36, -0.18, 0, 0.18, 0.36]
    return (
      brush.body('-.6 -.26, 0 -.34, .6 -.26, .66 0, .6 .26, 0 .34, -.6 .26, -.66 0', colour, 0.16) +
      lines.map(x => brush.line(`${x - 0.1} -.27, ${x + 0.1} .27`, darker(colour, 0.25), 0.04)).join('') +
      lines.map(x => brush.line(`${x + 0.1} -.27, ${x - 0.1} .27`, darker(colour, 0.2), 0.03)).join('') +
      [-0.27, -0.09, 0.09, 0.27].map(x => brush.dot([x, -0.04], 0.055, lighter(colour, 0.5), 0.8)).join('')
    )
  }

/** 猪蹄: a thick round of skin around bone */
export const trotter =
  (colour: string): Piece =>
  brush => {
    const { chance } = brush
    return (
      brush.body(oval(1.12, 0.96, { corners: 9, uneven: 0.08, chance }), colour, 0.2) +
      brush.patch(oval(0.74, 0.6, { corners: 9, uneven: 0.08, chance }), lighter(colour, 0.3)) +
      brush.patch(oval(0.36, 0.32), '#f2e3c8') +
      brush.dot([0, 0], 0.07, '#a9754f') +
      brush.line('-.34 -.3, -.06 -.39, .2 -.35', gloss, 0.07, 0.6)
    )
  }

/** 鸭血 and other sets that are cut into clean blocks are cubes; 牛尾 is a round with its star of bone. */
export const oxtail: Piece = brush =>
  brush.body(oval(1.1, 1), '#84452f', 0.22) +
  ringOf(brush, 5, 0.3, part => part.patch(oval(0.3, 0.26), '#a86a4c')) +
  brush.dot([0, 0], 0.19, '#f0dfc4') +
  brush.dot([0, 0], 0.07, '#b08a68')
