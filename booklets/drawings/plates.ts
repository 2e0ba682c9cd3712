import { type Arrange, BITE, heap, type Reach } from './arrange'
import type { Dish } from './dish'
import type { Piece } from './foods/cuts'
import { drawAt, garnished, mainColour, mixed, pickApart, rawOf, type Serve, sauceOf } from './serving'
import { sauce } from './surfaces'
import * as vessels from './vessels'

const VESSELS = {
  plate: (glaze: string, { chance }: Dish) => vessels.plate(glaze, chance),
  platter: vessels.platter,
  pan: () => vessels.pan('#3c3a38'),
  steamer: vessels.steamer,
  board: () => vessels.board('#c8955a'),
  paper: (_: string, { chance }: Dish) => vessels.paper('#f4ead6', chance),
  tin: vessels.tin,
}
type VesselName = keyof typeof VESSELS

/** 炒, 拌, 烧: everything thrown together */
export const heaped =
  (where: VesselName = 'plate'): Serve =>
  dish => {
    const vessel = VESSELS[where](pickApart(dish, mainColour(dish)), dish)
    const colour = sauceOf(dish)
    const pool = where === 'plate' ? vessel.reach[0] * 0.98 : vessel.brim - 20
    const reach: Reach = [vessel.reach[0] * 0.84, vessel.reach[1] * 0.84]
    return (
      vessel.drawing +
      (colour ? sauce(dish.chance, pool, colour) : '') +
      mixed(dish, reach) +
      garnished(dish, reach)
    )
  }

/** Something below or above what is laid out. */
type Layer = (dish: Dish, reach: Reach) => string
interface Layers {
  under?: Layer
  over?: Layer
}

/** In a pool of its sauce. */
export const sauced = (colour?: string): Layers => ({
  under: (dish, [width, height]) =>
    `<g transform="scale(1 ${(height / width).toFixed(2)})">${sauce(dish.chance, width * 0.95, colour ?? sauceOf(dish) ?? '#a9622e')}</g>`,
})

/** Something fine strewn over it, within this share of the room: threads of scallion, chopped nuts */
export const strewnWith = (piece: Piece, count: number, size: number, share = 0.55): Layers => ({
  over: (dish, [width, height]) =>
    drawAt(dish, piece, heap(dish.chance, count, [width * share, height * share], BITE * size)),
})

/** What goes with it, at the plate's edge. */
export const beside = (piece: Piece, size: number): Layers => ({
  over: (dish, [width, height]) =>
    drawAt(dish, piece, [{ x: width * 0.92, y: height * 0.86, turn: 0.4, size: BITE * size }]),
})

export const sprinkled: Layers = { over: (dish, reach) => garnished(dish, reach, 0.8) }

/** The dish's foods on top, within this share of the room. */
export const covered = (share: number): Layers => ({
  over: (dish, [width, height]) => mixed(dish, [width * share, height * share], { size: 0.9 }),
})

const inMiddle =
  (piece: Piece, size: number): Layer =>
  dish =>
    drawAt(dish, piece, [{ x: 0, y: 0, turn: 0.2, size: BITE * size }])

/** One of them lies cut open in their middle. */
export const opened = (piece: Piece, size: number): Layers => ({ over: inMiddle(piece, size) })

/** All of them lie on one thing. */
export const upon = (piece: Piece, size: number): Layers => ({ under: inMiddle(piece, size) })

/** What is hidden in it lies in two corners. */
export const explained: Layers = {
  over: dish =>
    rawOf(dish)
      .slice(0, 2)
      .map((piece, at) =>
        drawAt(dish, piece, [{ x: at ? 310 : -310, y: at ? -240 : 246, turn: -0.3, size: BITE * 1.05 }]),
      )
      .join(''),
}

/** Pieces that somebody has laid out: dumplings, biscuits, a whole fish. */
export const laid =
  (piece: Piece, arrange: Arrange, where: VesselName = 'plate', ...layers: Layers[]): Serve =>
  dish => {
    // Its own colour decides on the plate's, so it is drawn first.
    const { reach } = VESSELS[where]('#ffffff', dish)
    const pieces = drawAt(dish, piece, arrange(dish.chance, reach))
    const colour = /#(?:lit|round)-(\w{6})/.exec(pieces)?.[1]
    const vessel = VESSELS[where](pickApart(dish, colour ? `#${colour}` : mainColour(dish)), dish)
    return [
      vessel.drawing,
      ...layers.map(({ under }) => under?.(dish, reach) ?? ''),
      pieces,
      ...layers.map(({ over }) => over?.(dish, reach) ?? ''),
    ].join('')
  }
