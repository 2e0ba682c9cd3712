import type { Place } from './brush'
import type { Chance } from './chance'

// Places for pieces around the point 0 0.

type Reach = readonly [x: number, y: number]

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

/** Laid out by hand: one in the middle when there are more than five. */
export function wreath(chance: Chance, count: number, [width, height]: Reach, size: number): Place[] {
  const outer = count > 5 ? count - 1 : count
  const start = chance() * Math.PI
  const places = Array.from({ length: outer }, (_, at): Place => {
    const angle = start + (at / outer) * Math.PI * 2
    const reach = count === 1 ? 0 : 1
    return {
      x: Math.cos(angle) * width * reach,
      y: Math.sin(angle) * height * reach,
      turn: angle + Math.PI / 2 + chance.around(0.12),
      size,
    }
  })
  return outer < count ? [...places, { x: 0, y: 0, turn: chance.around(0.5), size }] : places
}

/** Side by side in rows, all turned alike. */
export function rows(
  chance: Chance,
  columns: number,
  lines: number,
  [width, height]: Reach,
  size: number,
  turn = 0,
): Place[] {
  return Array.from({ length: columns * lines }, (_, at) => {
    const [column, line] = [at % columns, Math.floor(at / columns)]
    const across = (place: number, of: number) => (of === 1 ? 0 : (place / (of - 1)) * 2 - 1)
    return {
      x: across(column, columns) * width + chance.around(size * 0.05),
      y: across(line, lines) * height + chance.around(size * 0.05),
      turn: turn + chance.around(0.07),
      size,
    }
  })
}

/** Slices leaning on each other in an arc. */
export function fan(chance: Chance, count: number, [width]: Reach, size: number): Place[] {
  const tilt = chance.around(0.25)
  return Array.from({ length: count }, (_, at) => {
    const angle = Math.PI + tilt + ((at + 0.5) / count) * Math.PI
    return {
      x: Math.cos(angle) * width * 0.78,
      y: Math.sin(angle) * width * 0.62 + width * 0.36,
      turn: angle + Math.PI / 2,
      size,
    }
  })
}
