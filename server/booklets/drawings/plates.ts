import { petals, type Reach, ring, rows } from './arrange'
import type { Dish } from './dish'
import type { Piece } from './foods/cuts'
import { BITE, drawAt, garnished, mainColour, mixed, pickApart, rawOf, type Serve, sauceOf } from './serving'
import { sauce } from './surfaces'
import * as vessels from './vessels'

const VESSELS = {
  plate: (glaze: string, { chance }: Dish) => vessels.plate(glaze, chance),
  platter: vessels.platter,
  bowl: (glaze: string, { chance }: Dish) => vessels.bowl(glaze, chance),
  pot: () => vessels.clayPot('#6d4a38'),
  pan: () => vessels.pan(),
  steamer: vessels.steamer,
  board: () => vessels.board(),
  paper: (_: string, { chance }: Dish) => vessels.paper('#f4ead6', chance),
  tin: () => vessels.tin(),
}
export type VesselName = keyof typeof VESSELS

/** 炒, 拌, 烧: everything thrown together */
export const heaped =
  (where: VesselName = 'plate'): Serve =>
  dish => {
    const { chance } = dish
    const vessel = VESSELS[where](pickApart(dish, mainColour(dish)), dish)
    const colour = sauceOf(dish)
    const pool = where === 'plate' ? vessel.reach[0] * 0.98 : vessel.brim - 20
    const reach: Reach = [vessel.reach[0] * 0.84, vessel.reach[1] * 0.84]
    return (
      vessel.drawing +
      (colour ? sauce(chance, pool, colour) : '') +
      mixed(dish, reach) +
      garnished(dish, reach)
    )
  }

interface Laid {
  /** How many, or columns and lines of them. */
  count?: number | readonly [columns: number, lines: number]
  /** Beside a bite. */
  size?: number
  in?: VesselName
  turn?: number
  /** In place of a ring: all pointing to the middle. */
  petals?: boolean
  /** From which the vessel has to stand out; left out, the main food's. */
  colour?: string
  /** Drawn under the pieces, within this reach. */
  under?: (dish: Dish, reach: Reach) => string
  garnish?: boolean
  /** Shows in two corners what is in it. */
  beside?: boolean
}

const cornered = (dish: Dish): string =>
  rawOf(dish)
    .slice(0, 2)
    .map((piece, at) =>
      drawAt(dish, piece, [{ x: at ? 300 : -300, y: at ? -230 : 240, turn: -0.3, size: BITE * 1.05 }]),
    )
    .join('')

/** Pieces that somebody has laid out: dumplings, biscuits, a whole fish. */
export const laid =
  (
    pieceOf: (dish: Dish) => Piece,
    {
      count = 6,
      size = 1.7,
      in: where = 'plate',
      turn,
      petals: pointing,
      colour,
      under,
      garnish,
      beside,
    }: Laid = {},
  ): Serve =>
  dish => {
    const { chance } = dish
    const vessel = VESSELS[where](pickApart(dish, colour ?? mainColour(dish)), dish)
    const bite = BITE * size
    const [width, height] = vessel.reach
    const room: Reach = [Math.max(0, width + 30 - bite / 2), Math.max(0, height + 30 - bite / 2)]
    const places =
      typeof count !== 'number'
        ? rows(chance, count, room, bite, turn)
        : (pointing ? petals : ring)(chance, count, room, bite).map(place => ({
            ...place,
            turn: turn ?? place.turn,
          }))
    return (
      vessel.drawing +
      (under?.(dish, vessel.reach) ?? '') +
      drawAt(dish, pieceOf(dish), places) +
      (garnish ? garnished(dish, vessel.reach, 0.8) : '') +
      (beside ? cornered(dish) : '')
    )
  }

/** A pool of the dish's sauce, under what is laid out. */
export const inSauce =
  (colour?: string, share = 0.96) =>
  (dish: Dish, [width, height]: Reach): string =>
    `<g transform="scale(1 ${(height / width).toFixed(2)})">${sauce(dish.chance, width * share, colour ?? sauceOf(dish) ?? '#a9622e')}</g>`
