/*
 * Draws pieces of food that are filled, wrapped or coated, each as a Piece that gets a brush and
 * returns SVG. In those put together here the body comes first and grains or filling follow, so
 * that they lie on top.
 */
import { oval } from '../brush'
import { disc, type Piece } from './cuts'
import { grain } from './garnish'
import { hoop, lotusHoles } from './vegetables'
import { lotusLeaf, strewn, stuffedPepper } from './whole'

// One thing filled with, wrapped in or rolled through another.

/** 粢饭团: a stick of fried dough in rice */
export const riceRoll: Piece = brush =>
  brush.body('-.9 -.3, 0 -.36, .9 -.3, 1 0, .9 .3, 0 .36, -.9 .3, -1 0', '#fbf5e6', { height: 0.16 }) +
  [-0.6, -0.1, 0.4].map(x => strewn(grain('#ffffff'), 18, 0.26, 0.07)(brush.part([x, 0]))).join('') +
  brush.part([0.86, 0]).body('-.1 -.2, .1 -.16, .14 0, .1 .16, -.1 .2', '#c9862e', { height: 0.04 })

/** 珍珠丸子 */
export const riceBall: Piece = brush =>
  brush.body(oval(1), '#f7efdc', { height: 0.12 }) + strewn(grain('#fffaf0'), 26, 0.42, 0.16)(brush)

/** 桂花糯米藕 */
export const riceLotus = disc('#9c5a34', '#d99a66', lotusHoles('#fbf0d8'))

/** 荷叶糯米鸡, opened */
export const leafOfRice: Piece = brush => lotusLeaf(brush) + strewn(grain('#f3dcae'), 130, 0.3, 0.045)(brush)

/**
 * The filling is a dot painted over the hoop; the smaller, paler one is moved up and to the left,
 * like light falling on it.
 */
export const bitterMelon: Piece = brush =>
  hoop('#74a83f', '#b5764c')(brush) +
  brush.dot([0, 0], 0.34, '#b5764c') +
  brush.dot([-0.06, -0.06], 0.22, '#c98d62', 0.7)

export const pepperHalf = stuffedPepper
