import type { Chance } from './chance'
import type { Place } from './solids'

/** Places for so many pieces within a circle: apart from each other, the outer ones first, so that the inner lie on top. */
export function heap(
  chance: Chance,
  {
    count,
    reach,
    size,
    x = 500,
    y = 454,
  }: { count: number; reach: number; size: number; x?: number; y?: number },
): Place[] {
  const places: Place[] = []
  const spot = () => {
    const [angle, distance] = [chance() * Math.PI * 2, Math.sqrt(chance()) * reach]
    return { x: x + Math.cos(angle) * distance, y: y + Math.sin(angle) * distance }
  }
  for (let at = 0; at < count; at += 1) {
    // Of several spots the one with the most room around it.
    const tries = Array.from({ length: 8 }, () => {
      const place = spot()
      return {
        place,
        room: Math.min(...places.map(other => Math.hypot(other.x - place.x, other.y - place.y))),
      }
    })
    const best = tries.reduce((a, b) => (b.room > a.room ? b : a))
    places.push({ ...best.place, turn: chance() * Math.PI * 2, size: size * chance.between(0.88, 1.12) })
  }
  const outwards = (place: Place) => Math.hypot(place.x - x, place.y - y)
  return places.sort((a, b) => outwards(b) - outwards(a))
}
