/*
 * Turns words in a recipe into small SVG shapes of food. Each maker, such as cube or slice, takes
 * a colour and gives back a Piece, which fits an outline around 0 0 to a place with lay, joins it
 * up with smooth or straight and has solid give it height. FOODS ties these makers to patterns and
 * colours, and drawDish filters it by a recipe's text.
 */
import type { Chance } from './chance'
import { darker, lighter, round } from './light'
import { lay, lump, type Place, type Point, smooth, solid, straight } from './solids'

/** Draws one piece of food. */
export type Piece = (place: Place, chance: Chance) => string

export interface Food {
  /** Its names in recipes. */
  words: RegExp
  colour: string
  piece: Piece
}

const box: Point[] = [
  [-0.5, -0.4],
  [0.5, -0.4],
  [0.5, 0.4],
  [-0.5, 0.4],
]
const leafShape: Point[] = [
  [-0.7, 0],
  [-0.3, -0.34],
  [0.25, -0.3],
  [0.75, 0],
  [0.25, 0.3],
  [-0.3, 0.34],
]

const cube =
  (colour: string): Piece =>
  place =>
    solid(straight(lay(box, place)), colour, { height: place.size * 0.2 })
const chunk =
  (colour: string): Piece =>
  (place, chance) =>
    solid(smooth(lay(lump(chance, { corners: 7, uneven: 0.2, flat: 0.8 }), place)), colour, {
      height: place.size * 0.14,
    })
const ball =
  (colour: string): Piece =>
  (place, chance) =>
    solid(smooth(lay(lump(chance, { uneven: 0.02 }), { ...place, size: place.size * 0.8 })), colour, {
      height: place.size * 0.07,
      top: round(colour),
    })
/**
 * The flesh is a second lump at 0.82 of the size, painted over the first, so that the rind stays
 * visible as a rim.
 */
const slice =
  (rind: string, flesh: string): Piece =>
  (place, chance) =>
    solid(smooth(lay(lump(chance, { uneven: 0.03 }), place)), rind, { height: place.size * 0.08 }) +
    `<path d="${smooth(lay(lump(chance, { uneven: 0.04 }), { ...place, size: place.size * 0.82 }))}" fill="${flesh}"/>`
const leaf =
  (colour: string): Piece =>
  place =>
    solid(smooth(lay(leafShape, place)), colour, { height: place.size * 0.05 }) +
    `<path d="${straight(
      lay(
        [
          [-0.6, 0],
          [0.5, 0],
        ],
        place,
      ),
      '',
    )}" stroke="${lighter(colour, 0.35)}" stroke-width="${place.size * 0.05}" stroke-linecap="round"/>`

/**
 * The one colour goes both into the piece and into the entry, where drawDish takes it for the
 * liquid in a bowl, so the two can't drift apart.
 */
const food = (words: RegExp, colour: string, piece: (colour: string) => Piece): Food => ({
  words,
  colour,
  piece: piece(colour),
})

/**
 * Every row that fits counts, not just the first: 牛肉 fits the row with 牛 and the one with 肉 and
 * brings two foods. Between foods that are both in the name, or both not, the upper row goes first
 * when drawDish keeps three.
 */
export const FOODS: Food[] = [
  food(/番茄|西红柿|茄汁/, '#d8432b', chunk),
  food(/黄瓜|青瓜|西葫芦|丝瓜|冬瓜/, '#5f9140', colour => slice(colour, '#d7e5ae')),
  food(/胡萝卜/, '#e57f2c', colour => slice(colour, lighter(colour, 0.2))),
  food(/西兰花|菠菜|青菜|白菜|生菜|菜心|油菜|豌豆尖|空心菜|茼蒿|荠菜|韭菜|香椿/, '#4d8a3a', leaf),
  food(/豌豆|毛豆|蚕豆|绿豆/, '#8ab04a', ball),
  food(/豆腐|豆干|香干/, '#f2e6c8', cube),
  food(/鸡蛋|蛋/, '#f3c443', chunk),
  food(/南瓜|红薯|玉米|小米/, '#eda63c', cube),
  food(/土豆|山药|芋/, '#e8cf93', cube),
  food(/茄子|紫薯|蓝莓/, '#6b4a7c', chunk),
  food(/虾/, '#ee8f66', chunk),
  food(/鱼|鳕|鲈/, '#ecd9c2', chunk),
  food(/牛|羊|猪肝/, '#7a3f28', chunk),
  food(/猪|肉|排骨/, '#a9552f', cube),
  food(/鸡|鸭/, '#d69a55', chunk),
  food(/木耳|香菇|菇|紫菜/, '#4e3829', chunk),
  food(/红枣|枸杞|辣椒|草莓/, '#b5301f', ball),
  food(/米|面|粉|燕麦|牛奶|酸奶/, '#f1e4c4', ball),
]

export const sauceOf = (colour: string) => darker(colour, 0.1)
