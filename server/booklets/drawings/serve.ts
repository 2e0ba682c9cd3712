import { fan, heap, rows, wreath } from './arrange'
import { holdBrush, type Place } from './brush'
import type { Dish } from './dish'
import type { Piece } from './foods/cuts'
import { darker, lighter, mix } from './light'
import * as surfaces from './surfaces'
import * as vessels from './vessels'

/** Draws a dish as it is brought to the table, around the point 0 0. */
export type Serve = (dish: Dish) => string

/** The length of a bite. */
const BITE = 118

const draw = ({ chance }: Dish, piece: Piece, places: readonly Place[], size = 1) =>
  places.map(place => piece(holdBrush({ ...place, size: place.size * size }, chance))).join('')

const brightness = (colour: string) =>
  [1, 3, 5].reduce((sum, at) => sum + Number.parseInt(colour.slice(at, at + 2), 16), 0) / 3

const GLAZES = [
  '#fbf6ec',
  '#f5ecdc',
  '#eff2ec',
  '#f8efe6',
  '#b4c6bb',
  '#8ba3a3',
  '#596a70',
  '#c58a68',
  '#d8b98c',
  '#474f58',
  '#a5ad8b',
  '#d9a79a',
]

/** A glaze from which this food stands out. */
export function glazeFor({ chance }: Dish, food: string): string {
  const apart = GLAZES.filter(glaze => Math.abs(brightness(glaze) - brightness(food)) > 52)
  return chance.pick(apart.length ? apart : GLAZES)
}

const mainColour = ({ portions }: Dish) => portions[0]?.food.colour ?? '#e9d3a4'

/** All portions of a dish thrown together, as many pieces as cover the room. */
export function mixed(dish: Dish, reach: readonly [number, number], { fill = 1, size = 1 } = {}): string {
  const { chance, portions } = dish
  const bite = BITE * size
  const room = (reach[0] * reach[1] * Math.PI) / (bite * bite)
  const pieces = portions.flatMap(portion => {
    const count = Math.max(2, Math.round((room * portion.share * fill * 1.9) / portion.size ** 1.7))
    return Array.from({ length: Math.min(90, count) }, () => ({ portion, order: chance() }))
  })
  pieces.sort((a, b) => a.order - b.order)
  return heap(chance, pieces.length, reach, bite)
    .map((place, at) => {
      const portion = pieces[at]?.portion
      return portion ? portion.piece(holdBrush({ ...place, size: place.size * portion.size }, chance)) : ''
    })
    .join('')
}

export function garnished(dish: Dish, [width, height]: readonly [number, number], amount = 1): string {
  return dish.garnishes
    .map(({ piece, size }) =>
      draw(
        dish,
        piece,
        heap(dish.chance, Math.round((3.4 * amount) / size), [width * 0.9, height * 0.9], BITE * size),
      ),
    )
    .join('')
}

const SAUCES: [RegExp, string][] = [
  [/麻婆|水煮|辣|红油|口水|剁椒|酸菜|酸汤|沸腾/, '#c2401c'],
  [/茄汁|番茄|糖醋|锅包|咕[咾噜]/, '#d3502a'],
  [/咖喱/, '#d9992e'],
  [/红烧|卤|酱|焖|三杯|东坡|可乐|照烧|豉|扣肉|油焖|鱼香|宫保|蚝油|烧|煲|黑椒/, '#7c401e'],
]
const sauceOf = ({ name }: Dish, plain: string) => SAUCES.find(([words]) => words.test(name))?.[1] ?? plain

/** 炒, 拌, 烧: a heap of everything */
export const heaped: Serve = dish => {
  const { chance, name } = dish
  const pot = /砂锅|煲(?!仔饭)/.test(name)
  const iron = /干锅|铁板|水煮/.test(name)
  const vessel = pot
    ? vessels.clayPot('#6d4a38')
    : iron
      ? vessels.pan()
      : vessels.plate(glazeFor(dish, mainColour(dish)), chance)
  const wet = SAUCES.some(([words]) => words.test(name))
  return (
    vessel.drawing +
    (wet ? surfaces.sauce(chance, pot || iron ? vessel.brim - 20 : 262, sauceOf(dish, '#7c401e')) : '') +
    mixed(dish, vessel.reach.map(reach => reach * 0.92) as [number, number]) +
    garnished(dish, vessel.reach)
  )
}

