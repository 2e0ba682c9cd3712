/*
 * Builds the SVG for what fills a vessel or runs out onto a plate, as strings of shapes around one
 * middle. Later shapes cover earlier ones, so shadows and dark grounds are written first. Soup,
 * porridge, purée and custard start from the same shaded disc, while rice and noodles lay their
 * own. The scattered details take their numbers from the chance passed in, so adding or reordering
 * a draw alters what is drawn after it.
 */
import { circle, holdBrush, oval, type Point, smooth } from './brush'
import type { Chance } from './chance'
import { darker, hollow, lighter, lit, mix } from './light'

// What fills a vessel, around the point 0 0 and out to its brim.

const whole = (value: number) => Math.round(value)

/**
 * The square root spreads the points evenly over the area: a draw of 0.25 gives half the radius,
 * and that inner half holds a quarter of the disc. Without it they would crowd in the middle.
 */
function within(chance: Chance, radius: number): Point {
  const [angle, reach] = [chance() * Math.PI * 2, Math.sqrt(chance()) * radius]
  return [Math.cos(angle) * reach, Math.sin(angle) * reach]
}

/** The shade that the wall throws on what lies below it, and the line at which both meet. */
const filled = (brim: number, colour: string) =>
  circle(brim + 4, darker(colour, 0.34)) +
  circle(brim, hollow(colour)) +
  `<circle cx="8" cy="12" r="${brim - 12}" fill="${lit(lighter(colour, 0.06))}"/>`

/** 汤: clear or thick, with drops of fat */
export function broth(chance: Chance, brim: number, colour: string, oil = lighter(colour, 0.55)): string {
  // Centres stay 26 inside the brim and radii go up to 17, so even the largest drop with its
  // stroke ends short of the edge.
  const drops = Array.from({ length: 26 }, () => {
    const [x, y] = within(chance, brim - 26)
    return `<circle cx="${whole(x)}" cy="${whole(y)}" r="${whole(chance.between(5, 17))}" fill="${oil}" fill-opacity=".3" stroke="${oil}" stroke-width="2.5" stroke-opacity=".8"/>`
  })
  return filled(brim, colour) + drops.join('')
}

/** Covers what has sunk into it. */
export const sunken = (brim: number, colour: string, opacity = 0.5) =>
  circle(brim - 10, colour, `opacity="${opacity}"`)

/** Many grains at once: one stroke each. */
function grains(
  chance: Chance,
  count: number,
  radius: number,
  colour: string,
  width: number,
  length: number,
  opacity = 1,
) {
  // Half a turn of angles is enough, as a stroke looks the same from either end. It runs on from
  // its point, so a grain can pass the radius by its length and half its width: in porridge 11 and
  // 7.5 beyond brim - 22, still inside the brim.
  const strokes = Array.from({ length: count }, () => {
    const [[x, y], angle] = [within(chance, radius), chance() * Math.PI]
    return `M${whole(x)} ${whole(y)}l${whole(Math.cos(angle) * length)} ${whole(Math.sin(angle) * length)}`
  })
  // In one path the strokes share a single opacity, so grains that overlap don't add up to denser
  // spots.
  return `<path d="${strokes.join('')}" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" fill="none" opacity="${opacity}"/>`
}

/** 粥: soft grains in their own thick water */
export const porridge = (chance: Chance, brim: number, colour: string): string =>
  filled(brim, colour) +
  grains(chance, 190, brim - 22, darker(colour, 0.1), 15, 11, 0.7) +
  grains(chance, 170, brim - 22, lighter(colour, 0.45), 11, 10, 0.85)

/** 饭: a mound of grains */
export const rice = (chance: Chance, radius: number, colour = '#fbf5e6'): string =>
  `<circle cx="8" cy="16" r="${radius}" fill="#2e120c" opacity=".2"/>` +
  circle(radius - 8, darker(colour, 0.16)) +
  grains(chance, 330, radius - 6, darker(colour, 0.2), 15, 16) +
  grains(chance, 330, radius - 8, mix(colour, '#d9c39a', 0.25), 13, 16) +
  grains(chance, 330, radius - 16, colour, 12, 15) +
  grains(chance, 120, radius * 0.8, '#ffffff', 8, 10, 0.9)

