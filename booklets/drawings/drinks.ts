/*
 * Draws a drink from above in a cup or glass, and beside it the foods and flavourings it is made
 * of. The name settles the liquid and the patterns on it, while the whole text settles whether it
 * is cold, has ice and what it tastes of. Ice, patterns, floating things and pieces are joined in
 * that order, so each covers the one before.
 */
import { BITE, heap } from './arrange'
import { holdBrush, oval, type Point } from './brush'
import { cube, type Piece } from './foods/cuts'
import { blossom } from './foods/garnish'
import { peanut } from './foods/mushroomsAndNuts'
import * as tea from './foods/tea'
import { lighter, mix } from './light'
import {
  accompanied,
  type Choice,
  choose,
  drawAt,
  garnished,
  mainColour,
  mixed,
  pickApart,
  rawOf,
  type Serve,
} from './serving'
import * as surfaces from './surfaces'
import * as vessels from './vessels'

/**
 * Longer names stand before the shorter ones they contain, such as 焦糖奶茶 before 奶茶 and 泡沫咖啡 before
 * 咖啡. 牛奶 counts only at the end of a name.
 */
const LIQUIDS: Choice<string> = [
  [/红糖姜|陈皮普洱/, '#74331a'],
  [/甜菜根/, '#b3304f'],
  [/红茶/, '#bd5222'],
  [/乌龙/, '#d6913a'],
  [/玫瑰/, '#c0604a'],
  [/菊花|柠檬水/, '#efd983'],
  [/绿茶/, '#d8d07a'],
  [/港式/, '#b8713c'],
  [/焦糖奶茶/, '#d9ab78'],
  [/奶茶/, '#c98f5c'],
  [/拿铁|燕麦奶咖啡/, '#bf8a5a'],
  [/摩卡/, '#93603f'],
  [/可可/, '#6b3d28'],
  [/胡萝卜/, '#f0a650'],
  [/泡沫咖啡/, '#faf1dc'],
  [/咖啡|美式|冷萃/, '#3f2417'],
  [/抹茶/, '#a8bf68'],
  [/豆浆|杏仁茶|牛奶$|燕麦奶|椰/, '#faf1dc'],
  [/花生奶/, '#e3c9a2'],
  [/芝麻/, '#66605c'],
  [/酸梅/, '#6a2620'],
  [/冬瓜茶|肉桂/, '#b06c30'],
  [/气泡/, '#dfe6b0'],
]

/**
 * The opacity lies on the group, so the cube fades as a whole and its sides don't show through its
 * top.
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
  [/焦糖奶/, tea.caramel],
  [/红茶|普洱|乌龙/, tea.teaLeaves('#4f2f1f')],
  [/淡奶(?!油)/, tea.milkJug],
  [/可可|巧克力/, tea.sugarLumps('#5a321f')],
  [/红糖|黑糖/, tea.sugarLumps('#8a4a24')],
  [/杏仁/, peanut('#c98d54')],
  [/冰糖|白砂糖|方糖/, tea.sugarLumps('#f6efdf')],
  [/牛奶|豆浆/, tea.milkJug],
]

/** Coffee and sugar, beaten until they stand: it floats on the milk. */
const coffeeFoam: Piece = brush => {
  // The spiral makes nearly two turns, 14 steps of 0.82 radians, and ends at a reach of 1.19,
  // inside the foam's half width of about 1.4.
  const swirl = Array.from({ length: 15 }, (_, at): Point => {
    const [angle, reach] = [at * 0.82, 0.1 + at * 0.078]
    return [Math.cos(angle) * reach, Math.sin(angle) * reach]
  })
  // One swirl is drawn three times, dark to the lower right and pale to the upper left, which
  // makes it stand up as a ridge.
  return (
    brush.body(oval(2.95, 2.8, { corners: 15, uneven: 0.05, chance: brush.chance }), '#c48f5a', 0.08) +
    brush.part([0.02, 0.06]).line(swirl, '#9a6636', 0.24, 0.4) +
    brush.line(swirl, '#dcb07e', 0.2, 0.9) +
    brush.part([-0.02, -0.05]).line(swirl, '#f2d6ae', 0.05, 0.8)
  )
}

/** A leaf drawn into the milk. */
const latteArt: Piece = brush =>
  [1.5, 1.16, 0.84, 0.54]
    .map((width, at) => {
      // The middle point only pulls the line down: the first vein starts at -0.35, aims at 0 and
      // crosses the stem at -0.175.
      const y = at * 0.3
      return brush.line(`${-width / 2} ${y - 0.35}, 0 ${y}, ${width / 2} ${y - 0.35}`, '#fdf3e0', 0.15)
    })
    .join('') + brush.line('0 -.5, 0 1', '#fdf3e0', 0.07)

/** 焦糖: run over the milk in a thread */
const caramelThread: Piece = brush =>
  brush.line(
    '-1 -.62, .7 -.9, -.9 -.3, 1.1 -.5, -1.1 .06, 1.1 -.06, -.96 .42, 1 .36, -.7 .74, .6 .74',
    '#8f4a16',
    0.085,
    0.85,
  )

/** In a cup when it is hot, in a glass when it isn't; beside it what it is made of. */
export const drink: Serve = dish => {
  const { chance, name, text } = dish
  const own = mainColour(dish)
  const fruity = /草莓|芋泥|蓝莓|芒果|菠萝/.test(name)
  // Fruit goes before the table, so 草莓奶茶 takes the strawberry's colour and not that of milk tea.
  const colour = fruity ? mix(own, '#fdf6ea', 0.3) : choose(LIQUIDS, name, own)
  const cold = /冰饮|冷饮/.test(text)
  const { drawing, brim } = cold ? vessels.glass() : vessels.cup(pickApart(dish, colour))
  // One unit is 0.6 of the brim: with a brim of 200 it is 120, and foam 2.95 wide spans 354 of the
  // 400.
  const middle = holdBrush({ x: 0, y: 0, turn: 0, size: brim * 0.6 }, chance)
  const thick = /糊|昔|酸奶|泥/.test(name)
  const tastes = TASTES.filter(([words]) => words.test(text)).slice(0, 2)
  // Tastes that don't float are left out of the cup but still lie beside it; those that float are
  // shown in both places.
  const floating = tastes.flatMap(([, piece, floats]) => (floats ? piece : []))
  const plain = /咖啡|拿铁|摩卡|冷萃|奶茶|冬瓜茶|酸梅|豆浆|糊/.test(name)
  const filled =
    drawing +
    (thick
      ? surfaces.puree(chance, brim, colour)
      : surfaces.broth(chance, brim, colour, lighter(colour, 0.35))) +
    (/冰块/.test(text)
      ? drawAt(dish, iceCube, heap(chance, 4, [brim * 0.56, brim * 0.56], BITE * 0.95))
      : '') +
    (/拿铁/.test(name) && !cold ? latteArt(middle) : '') +
    (/焦糖/.test(name) ? caramelThread(middle) : '') +
    (/泡沫/.test(name) ? coffeeFoam(middle) : '') +
    floating
      .map(piece => drawAt(dish, piece, heap(chance, 5, [brim * 0.56, brim * 0.56], BITE * 0.62)))
      .join('') +
    (plain ? '' : mixed(dish, [brim * 0.46, brim * 0.46], { fill: 0.36, size: 0.74 })) +
    garnished(dish, [brim * 0.7, brim * 0.7], 0.4)
  return accompanied(dish, filled, [...rawOf(dish).slice(0, 2), ...tastes.map(([, piece]) => piece)])
}