const BROTHS: [RegExp, string][] = [
  [/番茄|罗宋/, '#e0703a'],
  [/酸汤|红油|麻辣|辣|水煮/, '#cf4f22'],
  [/酸菜|雪菜/, '#dccb7e'],
  [/南瓜/, '#eea23a'],
  [/红豆/, '#9a4a3e'],
  [/红糖|桂圆|红枣|姜糖/, '#b5602c'],
  [/味噌|牛肉羹/, '#d9ab6a'],
  [/鲫鱼|奶|鱼头|豆腐|猪蹄|排骨|牛尾|羊/, '#f3e6cb'],
  [/菌|菇|乌鸡|老鸭|肉骨/, '#dcae62'],
]
const brothOf = ({ name }: Dish) => BROTHS.find(([words]) => words.test(name))?.[1] ?? '#ecd08c'

/** 汤: half of it has sunk */
export const soup: Serve = dish => {
  const { chance, name } = dish
  const colour = brothOf(dish)
  const vessel = /砂锅|煲|炖|腌笃鲜/.test(name)
    ? vessels.clayPot('#6d4a38')
    : vessels.bowl(glazeFor(dish, colour), chance)
  return (
    vessel.drawing +
    surfaces.broth(chance, vessel.brim, colour) +
    mixed(dish, [vessel.brim * 0.76, vessel.brim * 0.76], { fill: 0.5 }) +
    surfaces.sunken(vessel.brim, colour, 0.42) +
    mixed(dish, [vessel.brim * 0.55, vessel.brim * 0.55], { fill: 0.62 }) +
    garnished(dish, [vessel.brim * 0.8, vessel.brim * 0.8], 0.8)
  )
}

export const porridge: Serve = dish => {
  const { chance, name } = dish
  const tints: [RegExp, string][] = [
    [/紫薯|黑米/, '#9d7fa6'],
    [/红豆|腊八/, '#b8806c'],
    [/小米|玉米|南瓜/, '#f0cd72'],
    [/牛奶|燕麦/, '#f1e4c8'],
    [/绿豆/, '#cfd0a0'],
    [/番茄/, '#f0c29a'],
    [/./, '#f8f0de'],
  ]
  const colour = tints.find(([words]) => words.test(name))?.[1] ?? '#f8f0de'
  const vessel =
    dish.pack === 'baby-food' ? babyBowl(dish, colour) : vessels.bowl(glazeFor(dish, colour), chance)
  return (
    vessel.drawing +
    surfaces.porridge(chance, vessel.brim, colour) +
    mixed(dish, [vessel.brim * 0.74, vessel.brim * 0.74], { fill: 0.34, size: 0.86 }) +
    surfaces.sunken(vessel.brim, colour, 0.3) +
    mixed(dish, [vessel.brim * 0.5, vessel.brim * 0.5], { fill: 0.5, size: 0.92 }) +
    (dish.pack === 'baby-food' ? '' : garnished(dish, [vessel.brim * 0.7, vessel.brim * 0.7], 0.7))
  )
}

const PASTELS = ['#a9c9c2', '#f0c3ae', '#f3d693', '#b9c8e0', '#c9d6a4', '#e8b6b4', '#f6eee0', '#cbbbd8']

function babyBowl({ chance }: Dish, filling: string) {
  const apart = PASTELS.filter(
    colour =>
      [1, 3, 5].reduce(
        (sum, at) =>
          sum +
          Math.abs(
            Number.parseInt(colour.slice(at, at + 2), 16) - Number.parseInt(filling.slice(at, at + 2), 16),
          ),
        0,
      ) > 90,
  )
  return vessels.babyBowl(chance.pick(apart), chance)
}

/** 泥, 糊: the food's own colour, and some of it on top */
export const pureed: Serve = dish => {
  const { chance, portions } = dish
  const [first, second] = portions
  const colour = second ? mix(first?.food.colour ?? '#e9d3a4', second.food.colour, 0.35) : mainColour(dish)
  const vessel = babyBowl(dish, colour)
  return (
    vessel.drawing +
    surfaces.puree(chance, vessel.brim, colour, /肉|鱼|肝|虾|糊|燕麦/.test(dish.name) ? 60 : 0) +
    mixed(dish, [vessel.brim * 0.3, vessel.brim * 0.3], { fill: 0.9, size: 0.62 }) +
    vessels.spoon(chance.pick(PASTELS))(
      holdBrush({ x: 250, y: 160, turn: 0.75 + chance.around(0.2), size: 76 }, chance),
    )
  )
}

export const riceDish: Serve = dish => {
  const { chance, name } = dish
  const fried = /炒饭|焖饭|炒软饭/.test(name)
  const colour = fried ? mix('#fbf3df', sauceOf(dish, '#e9b95a'), 0.32) : '#fcf7ea'
  const vessel = /煲仔|砂锅/.test(name)
    ? vessels.clayPot('#6d4a38')
    : dish.pack === 'baby-food'
      ? babyBowl(dish, colour)
      : vessels.plate(glazeFor(dish, colour), chance)
  const round = Math.min(vessel.brim - 14, 282)
  if (fried)
    return (
      vessel.drawing +
      surfaces.rice(chance, round, colour) +
      mixed(dish, [round * 0.86, round * 0.86], { fill: 0.5, size: 0.74 }) +
      garnished(dish, [round, round])
    )
  return (
    vessel.drawing +
    surfaces.rice(chance, round, colour) +
    `<g transform="translate(${round * 0.28} ${round * 0.2})">${surfaces.sauce(chance, round * 0.62, sauceOf(dish, '#a9622e'))}${mixed(dish, [round * 0.56, round * 0.56], { size: 0.86 })}</g>` +
    garnished(dish, [round * 0.8, round * 0.8], 0.7)
  )
}