/** 面, 粉: strands laid in turns */
export function noodles(chance: Chance, radius: number, colour: string, width = 15): string {
  const strand = (_: unknown, at: number) => {
    // Thirteen distances in turn, from the full radius down to 5/17 of it, so that strands fill
    // the middle as well as the edge.
    const reach = radius * (1 - (at % 13) / 17)
    const start = chance() * Math.PI * 2
    const [x, y] = within(chance, radius * 0.18)
    const points = Array.from({ length: 7 }, (_, step): Point => {
      const angle = start + step * 0.52
      const wave = reach * chance.between(0.88, 1.06)
      return [x + Math.cos(angle) * wave, y + Math.sin(angle) * wave]
    })
    return holdBrush({ x: 0, y: 0, turn: 0, size: 1 }, chance).strand(points, colour, width)
  }
  // Thinner strands come in greater number: 44 at the usual width of 15, 66 at 10.
  return (
    circle(radius * 0.94, darker(colour, 0.34)) +
    Array.from({ length: Math.round(660 / width) }, strand).join('')
  )
}

/** 宽面: flat belts, laid in a ring */
export function beltNoodles(chance: Chance, radius: number, colour: string): string {
  const brush = holdBrush({ x: 0, y: 0, turn: 0, size: 1 }, chance)
  const belt = (_: unknown, at: number) => {
    // A step of 2.4 radians, about 137 degrees, puts each belt well away from the one before,
    // while the distance goes through 0.92, 0.82, 0.72 and 0.62 of the radius.
    const [start, reach] = [at * 2.4, radius * (0.92 - (at % 4) * 0.1)]
    const points = Array.from({ length: 6 }, (_, step): Point => {
      const wave = reach * chance.between(0.93, 1.05)
      return [Math.cos(start + step * 0.34) * wave, Math.sin(start + step * 0.34) * wave]
    })
    const sunk = points.map(([x, y]): Point => [x + 4, y + 8])
    // Each belt brings its own shadow, which so falls on the belts laid before it. The face of 44
    // leaves 3 of the dark edge on either side.
    return (
      brush.line(sunk, '#2e120c', 50, 0.2) +
      brush.line(points, darker(colour, 0.24), 50) +
      brush.line(points, colour, 44) +
      brush.line(points, lighter(colour, 0.45), 14, 0.5)
    )
  }
  return Array.from({ length: 20 }, belt).join('')
}

/** 泥, 糊: drawn into a swirl by a spoon */
export function puree(chance: Chance, brim: number, colour: string, grain = 0): string {
  // Drawn once for all three spirals below, or shadow, ridge and light would not follow each
  // other.
  const [start, turns, flip] = [chance() * Math.PI * 2, chance.between(1.9, 2.7), chance() < 0.5 ? 1 : -1]
  const spiral = (shift: number, widen: number) => {
    // From 0.07 to 0.89 of the brim. widen is added to y alone, so it moves the whole spiral: 9
    // down for the shadow, 7 up for the light.
    const points = Array.from({ length: 46 }, (_, at): Point => {
      const share = at / 45
      const angle = start + flip * share * turns * Math.PI * 2
      const reach = brim * (0.07 + share * 0.82) + shift
      return [Math.cos(angle) * reach, Math.sin(angle) * reach + widen]
    })
    return `M${points.map(([x, y]) => `${whole(x)} ${whole(y)}`).join('L')}`
  }
  const line = (path: string, stroke: string, width: number, opacity: number) =>
    `<path d="${path}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" opacity="${opacity}"/>`
  return (
    filled(brim, colour) +
    line(spiral(0, 9), darker(colour, 0.3), 34, 0.32) +
    line(spiral(0, 0), lighter(colour, 0.16), 30, 0.95) +
    line(spiral(0, -7), lighter(colour, 0.6), 7, 0.7) +
    (grain
      ? grains(chance, grain, brim - 24, darker(colour, 0.28), 8, 5, 0.5) +
        grains(chance, grain, brim - 24, lighter(colour, 0.5), 7, 4, 0.7)
      : '')
  )
}

/** 蒸蛋, 布丁, 奶冻: set and smooth */
export const custard = (brim: number, colour: string): string =>
  filled(brim, colour) +
  `<path d="M${-brim * 0.72} ${-brim * 0.1}A${brim * 0.74} ${brim * 0.74} 0 0 1 ${-brim * 0.06} ${-brim * 0.73}" fill="none" stroke="#fff" stroke-width="16" stroke-linecap="round" opacity=".5"/>`

/** What runs out of a dish onto its plate. */
export function sauce(chance: Chance, radius: number, colour: string): string {
  // A radius of 100 asks for an oval of 200 by 190. Each call passes the chance on again, so the
  // dark edge need not follow the pool exactly.
  const pool = (grow: number) =>
    smooth(oval((radius + grow) * 2, (radius + grow) * 1.9, { corners: 13, uneven: 0.07, chance }))
  return `<path d="${pool(6)}" fill="${darker(colour, 0.3)}" opacity=".5"/><path d="${pool(0)}" fill="${lit(colour)}" opacity=".92"/>`
}
