import { type Arrange, BITE, heap, ring, rows } from './arrange'
import {
  afloat,
  bowl,
  bowlFor,
  creamSoup,
  custard,
  friedRice,
  porridge,
  pureed,
  within,
  withRice,
} from './bowls'
import { oval } from './brush'
import type { Dish } from './dish'
import * as beside from './foods/besideBowls'
import type { Piece } from './foods/cuts'
import { eggHalf } from './foods/eggsAndTofu'
import * as soft from './foods/forBabies'
import { mango } from './foods/fruit'
import { steak } from './foods/raw'
import { prawn } from './foods/seafood'
import { milkJug } from './foods/tea'
import { floret } from './foods/vegetables'
import { lighter, mix } from './light'
import { laid } from './plates'
import { accompanied, type Choice, choose, drawAt, mainColour, mixed, type Serve } from './serving'
import { bitsIn, blended } from './softened'
import * as surfaces from './surfaces'
import * as vessels from './vessels'

// Parents cook by these pictures: each dish is drawn as its recipe has it cut in the end.

/** The last cut that the steps tell of: "切成手指粗的条", "撕成两半", "掰成四小块". */
export const partingOf = (steps: string): soft.Parting => {
  const cuts = [...steps.matchAll(/(?:切|撕|掰|剪)成?[^，。；]{0,12}?(条|两半|块)/g)]
  return (cuts.at(-1)?.[1] ?? '块') as soft.Parting
}

/** So many in each line, none hanging over the rim. */
const lined =
  (columns: number, lines: number, size: number, turn = 0.1): Arrange =>
  (chance, [width, height]) =>
    rows(columns, lines, size, turn)(chance, [width * 0.84, height * 0.84])

const fingers = (piece: Piece): Serve => laid(piece, rows(1, 5, 1.36, 0.06))
const squares = (piece: Piece): Serve => laid(piece, lined(4, 4, 0.84, 0.04))

/** 软饼, 软丸: rounds from the pan or from steam */
const rounds =
  (browned: boolean): Serve =>
  dish => {
    const colour = browned ? mix('#efc878', mainColour(dish), 0.45) : mix('#f3e2cc', blended(dish), 0.5)
    // Steam leaves all of one colour, nearly.
    const bits = bitsIn(dish).map(bit => (browned ? bit : mix(bit, colour, 0.45)))
    return laid(soft.partedRound(partingOf(dish.steps), colour, { bits, browned }), ring(5, 1.72))(dish)
  }

/** 蒸糕, 小方: from a tin */
const cake: Serve = dish => {
  const colour = mix('#faf0d8', blended(dish), 0.66)
  return partingOf(dish.steps) === '条'
    ? fingers(soft.finger(colour))(dish)
    : squares(soft.softSquare(colour))(dish)
}

/** 小包子, 小馒头 */
const torn = (skin: string, crumb = lighter(skin, 0.5), filling?: readonly string[]) =>
  laid(soft.tornBun(skin, crumb, filling), ring(5, 1.55))

/** What is in them doesn't swim beside them. */
const alone =
  (serve: Serve): Serve =>
  dish =>
    serve({ ...dish, portions: [] })

/** 烂面, 碎面: broken short before it was boiled */
const shortNoodles = bowl(dish => {
  const { chance, name } = dish
  const colour = /番茄/.test(name) ? '#e58a55' : /南瓜/.test(name) ? '#f0c069' : '#ecd6a0'
  const { drawing, brim } = bowlFor(dish, colour)
  const strand: Piece = brush =>
    brush.strand(
      `-.6 ${chance.around(0.3)}, -.2 ${chance.around(0.3)}, .2 ${chance.around(0.3)}, .6 ${chance.around(0.3)}`,
      '#f6dfa4',
      0.15,
    )
  return (
    drawing +
    surfaces.broth(chance, brim, colour) +
    drawAt(dish, strand, heap(chance, 130, within(brim * 0.8), BITE * 0.8)) +
    mixed(dish, within(brim * 0.72), { fill: 0.5 })
  )
})

const BROTHS: Choice<string> = [
  [/番茄|罗宋/, '#e0743e'],
  [/南瓜/, '#eea23a'],
  [/玉米(?!排骨)/, '#efd27a'],
  [/豆腐|鱼|排骨|山药/, '#f3e6cb'],
]

