import type { Dish, Portion } from './dish'
import * as soft from './foods/softBits'
import { mix } from './light'
import { type Choice, choose } from './serving'

export const isForBaby = ({ pack }: Dish) => pack === 'baby-food'

/** How large the bits in a baby's bowl may be, by age; a smooth purée has none. */
const BITS: Choice<number> = [
  [/^[47]/, 0],
  [/^8/, 0.17],
  [/^9/, 0.23],
  [/^1[01]/, 0.31],
  [/^12/, 0.4],
]

/** Boiled away, or mashed into the rest: the whole takes their colour, and no bit is left to choke on. */
const MASHED = /红豆|绿豆|黄豆|薏米|小米|花生|枣|草莓|香蕉|苹果|火龙果/
/** The same before the first birthday: later it is enough to press them flat. */
const SIEVED = /豌豆|毛豆|玉米|蓝莓/

/** How a food falls apart or is cut, by the words that recipes have for it. */
const SOFT: Choice<soft.Bits> = [
  [/干木耳|紫菜|虾皮/, soft.specks],
  [/兰花|花菜/, soft.budCrumbs],
  [/茄子/, soft.shortShreds],
  [/燕麦/, soft.oatFlakes],
  [/鹌鹑蛋/, soft.eggQuarters],
  [/蛋/, soft.curds],
  [/蝴蝶面/, soft.halfBowties],
  [/面片/, soft.doughSheets],
  [/豌豆|毛豆/, soft.pressedBeans],
  [/豆腐|萝卜|土豆|红薯|山药|芋|南瓜|冬瓜|西葫芦|黄瓜|丝瓜|彩椒|梨/, soft.softDice],
  [/鱼/, soft.flakes],
  [/菇|芒果/, soft.thinSlices],
  [/菜|芦笋/, soft.leafBits],
]

/** Small, so that the bits come to lie all over the bowl. */
const HANDFUL = 0.6

/** The dish in bits that a baby of its age can manage. */
export function softened(dish: Dish): Dish {
  const size = choose(BITS, dish.group, 0)
  const soften = (portion: Portion): Portion => {
    const { source } = portion.food.words
    const inShreds = new RegExp(`(?:${source})肉?丝`).test(dish.name)
    const bits = inShreds ? soft.shortShreds : choose(SOFT, source, soft.minced)
    return { ...portion, piece: bits(portion.colour, size / HANDFUL), size: HANDFUL, thin: false }
  }
  const portions = dish.portions.filter(({ food: { words } }, at) => {
    const isMash = at === 0 && /(泥|糊|蓉|奶羹)$/.test(dish.name)
    return !isMash && !MASHED.test(words.source) && (size > 0.35 || !SIEVED.test(words.source))
  })
  return { ...dish, portions: size ? portions.map(soften) : [], garnishes: [] }
}

/** The colours of what is still seen in a dough or a batter. */
export const bitsIn = ({ portions }: Dish): string[] =>
  portions
    .filter(({ food: { words } }) => !MASHED.test(words.source) && !/蛋/.test(words.source))
    .map(({ colour }) => colour)

/** The colour of all that is in it, mashed together. */
export const blended = ({ name, portions }: Dish): string => {
  const [first = /玉米/.test(name) ? '#f2cd62' : '#e9d3a4', ...others] = portions.map(({ colour }) => colour)
  return others.reduce((mixture, other) => mix(mixture, other, 0.32), first)
}
