/*
 * Builds each dish as a stack of marks: a base such as a ball, a slice of toast or a leaf, then
 * the filling, then small scattered bits. A piece takes a brush and returns a string, and the
 * strings are joined in painting order, so moving a term changes what covers what. `strewn` and
 * `toast` first return a piece, which must itself be called with the brush. `riceLotus` is put
 * together while the module loads, so the helpers it calls must be ready by then.
 */
import { oval, type Point } from '../brush'
import { darker, round } from '../light'
import { disc, type Piece, shred } from './cuts'
import { toast } from './dough'
import { friedEgg } from './eggsAndTofu'
import { bananaSlice } from './fruit'
import { grain } from './garnish'
import { hoop, lotusHoles, segments } from './vegetables'
import { strewn } from './whole'

// One thing filled with, wrapped in or rolled through another.

/** 粢饭团: a stick of fried dough in rice */
export const riceRoll: Piece = brush =>
  brush.body('-.9 -.3, 0 -.36, .9 -.3, 1 0, .9 .3, 0 .36, -.9 .3, -1 0', '#fbf5e6', 0.16) +
  [-0.6, -0.1, 0.4].map(x => strewn(grain('#ffffff'), 18, 0.26, 0.07)(brush.part([x, 0]))).join('') +
  brush.part([0.86, 0]).body('-.1 -.2, .1 -.16, .14 0, .1 .16, -.1 .2', '#c9862e', 0.04)

/** 珍珠丸子 */
export const riceBall: Piece = brush =>
  brush.body(oval(1), '#f7efdc', 0.12) + strewn(grain('#fffaf0'), 26, 0.42, 0.16)(brush)

/** 海苔饭团: rolled through crumbled seaweed */
export const noriBall: Piece = brush =>
  brush.body(oval(1), '#f6efdd', 0.12, { top: round('#f8f1e0') }) +
  strewn(
    flake =>
      flake.body(
        '-.5 -.2, 0 -.34, .5 -.1, .4 .3, -.1 .24, -.5 .3',
        flake.chance.pick(['#2b3a2a', '#3b4d33', '#22301f']),
        0.08,
        {
          corners: 0.05,
        },
      ),
    64,
    0.445,
    0.15,
  )(brush) +
  strewn(grain('#fbf0d4'), 7, 0.36, 0.07)(brush)

/** The same, broken open: 肉松 in its middle */
export const riceBallHalf: Piece = brush =>
  brush.body(oval(1.02), '#2f3d2c', 0.12) +
  brush.patch(oval(0.92), '#faf4e6') +
  strewn(grain('#fffdf6'), 34, 0.4, 0.12)(brush) +
  brush.patch(oval(0.44, 0.4, { uneven: 0.14, chance: brush.chance }), '#b8793a') +
  strewn(shred('#d39a52', 0.2), 14, 0.17, 0.1)(brush)

/** 桂花糯米藕 */
export const riceLotus = disc('#9c5a34', '#d99a66', lotusHoles('#fbf0d8'))

/**
 * The 13 veins start at the centre and step 0.483 radians apart. 13 × 0.483 is 6.279, almost a
 * full turn of 6.283, so the last gap matches the others; another number of veins needs another
 * step. Vein 3 stands at 1.449 radians and ends near 0.055, 0.427, short of the leaf's edge.
 */
const lotusLeaf: Piece = brush => {
  const green = '#7c8f4a'
  return (
    brush.body(oval(1, 0.96, { corners: 17, uneven: 0.05, chance: brush.chance }), green, 0.02) +
    Array.from({ length: 13 }, (_, at) =>
      brush.line(
        `0 0, ${Math.cos(at * 0.483) * 0.45} ${Math.sin(at * 0.483) * 0.43}`,
        darker(green, 0.3),
        0.008,
        0.6,
      ),
    ).join('')
  )
}

/** 牛油果煎蛋吐司 */
export const avocadoToast: Piece = brush =>
  toast('#d9b078', '#8f5a2c', '#a9bf58')(brush) +
  friedEgg(brush.part([0, 0.02], 0.4, 0.52)) +
  strewn(grain('#33241f'), 12, 0.4, 0.03)(brush)

