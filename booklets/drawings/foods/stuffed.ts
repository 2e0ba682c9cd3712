import { oval } from '../brush'
import { darker } from '../light'
import { disc, type Piece } from './cuts'
import { grain } from './garnish'
import { hoop, lotusHoles } from './vegetables'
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

/** 桂花糯米藕 */
export const riceLotus = disc('#9c5a34', '#d99a66', lotusHoles('#fbf0d8'))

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

/** 荷叶糯米鸡, opened */
export const leafOfRice: Piece = brush => lotusLeaf(brush) + strewn(grain('#f3dcae'), 130, 0.3, 0.045)(brush)

export const bitterMelon: Piece = brush =>
  hoop('#74a83f', '#b5764c')(brush) +
  brush.dot([0, 0], 0.34, '#b5764c') +
  brush.dot([-0.06, -0.06], 0.22, '#c98d62', 0.7)

/** 酿青椒: half a pepper with its filling */
export const pepperHalf: Piece = brush =>
  brush.body('-.84 -.04, -.5 -.32, .1 -.34, .66 -.2, .92 .02, .62 .22, .1 .34, -.5 .3', '#5a9a34', 0.14) +
  brush.body('-.62 -.02, -.4 -.2, .1 -.22, .56 -.12, .7 .02, .5 .13, .06 .21, -.4 .19', '#b5764c', 0.05) +
  strewn(part => part.dot([0, 0], 0.5, '#7f4426', 0.5), 9, 0.34, 0.08)(brush)