/** 汤, 羹: thick, more to be eaten than to be drunk */
const soup = bowl(dish => {
  const { chance } = dish
  const colour = choose(BROTHS, dish.name, '#ecd69c')
  const { drawing, brim } = bowlFor(dish, colour)
  return (
    drawing +
    surfaces.broth(chance, brim, colour) +
    mixed(dish, within(brim * 0.74), { fill: 0.42 }) +
    surfaces.sunken(brim, colour, 0.42) +
    mixed(dish, within(brim * 0.62), { fill: 0.6 })
  )
})

const SAUCES: Choice<string> = [
  [/番茄|茄汁/, '#d9603a'],
  [/红枣/, '#b9784a'],
  [/芝麻酱/, '#d9b585'],
  [/黄花鱼|娃娃菜/, '#f4e8cf'],
]

/** 炒, 炖: little bits in their own thick sauce */
const stewed = bowl((dish, uncut) => {
  const colour = choose(SAUCES, dish.name, mix(mainColour(uncut), '#f6e6c4', 0.72))
  const { drawing, brim } = bowlFor(dish, colour)
  return drawing + surfaces.custard(brim, colour) + mixed(dish, within(brim * 0.78), { fill: 0.9 })
})

/** 焗土豆: mash, sauce and melted cheese */
const baked = bowl((dish, uncut) => {
  const { chance } = dish
  const { drawing, brim } = bowlFor(dish, mainColour(uncut))
  const browned: Piece = brush =>
    brush.patch(oval(1.4, 0.7, { corners: 9, uneven: 0.34, chance }), '#d99a48', 0.32)
  return (
    drawing +
    surfaces.puree(chance, brim, '#f0d791') +
    surfaces.sauce(chance, brim * 0.84, '#d5532f') +
    surfaces.sauce(chance, brim * 0.68, '#fbe3a0') +
    drawAt(dish, browned, heap(chance, 12, within(brim * 0.54), BITE * 0.46))
  )
})

/** 小杯: thin slices on top */
const cup = bowl((dish, uncut) => {
  const { drawing, brim } = vessels.glass()
  return (
    drawing +
    surfaces.custard(brim, '#fdf6e8') +
    surfaces.sauce(dish.chance, brim * 0.74, mainColour(uncut)) +
    mixed(dish, within(brim * 0.6), { fill: 0.5 })
  )
})

const MENU: Choice<Serve> = [
  [/抹馒头/, fingers(soft.spreadFinger('#dcd27c'))],
  [/^红薯条|胡萝卜条|南瓜条/, dish => fingers(soft.finger(mainColour(dish)))(dish)],
  [/饼条/, fingers(soft.finger('#f3d27c', { browned: true }))],
  [/厚蛋烧/, fingers(soft.finger('#f6cb5c'))],
  [/山药软丸/, fingers(soft.finger('#f3e4d0', { bits: ['#e2c7a6'] }))],
  [/小汉堡/, laid(soft.quarteredBurger('#7f4a30'), ring(4, 1.5))],
  [/包饭/, laid(soft.halfRollSlice(['#ea8433', '#f7cf56']), lined(3, 4, 1.3))],
  [/饭团/, dish => laid(soft.flatRice(bitsIn(dish)), lined(3, 4, 1.1))(dish)],
  [/蛋卷/, laid(soft.halfEggRoll('#f4c65a'), lined(3, 4, 1.3))],
  [/小鱼排/, laid(soft.brokenFishFinger, lined(2, 4, 1.5))],
  [/饺子/, laid(soft.cutDumpling(['#f0a284', '#f7cf56', '#a9c46c']), lined(3, 4, 1.25))],
  [/猪肉小包子/, torn('#f1e2c4', '#fdf7ea', ['#b8805c', '#cfdf9a'])],
  [/小包子/, torn('#f1e2c4', '#fdf7ea', ['#6fa04c', '#8a5a38', '#f6efdc'])],
  [/馒头$/, torn('#f1e2c4', '#fdf7ea')],
  [/窝头/, torn('#edc253')],
  [/餐包/, laid(soft.tornCrumb('#f9d98f'), lined(3, 4, 0.98))],
  [/松糕/, laid(soft.partedRound('块', '#ecd09a', { bits: ['#7d5c9c'], browned: true }), ring(5, 1.6))],
  [/小朵/, laid(floret('#4f8d42', '#b9cf86'), ring(5, 1.6))],
  [/苹果片/, laid(soft.boiledCrescent('#f2dda0'), lined(2, 4, 1.5))],
  [/(?<!松)糕|小方/, cake],
  [/软丸|圆子/, rounds(false)],
  [/饼/, rounds(true)],
  [/小杯/, cup],
  [/焗/, baked],
  [/浓汤/, creamSoup],
  [/馄饨/, alone(afloat(soft.cutDumpling(['#e3a27c', '#ea9a4c']), 12, 0.95))],
  [/虾肉小丸/, afloat(soft.halvedBall('#f0a07c'), 9, 0.72)],
  [/鱼丸/, afloat(soft.halvedBall('#f6ead6'), 10, 0.76)],
  [/丸子汤/, afloat(soft.halvedBall('#c08a64'), 10, 0.66)],
  [/蒸蛋|豆腐蛋羹/, custard()],
  [/牛奶布丁/, custard('#f3e2b0')],
  [/布丁/, custard()],
  [/粥/, porridge],
  [/(泥|糊|蓉|奶羹)$/, pureed],
  [/盖饭|咖喱饭/, withRice],
  [/饭$/, friedRice],
  [/蝴蝶面/, stewed],
  [/面$|面碎$/, shortNoodles],
  [/羹|面片|汤$/, soup],
]