/** 花生酱香蕉吐司 */
export const bananaToast: Piece = brush =>
  toast('#f2d79e', '#b9762f', '#c98f4c')(brush) +
  [-0.26, 0.02, 0.3]
    .flatMap(y => [-0.25, 0.01, 0.27].map(x => bananaSlice(brush.part([x, y], brush.chance() * 6, 0.3))))
    .join('') +
  strewn(grain('#33241f'), 16, 0.42, 0.035)(brush)

/** 番茄芝士吐司: baked until the cheese has run over the tomatoes */
export const cheeseToast: Piece = brush => {
  const { chance } = brush
  // One slice of tomato for each quarter of the toast. Neighbours are 0.43 or 0.44 apart and each
  // is drawn at a scale of 0.43, so change the spacing and the scale together.
  const places: Point[] = [
    [-0.21, -0.22],
    [0.23, -0.2],
    [-0.2, 0.22],
    [0.23, 0.23],
  ]
  // A function rather than a string, so that each of the 15 calls draws its own place. With x at
  // 0.1 a thread runs from -0.04 to 0.24, and its two ends get separate heights, which lets it sag
  // or tilt.
  const thread = () => {
    const [x, y] = [chance.around(0.3), chance.around(0.34)]
    return brush.line(
      `${x - 0.14} ${y + chance.around(0.1)}, ${x} ${y}, ${x + 0.14} ${y + chance.around(0.1)}`,
      '#fde39a',
      0.055,
      0.85,
    )
  }
  // Cheese goes on after the tomatoes, or the slices would hide it; the browned spots come last
  // because they lie on the cheese.
  return (
    toast('#f2d79e', '#b9762f', '#f8d066')(brush) +
    places
      .map(at => disc('#cf3422', '#ee6c4e', segments('#f2a068', 6))(brush.part(at, chance() * 6, 0.43)))
      .join('') +
    Array.from({ length: 15 }, thread).join('') +
    strewn(spot => spot.patch(oval(1.3, 0.8), '#b5651c', 0.6), 11, 0.42, 0.055)(brush)
  )
}

/** 荷叶糯米鸡, opened */
export const leafOfRice: Piece = brush =>
  lotusLeaf(brush) +
  brush.body(oval(0.66, 0.6, { corners: 12, uneven: 0.06, chance: brush.chance }), '#d9b47c', 0.03) +
  strewn(grain('#f3dcae'), 260, 0.33, 0.04)(brush)

/**
 * The hoop paints its own dark middle, so the filling has to follow it. The hoop's inner colour is
 * the filling's too, which leaves no seam between them.
 */
export const bitterMelon: Piece = brush =>
  hoop('#74a83f', '#b5764c')(brush) +
  brush.dot([0, 0], 0.34, '#b5764c') +
  brush.dot([-0.06, -0.06], 0.22, '#c98d62', 0.7)

/** 马兰头拌香干: chopped fine, pressed into a bowl and turned out */
export const pressedGreens: Piece = brush => {
  // Ends by calling the piece with this brush, so it gives a string ready to be joined. Shape and
  // colour are drawn from each bit's own chance.
  const bits = (colours: string[], count: number) =>
    strewn(
      bit =>
        bit.body(
          oval(1.2, 0.8, { corners: 6, uneven: 0.2, chance: bit.chance }),
          bit.chance.pick(colours),
          0.12,
        ),
      count,
      0.47,
      0.06,
    )(brush)
  // The solid base shows green through the gaps. The 46 tan bits, one in six of the 276, come
  // after the green ones so that they are not buried.
  return (
    brush.body(oval(1), '#3f7434', 0.13) +
    bits(['#3f7d36', '#4f9440', '#68a84e'], 230) +
    bits(['#c99a5c', '#dbb27a'], 46)
  )
}

/** 酿青椒: half a pepper with its filling */
export const pepperHalf: Piece = brush =>
  brush.body('-.84 -.04, -.5 -.32, .1 -.34, .66 -.2, .92 .02, .62 .22, .1 .34, -.5 .3', '#5a9a34', 0.14) +
  brush.body('-.62 -.02, -.4 -.2, .1 -.22, .56 -.12, .7 .02, .5 .13, .06 .21, -.4 .19', '#b5764c', 0.05) +
  strewn(part => part.dot([0, 0], 0.5, '#7f4426', 0.5), 9, 0.34, 0.08)(brush)
