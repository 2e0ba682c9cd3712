import type { Place } from './brush'
import type { Chance } from './chance'

// Places for pieces around the point 0 0.

export type Reach = readonly [width: number, height: number]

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

/** In a ring, each turned along it; of more than five one lies in the middle. */
export function ring(chance: Chance, count: number, [width, height]: Reach, size: number): Place[] {
  const outer = count > 5 ? count - 1 : count
  const start = chance() * Math.PI
  const places = Array.from({ length: outer }, (_, at): Place => {
    const angle = start + (at / outer) * Math.PI * 2
    const reach = count === 1 ? 0 : 1
    return {
      x: Math.cos(angle) * width * reach,
      y: Math.sin(angle) * height * reach,
      turn: angle + Math.PI / 2 + chance.around(0.1),
      size,
    }
  })
  return outer < count ? [...places, { x: 0, y: 0, turn: chance.around(0.5), size }] : places
}

/** Like the petals of a flower, all pointing to the middle. */
export function petals(chance: Chance, count: number, [width, height]: Reach, size: number): Place[] {
  const start = chance() * Math.PI
  return Array.from({ length: count }, (_, at) => {
    const angle = start + (at / count) * Math.PI * 2
    return {
      x: Math.cos(angle) * width,
      y: Math.sin(angle) * height,
      turn: angle + chance.around(0.06),
      size,
    }
  })
}

/** Side by side in rows, all turned alike; where there are many, they lean on each other. */
export function rows(
  chance: Chance,
  [columns, lines]: readonly [columns: number, lines: number],
  [width, height]: Reach,
  size: number,
  turn = 0,
): Place[] {
  const across = (place: number, of: number) => (of === 1 ? 0 : (place / (of - 1)) * 2 - 1)
  return Array.from({ length: columns * lines }, (_, at) => ({
    x: across(at % columns, columns) * width + chance.around(size * 0.04),
    y: across(Math.floor(at / columns), lines) * height + chance.around(size * 0.04),
    turn: turn + chance.around(0.06),
    size,
  }))
}
