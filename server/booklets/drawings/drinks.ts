/*
 * Draws drinks and dipping sauces, each with things lying beside the vessel. Both go the same way:
 * patterns tested on the dish's name or text choose colours and pieces from the tables, a vessel
 * gives its drawing and its brim, and the contents are scaled by that brim. The parts are joined
 * from the bottom up, since SVG paints later shapes over earlier ones, and accompanied gets the
 * result together with the pieces for the side.
 */
import { BITE, heap } from './arrange'
import { holdBrush, oval } from './brush'
import { cube, disc, type Piece, shred } from './foods/cuts'
import { dumpling, strip } from './foods/dough'
import { tofu } from './foods/eggsAndTofu'
import { citrusHalf } from './foods/fruit'
import {
  blossom,
  chilliRing,
  driedChilli,
  garlicClove,
  grain,
  herb,
  scallionRing,
  sliver,
} from './foods/garnish'
import { choppedBird, meatSlice, rib } from './foods/meat'
import { peanut } from './foods/mushroomsAndNuts'
import { pile, tomato } from './foods/raw'
import { crab, fillet, prawn, scallop } from './foods/seafood'
import * as tea from './foods/tea'
import { cabbage, seeds, stemLeaf } from './foods/vegetables'
import { strewn } from './foods/whole'
import { lighter, mix } from './light'
import { accompanied, drawAt, garnished, mainColour, mixed, pickApart, rawOf, type Serve } from './serving'
import * as surfaces from './surfaces'
import * as vessels from './vessels'

/**
 * The first row that fits the name wins, so the order matters: 玫瑰红茶 gets the colour of 红茶, which
 * stands above 玫瑰. 牛奶 counts only at the end of a name.
 */
const LIQUIDS: [words: RegExp, colour: string][] = [
  [/红糖姜|陈皮普洱/, '#74331a'],
  [/红茶/, '#bd5222'],
  [/乌龙/, '#d6913a'],
  [/玫瑰/, '#c0604a'],
  [/菊花|柠檬水/, '#efd983'],
  [/绿茶/, '#d8d07a'],
  [/奶茶/, '#c98f5c'],
  [/拿铁|燕麦奶/, '#bf8a5a'],
  [/摩卡|可可/, '#7d4b32'],
  [/咖啡|美式|冷萃/, '#3f2417'],
  [/抹茶/, '#a8bf68'],
  [/豆浆|杏仁茶|牛奶$|椰/, '#faf1dc'],
  [/花生奶/, '#e3c9a2'],
  [/芝麻/, '#66605c'],
  [/酸梅/, '#6a2620'],
  [/冬瓜茶|肉桂/, '#b06c30'],
  [/气泡/, '#dfe6b0'],
]

/**
 * The opacity is on the group, so the cube fades as a whole and its sides don't show through each
 * other.
 */
const iceCube: Piece = brush => `<g opacity=".72">${cube('#fbfdfb', '#d5e2e2')(brush)}</g>`

/** What gives it its taste, where that is no food that is seen in it; the second word tells whether it floats. */
const TASTES: [words: RegExp, piece: Piece, floats?: boolean][] = [
  [/珍珠|粉圆/, tea.pearls, true],
  [/茉莉/, tea.manyPetals('#fdfaf0', '#f0d98a'), true],
  [/菊花/, tea.manyPetals('#f6d55c', '#d99a24'), true],
  [/玫瑰/, tea.manyPetals('#c9485c', '#8f2438'), true],
  [/桂花/, blossom('#f3b42e')],
  [/陈皮/, tea.peel],
  [/肉桂|桂皮/, tea.cinnamon],
  [/椰/, tea.coconutHalf],
  [/咖啡(?!因)/, tea.coffeeBeans],
  [/生姜|姜/, tea.gingerRoot],
  [/抹茶/, tea.teaLeaves('#7f9a45')],
  [/绿茶|龙井/, tea.teaLeaves('#6d8040')],
  [/红茶|普洱|乌龙/, tea.teaLeaves('#4f2f1f')],
  [/可可|巧克力/, tea.sugarLumps('#5a321f')],
  [/红糖|黑糖/, tea.sugarLumps('#8a4a24')],
  [/杏仁/, peanut('#c98d54')],
  [/焦糖|冰糖|白砂糖|方糖/, tea.sugarLumps('#f6efdf')],
  [/牛奶|豆浆/, tea.milkJug],
]