export const noodleDish: Serve = dish => {
  const { chance, name } = dish
  const colour = /米线|米粉/.test(name)
    ? '#faf4e6'
    : /炸酱|热干|葱油|炒|酱/.test(name)
      ? '#e3b365'
      : '#f3d58c'
  const dry = /拌|炒|凉|冷|炸酱|热干|焖|意面|葱油/.test(name)
  const baby = dish.pack === 'baby-food'
  const broth = brothOf(dish)
  const vessel = baby
    ? babyBowl(dish, colour)
    : dry
      ? vessels.plate(glazeFor(dish, colour), chance)
      : vessels.bowl(glazeFor(dish, colour), chance)
  const nest = dry && !baby ? 262 : vessel.brim * 0.84
  return (
    vessel.drawing +
    (dry ? '' : surfaces.broth(chance, vessel.brim, broth)) +
    surfaces.noodles(chance, nest, colour) +
    `<g transform="translate(${-nest * 0.12} ${-nest * 0.1})">${/炸酱|热干/.test(name) ? surfaces.sauce(chance, nest * 0.4, '#6d3418') : ''}${mixed(dish, [nest * 0.5, nest * 0.5], { size: 0.9, fill: 0.9 })}</g>` +
    garnished(dish, [nest * 0.8, nest * 0.8], 0.8)
  )
}

export const set: (colour: string) => Serve = colour => dish => {
  const { chance } = dish
  const vessel =
    dish.pack === 'baby-food' ? babyBowl(dish, colour) : vessels.bowl(glazeFor(dish, colour), chance)
  const top = { ...dish, portions: dish.portions.filter(({ food }) => !food.words.test('鸡蛋')) }
  return (
    vessel.drawing +
    surfaces.custard(vessel.brim, colour) +
    (top.portions.length
      ? mixed(top, [vessel.brim * 0.5, vessel.brim * 0.5], { fill: 0.55, size: 0.86 })
      : '') +
    garnished(dish, [vessel.brim * 0.6, vessel.brim * 0.6], 0.5)
  )
}

interface Laid {
  /** How many, or columns and lines of them. */
  count?: number | [columns: number, lines: number]
  /** Of one, beside a bite. */
  size?: number
  in?: 'plate' | 'platter' | 'steamer' | 'board' | 'paper' | 'tin' | 'pan' | 'bowl'
  turn?: number
  /** The slices lean on each other. */
  fanned?: boolean
  /** What the vessel has to stand out from. */
  colour?: string
  under?: (dish: Dish, reach: number) => string
}

/** Pieces that somebody has laid out: dumplings, biscuits, a whole fish. */
export const laid =
  (
    piece: Piece | ((dish: Dish) => Piece),
    { count = 6, size = 1.6, in: where = 'plate', turn, fanned, colour, under }: Laid = {},
  ): Serve =>
  dish => {
    const { chance } = dish
    const glaze = glazeFor(dish, colour ?? mainColour(dish))
    const vessel = {
      plate: () => vessels.plate(glaze, chance),
      platter: () => vessels.platter(glaze),
      steamer: vessels.steamer,
      board: () => vessels.board(),
      paper: () => vessels.paper('#f4ead6', chance),
      tin: () => vessels.tin(),
      pan: () => vessels.pan(),
      bowl: () => vessels.bowl(glaze, chance),
    }[where]()
    const bite = BITE * size
    const [width, height] = vessel.reach
    const reach = [
      Math.max(0, width + BITE * 0.3 - bite * 0.5),
      Math.max(0, height + BITE * 0.3 - bite * 0.5),
    ] as const
    const places = Array.isArray(count)
      ? rows(chance, count[0], count[1], reach, bite, turn)
      : fanned
        ? fan(chance, count, [width, height], bite)
        : wreath(chance, count, reach, bite).map(place =>
            turn === undefined ? place : { ...place, turn: turn + chance.around(0.08) },
          )
    const drawn = piece.length === 1 && !('chance' in piece) ? piece : piece
    return (
      vessel.drawing + (under?.(dish, Math.min(width, height)) ?? '') + draw(dish, drawn as Piece, places)
    )
  }

export const shades = { darker, lighter }
