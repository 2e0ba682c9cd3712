/*
 * Draws a dip in its small dish, with spices strewn over it and two things beside it: a food to
 * dip and what the sauce is named after. The sauce's colour and texture and its namesake are read
 * from the dish's name alone, the spices and the dipped food from its whole text, ingredients and
 * tags included. The pieces in the tables are made once on loading and shared by all dips; what
 * differs from one drawing to the next comes in with the brush.
 */
import { BITE, heap } from './arrange'
import { disc, type Piece } from './foods/cuts'
import * as dipped from './foods/dipped'
import { bun, dumpling } from './foods/dough'
import { tofu } from './foods/eggsAndTofu'
import { citrusHalf } from './foods/fruit'
import { chilliRing, driedChilli, garlicClove, grain, herb, scallionRing, sliver } from './foods/garnish'
import { drumstick, meatSlice } from './foods/meat'
import { peanut } from './foods/mushroomsAndNuts'
import { pile, tomato } from './foods/raw'
import { crab, fillet, prawn, scallop } from './foods/seafood'
import { gingerRoot, milkJug } from './foods/tea'
import { cabbage, seeds, stemLeaf } from './foods/vegetables'
import { strewn } from './foods/whole'
import { slicedBird } from './foods/wholeBird'
import { accompanied, type Choice, choose, drawAt, pickApart, type Serve } from './serving'
import * as surfaces from './surfaces'
import * as vessels from './vessels'

/** Their colours. */
const SAUCES: Choice<string> = [
  [/芝麻酱|麻酱|焙煎芝麻/, '#c79a62'],
  [/花生酱/, '#cf9548'],
  [/酸奶/, '#fdf6e8'],
  [/番茄|甜辣/, '#d1401f'],
  [/腐乳/, '#cc6e50'],
  [/干碟/, '#b0623a'],
  [/糖碟/, '#dcb27c'],
  [/沙茶|烧烤酱|包肉酱/, '#8f3f1c'],
  [/豆豉/, '#a3461f'],
  [/红油|麻辣|辣椒/, '#c63a1a'],
  [/姜葱蓉/, '#d9c468'],
  [/葱油/, '#95602c'],
  [/香油/, '#e2b652'],
  [/鱼露|海鲜/, '#dca04a'],
  [/油醋/, '#b58a3a'],
  [/豉油|酱油|蚝油/, '#5a2c17'],
  [/醋/, '#4a2015'],
]

/** Of those that a spoon leaves its trace in. */
const THICK = /芝麻酱|麻酱|焙煎芝麻|花生酱|酸奶|番茄|甜辣|腐乳|沙茶|烧烤酱|包肉酱/

/** Of those that are no liquid. */
const GRAINY = /干碟|糖碟|姜葱蓉/

/** What a sauce is for lies beside it. */
const DIPPED: Choice<Piece> = [
  [/蟹/, crab()],
  [/虾/, prawn()],
  [/饺/, dumpling()],
  [/小笼包/, bun],
  [/糍粑/, dipped.pestledRice],
  [/鸡/, brush => slicedBird('#f2d480')(brush.part([0, 0], -0.5, 1.6))],
  [/芥末酱油|刺身/, fillet('#ee8552', '#fbd2b2')],
  [/海鲜/, scallop],
  [/包肉/, dipped.meatInLeaf],
  [/干碟/, dipped.skewers],
  [/烧烤|烤/, drumstick('#b5602c')],
  [/卤/, dipped.fanned(meatSlice('#9a5634', '#d9a57a'))],
  [/火锅|涮/, dipped.shavedMeat],
  [/拌面/, dipped.noodleBundle],
  [/酸奶沙拉/, dipped.cucumberSticks],
  [/沙拉/, cabbage('#86bf4c', '#d9ebae')],
  [/凉拌/, disc('#3f7a35', '#d9e8b0', seeds('#f4f3d2'))],
  [/炸物/, dipped.fries],
]

/** What a sauce is named after. */
const NAMED_AFTER: Choice<Piece> = [
  [/芝麻|麻酱/, pile('#f3e2b8')],
  [/花生/, strewn(peanut(), 5, 0.5, 0.8)],
  [/番茄/, tomato],
  [/青柠|柠檬/, citrusHalf('#7fae34', '#cfe08a')],
  [/芥末/, pile('#9dbb4e')],
  [/酸奶/, milkJug],
  [/腐乳/, tofu('#c9573c')],
  [/豆豉/, strewn(peanut('#3a2a24'), 6, 0.5, 0.6)],
  [/红油|辣/, strewn(driedChilli, 4, 0.5, 0.8)],
  [/姜/, gingerRoot],
  [/葱/, strewn(scallionRing, 6, 0.5, 0.5)],
  [/油醋/, dipped.olives],
]

/**
 * The number is the size in bites. Each row that fits is kept and the first two are used, so the
 * order is one of priority. 黑芝麻 also fits the 芝麻 row and can take both places; sesame paste and
 * oil are kept out of it by the lookahead.
 */
const SPICES: [words: RegExp, piece: Piece, size: number][] = [
  [/小葱|葱花|香葱/, scallionRing, 0.25],
  [/小米辣|鲜辣椒|剁椒/, chilliRing(), 0.25],
  [/生姜|沙姜/, sliver('#f0d583'), 0.3],
  [/香菜|薄荷/, herb(), 0.36],
  [/干辣椒|辣椒粉|辣椒碎/, driedChilli, 0.3],
  [/大蒜|蒜/, grain('#f6e6bd'), 0.16],
  [/豆豉/, grain('#33241f'), 0.17],
  [/黑芝麻/, grain('#33241f'), 0.12],
  [/芝麻(?!酱|油)|花生碎/, grain('#fbf0d4'), 0.12],
]

/** 蘸料 */
export const dip: Serve = dish => {
  const { chance, name, text } = dish
  const colour = choose(SAUCES, name, '#8a4a24')
  const { drawing, brim } = vessels.sauceDish(pickApart(dish, colour))
  const spices = SPICES.filter(([words]) => words.test(text)).slice(0, 2)
  // Grainy is asked before thick, so a name that fits both becomes a heap of grains, which ends 14
  // short of the brim. What fits neither is a thin liquid.
  const sauce = GRAINY.test(name)
    ? surfaces.rice(chance, brim - 14, colour)
    : (THICK.test(name) ? surfaces.puree : surfaces.broth)(chance, brim, colour)
  // The smaller a spice, the more of it: a size of 0.25 gives 18 pieces, one of 0.12 gives 37. So
  // each spice covers a visible part of the sauce.
  const strewnOver = spices.map(([, piece, size]) =>
    drawAt(dish, piece, heap(chance, Math.round(4.4 / size), [brim * 0.66, brim * 0.66], BITE * size)),
  )
  // Both places are filled even when no word fits, with a leaf and a clove of garlic.
  return accompanied(dish, drawing + sauce + strewnOver.join(''), [
    choose(DIPPED, text, stemLeaf('#5f9a42')),
    choose(NAMED_AFTER, name, garlicClove),
  ])
}