const foam: Piece = brush =>
  brush.body(oval(1.5, 1.36, { corners: 11, uneven: 0.1, chance: brush.chance }), '#fdf6ea', { height: 0.05 })

/** A leaf drawn into the milk. */
const latteArt: Piece = brush =>
  [1.5, 1.16, 0.84, 0.54]
    .map((width, at) => {
      // Each stroke sits 0.3 lower than the one before and dips in the middle, its ends 0.35 above
      // its lowest point. The last, 0.54 wide, goes from -0.27 0.55 through 0 0.9 to 0.27 0.55.
      const y = at * 0.3
      return brush.line(`${-width / 2} ${y - 0.35}, 0 ${y}, ${width / 2} ${y - 0.35}`, '#fdf3e0', 0.15)
    })
    .join('') + brush.line('0 -.5, 0 1', '#fdf3e0', 0.07)

/** In a cup when it is hot, in a glass when it isn't; beside it what it is made of. */
export const drink: Serve = dish => {
  const { chance, name, text } = dish
  const own = mainColour(dish)
  const fruity = /草莓|芋泥|蓝莓|芒果|菠萝/.test(name)
  // A fruity name goes before the table: 草莓拿铁 takes the dish's main colour, mixed with cream, and
  // not the colour of 拿铁. Another name that fits no row keeps the main colour unchanged.
  const colour = fruity ? mix(own, '#fdf6ea', 0.3) : (LIQUIDS.find(([words]) => words.test(name))?.[1] ?? own)
  const cold = /冰饮|冷饮/.test(text)
  const { drawing, brim } = cold ? vessels.glass() : vessels.cup(pickApart(dish, colour))
  const middle = holdBrush({ x: 0, y: 0, turn: 0, size: brim * 0.6 }, chance)
  const thick = /糊|昔|酸奶|泥/.test(name)
  const tastes = TASTES.filter(([words]) => words.test(text)).slice(0, 2)
  // Tastes marked as floating are drawn in the drink and, like the others, once more beside it.
  const floating = tastes.flatMap(([, piece, floats]) => (floats ? piece : []))
  // Into these drinks mixed puts no foods; ice, floating tastes and garnish are still added.
  const plain = /咖啡|拿铁|摩卡|冷萃|奶茶|豆浆|糊/.test(name)
  const filled =
    drawing +
    (thick
      ? surfaces.puree(chance, brim, colour)
      : surfaces.broth(chance, brim, colour, lighter(colour, 0.35))) +
    (/冰块/.test(text)
      ? drawAt(dish, iceCube, heap(chance, 4, [brim * 0.56, brim * 0.56], BITE * 0.95))
      : '') +
    (/拿铁/.test(name) ? latteArt(middle) : '') +
    (/泡沫|可可/.test(name) ? foam(middle) : '') +
    floating
      .map(piece => drawAt(dish, piece, heap(chance, 5, [brim * 0.56, brim * 0.56], BITE * 0.62)))
      .join('') +
    (plain ? '' : mixed(dish, [brim * 0.46, brim * 0.46], { fill: 0.36, size: 0.74 })) +
    garnished(dish, [brim * 0.7, brim * 0.7], 0.4)
  return accompanied(dish, filled, [...rawOf(dish).slice(0, 2), ...tastes.map(([, piece]) => piece)])
}

/**
 * The first row that fits the name wins. The flag gives the sauce the surface of a puree; without
 * it the sauce is drawn like a broth.
 */
const SAUCES: [words: RegExp, colour: string, thick?: boolean][] = [
  [/芝麻酱|麻酱|焙煎芝麻/, '#c79a62', true],
  [/花生酱/, '#cf9548', true],
  [/酸奶/, '#fdf6e8', true],
  [/番茄|甜辣/, '#d1401f', true],
  [/腐乳/, '#cc6e50', true],
  [/沙茶|烧烤酱|包肉酱/, '#8f3f1c', true],
  [/红油|麻辣|辣椒/, '#c63a1a'],
  [/姜葱蓉|葱油/, '#d9c468'],
  [/香油/, '#e2b652'],
  [/鱼露|海鲜/, '#dca04a'],
  [/油醋/, '#b58a3a'],
  [/豉油|酱油|蚝油/, '#5a2c17'],
  [/醋/, '#4a2015'],
]

