import type { Place } from './brush'
import type { Chance } from './chance'

// Places for pieces around the point 0 0.

export type Reach = readonly [width: number, height: number]

/** The length of a bite. */
export const BITE = 136

/** Thrown together: apart from each other, the outer ones first, so that the inner lie on top. */
export function heap(chance: Chance, count: number, [width, height]: Reach, size: number): Place[] {
  const places: Place[] = []
  for (let at = 0; at < count; at += 1) {
    // Of several spots the one with the most room around it.
    const tries = Array.from({ length: 9 }, () => {
      const [angle, distance] = [chance() * Math.PI * 2, Math.sqrt(chance())]
      const [x, y] = [Math.cos(angle) * distance * width, Math.sin(angle) * distance * height]
      return { x, y, room: Math.min(...places.map(other => Math.hypot(other.x - x, other.y - y))) }
    })
    const { x, y } = tries.reduce((a, b) => (b.room > a.room ? b : a))
    places.push({ x, y, turn: chance() * Math.PI * 2, size: size * chance.between(0.9, 1.12) })
  }
  const outwards = ({ x, y }: Place) => Math.hypot(x / width, y / height)
  return places.sort((a, b) => outwards(b) - outwards(a))
}

/** Lays pieces out by hand. Their sizes are given beside that of a bite. */
export type Arrange = (chance: Chance, reach: Reach) => Place[]

/** What the middles of such pieces may reach, so that they stay in the vessel. */
const inner = (reach: Reach, size: number) =>
  reach.map(far => Math.max(0, far + 30 - (BITE * size) / 2)) as [number, number]

const around = (count: number, start: number, [width, height]: Reach, size: number) =>
  Array.from({ length: count }, (_, at): Place => {
    const angle = start + (at / count) * Math.PI * 2
    return { x: Math.cos(angle) * width, y: Math.sin(angle) * height, turn: angle, size: BITE * size }
  })

export const one =
  (size: number, turn = 0): Arrange =>
  () => [{ x: 0, y: 0, turn, size: BITE * size }]

export const piled =
  (count: number, size: number): Arrange =>
  (chance, [width, height]) =>
    heap(chance, count, [width * 0.72, height * 0.72], BITE * size)

/** In a ring, each turned along it; of more than five one lies in the middle. */
export const ring =
  (count: number, size: number): Arrange =>
  (chance, reach) => {
    const outer = around(count > 5 ? count - 1 : count, chance() * 3, inner(reach, size), size)
    const places = outer.map(place => ({ ...place, turn: place.turn + Math.PI / 2 + chance.around(0.1) }))
    return count > 5 ? [...places, { x: 0, y: 0, turn: chance.around(0.5), size: BITE * size }] : places
  }

/** Like the petals of a flower, all pointing to the middle. */
export const petals =
  (count: number, size: number): Arrange =>
  (chance, reach) =>
    around(count, chance() * 3, inner(reach, size * 1.3), size)

/** Side by side, all turned alike; where there are many, they lean on each other. */
export const rows =
  (columns: number, lines: number, size: number, turn = 0): Arrange =>
  (chance, reach) => {
    const [width, height] = inner(reach, size)
    const across = (place: number, of: number) => (of === 1 ? 0 : (place / (of - 1)) * 2 - 1)
    // Two large things lie close together, however much room there is.
    const apart = Math.min(width, (columns - 1) * BITE * size * 0.8)
    return Array.from({ length: columns * lines }, (_, at) => ({
      x: across(at % columns, columns) * apart + chance.around(size * 5),
      y: across(Math.floor(at / columns), lines) * height + chance.around(size * 5),
      turn: turn + chance.around(0.06),
      size: BITE * size,
    }))
  }