/** Without their skin. */
const PEELED: Choice<string> = [
  [/茄子/, '#d8cf9e'],
  [/黄瓜|西葫芦/, '#c2d38c'],
  [/绿豆/, '#e3d58c'],
  [/蓝莓/, '#80509a'],
  [/枣/, '#ad6a40'],
]

/** No soy sauce or hot oil has browned it. */
const pale = (dish: Dish): Dish => ({
  ...dish,
  portions: dish.portions.map(portion => ({
    ...portion,
    colour: choose(PEELED, portion.food.words.source, portion.food.colour),
  })),
})

const pork = steak('#dd8a80')
const nothing: Piece = () => ''

/** What may lie in a baby's reach: nothing loose that is small, round or hard. */
const BESIDE: Choice<Piece> = [
  [/肉末|瘦肉/, pork],
  [/虾皮|馄饨|饺|面片|疙瘩|蝴蝶面|圆子|丸|紫菜|干木耳|鹌鹑蛋|薏/, nothing],
  [/腰果|核桃|松仁|栗|桂圆|莲子|黄豆|黑豆|蚕豆|葡萄|小番茄/, nothing],
  [/蛋/, eggHalf],
  [/虾/, prawn('#d9b39c')],
  [/玉米/, beside.earOfCorn],
  [/花生/, beside.spoonful('#cf9548')],
  [/枣/, beside.spoonful('#8e3a26')],
  [/红豆/, beside.spoonful('#8c3f36')],
  [/绿豆/, beside.heapOfGrain('#ead98a')],
  [/西梅/, beside.spoonful('#5a2238')],
  [/蓝莓/, beside.pressedBerries('#4a5590')],
  [/草莓/, beside.cutStrawberry],
  [/芒果/, mango],
  [/蛤/, beside.closedClams],
  [/牛油果/, beside.pittedAvocado],
  [/燕麦/, beside.heapOfGrain('#e6cf9f', 0.11)],
  [/小米/, beside.heapOfGrain('#ecc85a')],
]

/** What dishes are made of that name no food which keeps its shape. */
const STAPLES: Choice<Piece> = [
  [/玉米/, beside.earOfCorn],
  [/牛奶/, milkJug],
]

/** What it was before it was mashed or cut. */
export function besideOf({ name, portions }: Dish): Piece[] {
  const things = portions.map(({ food }) =>
    choose(BESIDE, food.words.source, food.raw ?? food.plain(food.colour)),
  )
  const seen = [...new Set(things)].filter(thing => thing !== nothing)
  return seen.length ? seen : [choose(STAPLES, name, beside.heapOfGrain('#fbf3e0', 0.055))]
}

export const feed: Serve = dish =>
  accompanied(dish, choose(MENU, dish.name, stewed)(pale(dish)), besideOf(dish))