/** A few noodles. */
const bundle: Piece = brush =>
  [-0.3, -0.18, -0.06, 0.06, 0.18, 0.3].map(y => shred('#f3d58c', 0.12)(brush.part([0, y]))).join('')

/** What a sauce is for lies beside it. */
const DIPPED: [words: RegExp, piece: Piece][] = [
  [/蟹/, crab()],
  [/虾/, prawn()],
  [/饺/, dumpling()],
  [/鸡/, choppedBird('#efc75c')],
  [/芥末|刺身/, fillet('#ee8552', '#fbd2b2')],
  [/海鲜/, scallop],
  [/烧烤|烤/, rib('#9c4a28')],
  [/火锅|涮|肉/, meatSlice('#c9604c', '#fbe3d2')],
  [/拌面|面条/, bundle],
  [/沙拉|油醋/, cabbage('#86bf4c', '#d9ebae')],
  [/凉拌|拌菜|黄瓜/, disc('#3f7a35', '#d9e8b0', seeds('#f4f3d2'))],
  [/炸|薯条|小食/, strip('#e9b04c')],
  [/./, stemLeaf('#5f9a42')],
]

/** What a sauce is named after. */
const NAMED_AFTER: [words: RegExp, piece: Piece][] = [
  [/芝麻|麻酱/, pile('#f3e2b8')],
  [/花生/, strewn(peanut(), 5, 0.5, 0.8)],
  [/番茄/, tomato],
  [/青柠|柠檬/, citrusHalf('#7fae34', '#cfe08a')],
  [/芥末/, pile('#9dbb4e')],
  [/酸奶/, tea.milkJug],
  [/腐乳/, tofu('#c9573c')],
  [/红油|辣/, strewn(driedChilli, 4, 0.5, 0.8)],
  [/姜/, tea.gingerRoot],
  [/葱/, strewn(scallionRing, 6, 0.5, 0.5)],
  [/豆豉/, strewn(peanut('#3a2a24'), 6, 0.5, 0.6)],
  [/./, garlicClove],
]

/**
 * The number is the piece's size as a share of BITE and also sets how many are strewn, 4.4 divided
 * by it and rounded: 18 at 0.25, but 37 at 0.12.
 */
const SPICES: [words: RegExp, piece: Piece, size: number][] = [
  [/小葱|葱花|香葱/, scallionRing, 0.25],
  [/小米辣|鲜辣椒|剁椒/, chilliRing(), 0.25],
  [/生姜|沙姜/, sliver('#f0d583'), 0.3],
  [/香菜|薄荷/, herb(), 0.36],
  [/干辣椒|辣椒粉|辣椒碎/, driedChilli, 0.3],
  [/大蒜|蒜/, grain('#f6e6bd'), 0.16],
  [/芝麻(?!酱|油)|花生碎/, grain('#fbf0d4'), 0.12],
]

/**
 * The cast hides that nothing may fit, so a table used here has to end in a row like /./, and the
 * text must not be empty.
 */
const find = <Found>(table: [RegExp, Found][], text: string) =>
  table.find(([words]) => words.test(text))?.[1] as Found

/** 蘸料 */
export const dip: Serve = dish => {
  const { chance, name, text } = dish
  // The fall-back has the shape of a row; the name only fills the place of the pattern, which is
  // skipped.
  const [, colour, thick] = SAUCES.find(([words]) => words.test(name)) ?? [name, '#8a4a24', false]
  const { drawing, brim } = vessels.sauceDish(pickApart(dish, colour))
  const spices = SPICES.filter(([words]) => words.test(text)).slice(0, 2)
  // 干碟 gets the surface of rice in a colour of its own; the colour found above then only goes into
  // pickApart.
  const sauce = /干碟/.test(name)
    ? surfaces.rice(chance, brim - 14, '#b0623a')
    : (thick ? surfaces.puree : surfaces.broth)(chance, brim, colour)
  const strewnOver = spices.map(([, piece, size]) =>
    drawAt(dish, piece, heap(chance, Math.round(4.4 / size), [brim * 0.66, brim * 0.66], BITE * size)),
  )
  return accompanied(dish, drawing + sauce + strewnOver.join(''), [
    find(DIPPED, text),
    find(NAMED_AFTER, name),
  ])
}
