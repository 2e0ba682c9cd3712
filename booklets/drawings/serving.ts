import { BITE, heap, type Reach } from './arrange'
import { holdBrush, type Place } from './brush'
import type { Dish, Portion } from './dish'
import type { Piece } from './foods/cuts'
import { channels } from './light'

/** Draws a dish as it is brought to the table, around the point 0 0. */
export type Serve = (dish: Dish) => string

/** Things by the words that call for them. */
export type Choice<Thing> = readonly (readonly [words: RegExp, thing: Thing])[]

/** The first whose words the text holds. */
export const choose = <Thing>(choice: Choice<Thing>, text: string, plain: Thing): Thing =>
  choice.find(([words]) => words.test(text))?.[1] ?? plain

export const drawAt = ({ chance }: Dish, piece: Piece, places: readonly Place[]): string =>
  places.map(place => piece(holdBrush(place, chance))).join('')

export const moved = (x: number, y: number, drawing: string) =>
  `<g transform="translate(${Math.round(x)} ${Math.round(y)})">${drawing}</g>`

const GLAZES = [
  ...['#fbf6ec', '#f6eede', '#f0f2ec', '#f8efe6', '#fbf6ec', '#f3ece0'],
  ...['#bccabf', '#9db0aa', '#7d8f8b', '#cf9f84', '#dcc49e', '#6a645e', '#b0b799', '#dab0a0', '#ab917a'],
]

/** Of what babies eat from. */
const PASTELS = ['#a9c9c2', '#f0c3ae', '#f3d693', '#b9c8e0', '#c9d6a4', '#e8b6b4', '#f6eee0', '#cbbbd8']

/** How far two colours are apart, to an eye that minds the light more than the tint. */
function contrast(colour: string, other: string): number {
  const [a, b] = [channels(colour), channels(other)]
  const sum = (list: number[]) => list.reduce((total, value) => total + value, 0) / 3
  return Math.abs(sum(a) - sum(b)) + sum(a.map((value, at) => Math.abs(value - (b[at] ?? 0)))) * 0.4
}

/** One of the colours, from which the food stands out. */
export function pickApart({ chance, pack }: Dish, food: string): string {
  const colours = pack === 'baby-food' ? PASTELS : GLAZES
  const apart = colours.filter(colour => contrast(colour, food) > 70)
  // Pale food on pastels: at least those that differ most.
  const furthest = [...colours].sort((a, b) => contrast(b, food) - contrast(a, food)).slice(0, 3)
  return chance.pick(apart.length ? apart : furthest)
}

export const mainColour = ({ portions }: Dish): string => portions[0]?.colour ?? '#e9d3a4'

/** How much of the plate one piece covers, beside a bite. */
const cover = ({ size, thin }: Portion) => size ** 1.7 * (thin ? 0.42 : 1)

/** All foods of a dish thrown together, as many pieces as cover the room. */
export function mixed(dish: Dish, [width, height]: Reach, { fill = 1, size = 1 } = {}): string {
  const { chance, portions } = dish
  const bite = BITE * size
  const room = (width * height * Math.PI * 2.3 * fill) / bite ** 2
  const left = new Map(
    portions.map(portion => [portion, Math.min(80, Math.max(2, (room * portion.share) / cover(portion)))]),
  )
  const all = new Map(left)
  const placed: { x: number; y: number; portion: Portion }[] = []
  const count = Math.round([...left.values()].reduce((sum, pieces) => sum + pieces, 0))

  return heap(chance, count, [width, height], bite)
    .map(place => {
      // No two of a kind side by side, as far as it goes.
      const wish = (portion: Portion) => {
        const near = placed
          .filter(other => other.portion === portion)
          .map(other => Math.hypot(other.x - place.x, other.y - place.y))
        return (
          (left.get(portion) ?? 0) / (all.get(portion) ?? 1) +
          Math.min(1, Math.min(...near) / (bite * 1.6)) * 0.5
        )
      }
      const portion = [...left.keys()].reduce((a, b) => (wish(b) > wish(a) ? b : a))
      left.set(portion, (left.get(portion) ?? 0) - 1)
      placed.push({ ...place, portion })
      return portion.piece(holdBrush({ ...place, size: place.size * portion.size }, chance))
    })
    .join('')
}

export function garnished(dish: Dish, [width, height]: Reach, amount = 1): string {
  return dish.garnishes
    .slice(0, 2)
    .map(({ piece, size }) => {
      const count = Math.round((3 * amount) / size)
      return drawAt(dish, piece, heap(dish.chance, count, [width * 0.86, height * 0.86], BITE * size))
    })
    .join('')
}

const SAUCES: Choice<string> = [
  [/麻婆|水煮|(?<!酸)辣|红油|口水|剁椒|酸汤/, '#c2401c'],
  [/茄汁|番茄|糖醋|锅包|咕[咾噜]|松鼠/, '#d3502a'],
  [/咖喱/, '#d9992e'],
  [/红烧|卤|酱|焖|三杯|东坡|可乐|照烧|豉|扣肉|鱼香|宫保|蚝油|烧|煲|黑椒|糖/, '#7c401e'],
]

/** What runs out of it, where something does. */
export const sauceOf = ({ name }: Dish): string | undefined => SAUCES.find(([words]) => words.test(name))?.[1]

/** The dish a little to one side, and in the other corner what it is made of or eaten with. */
export function accompanied(dish: Dish, drawing: string, things: readonly Piece[]): string {
  const { chance } = dish
  const side = chance.pick([-1, 1])
  const spots = [
    { x: 282, y: 258, size: 1.6 },
    { x: 112, y: 342, size: 1.05 },
    { x: 356, y: 74, size: 1.05 },
  ]
  const laid = things.slice(0, 3).map((thing, at) => {
    const { x, y, size } = spots[at] as (typeof spots)[number]
    return drawAt(dish, thing, [{ x: x * side, y, turn: chance.between(-0.7, 0.5), size: BITE * size }])
  })
  return `<g transform="translate(${-62 * side} -54) scale(.82)">${drawing}</g>${laid.join('')}`
}

/** What it is made of, as it came into the kitchen. */
export const rawOf = ({ portions }: Dish): Piece[] =>
  portions.map(({ food }) => food.raw ?? food.plain(food.colour))
