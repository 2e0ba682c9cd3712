import type { Chance } from './chance'
import { darker, lighter, lit } from './light'

export type Point = readonly [x: number, y: number]
/** Written out they read "x y, x y". */
export type Points = string | readonly Point[]

/** Where something lies in the picture. */
export interface Place {
  x: number
  y: number
  /** In radians. */
  turn: number
  /** How many of the picture's units a drawing's unit of 1 takes: about the length of a bite. */
  size: number
}

interface Look {
  side?: string
  /** In place of its colour in plain light. */
  top?: string
  /** 0 leaves corners sharp; left out, the outline runs softly along its points. */
  corners?: number
}

/** Draws around a place: all points and widths are given in the drawing's own units, and turn and grow with it. */
export interface Brush extends Place {
  chance: Chance
  /** Something that stands out so far: its shadow, its side and its top. */
  body(points: Points, colour: string, height?: number, look?: Look): string
  /** A mark on its top. */
  patch(points: Points, fill: string, opacity?: number): string
  line(points: Points, colour: string, width: number, opacity?: number): string
  /** Something long and round, such as a noodle. */
  strand(points: Points, colour: string, width: number): string
  dot(at: Point, radius: number, fill: string, opacity?: number): string
  /** The light on something round, this wide: always at its upper left. */
  shine(width: number): string
  /** A brush for a part of the drawing. */
  part(at: Point, turn?: number, size?: number): Brush
}

const SHADOW = '#2e120c'
const tenths = (value: number) => Math.round(value * 10) / 10
const write = ([x, y]: Point) => `${tenths(x)} ${tenths(y)}`
const towards = (a: Point, b: Point, share: number): Point => [
  a[0] + (b[0] - a[0]) * share,
  a[1] + (b[1] - a[1]) * share,
]
const around = (points: readonly Point[]) =>
  points.map(
    (point, at) => [points.at(at - 1) as Point, point, points[(at + 1) % points.length] as Point] as const,
  )

export const read = (points: Points): readonly Point[] =>
  typeof points === 'string'
    ? points.split(', ').map(point => point.split(' ').map(Number) as unknown as Point)
    : points

/** A closed line that passes softly along the points. */
export function smooth(points: readonly Point[]): string {
  const curves = around(points).map(
    ([, point, next]) => `Q${write(point)} ${write(towards(point, next, 0.5))}`,
  )
  return `M${write(towards(points.at(-1) as Point, points[0] as Point, 0.5))}${curves.join('')}Z`
}

/** A closed line with corners that are rounded off by so many units. */
function cornered(points: readonly Point[], radius: number): string {
  const corners = around(points).map(([before, point, next]) => {
    const near = (other: Point) =>
      towards(
        point,
        other,
        Math.min(0.5, radius / (Math.hypot(other[0] - point[0], other[1] - point[1]) || 1)),
      )
    return `${write(near(before))}Q${write(point)} ${write(near(next))}`
  })
  return `M${corners.join('L')}Z`
}

/** An open line that passes softly along the points. */
function curve(points: readonly Point[]): string {
  const [first, ...rest] = points as [Point, ...Point[]]
  const last = rest.at(-1) as Point
  const curves = rest
    .slice(0, -1)
    .map(
      (point, at) =>
        `Q${write(point)} ${write(at === rest.length - 2 ? last : towards(point, rest[at + 1] as Point, 0.5))}`,
    )
  return `M${write(first)}${curves.length ? curves.join('') : `L${write(last)}`}`
}

export function holdBrush(place: Place, chance: Chance): Brush {
  const [sin, cos] = [Math.sin(place.turn) * place.size, Math.cos(place.turn) * place.size]
  const layOne = ([x, y]: Point): Point => [place.x + x * cos - y * sin, place.y + x * sin + y * cos]
  const lay = (points: Points) => read(points).map(layOne)
  const seen = (opacity?: number) => (opacity === undefined ? '' : ` opacity="${opacity}"`)
  const long = (path: string, colour: string, width: number, more = '') =>
    `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${tenths(width * place.size)}" stroke-linecap="round" stroke-linejoin="round"${more}/>`
  const moved = (x: number, y: number) =>
    ` transform="translate(${tenths(x * place.size)} ${tenths(y * place.size)})"`

  return {
    ...place,
    chance,
    body(points, colour, height = 0.1, { side = darker(colour, 0.34), top = lit(colour), corners } = {}) {
      const laid = lay(points)
      const path = corners === undefined ? smooth(laid) : cornered(laid, corners * place.size)
      const steps = Math.ceil((height * place.size) / 8)
      const sides = Array.from({ length: steps }, (_, at) => {
        const deep = height * (1 - at / steps)
        return `<path d="${path}"${moved(deep * 0.3, deep)} fill="${side}"/>`
      })
      // A small thing's shadow stays close to it, and so does a large one's.
      const gap = Math.min(0.08, 11 / place.size)
      return `<path d="${path}"${moved(height * 0.3 + gap * 0.6, height + gap)} fill="${SHADOW}" opacity=".24"/>${sides.join('')}<path d="${path}" fill="${top}"/>`
    },
    patch: (points, fill, opacity) => `<path d="${smooth(lay(points))}" fill="${fill}"${seen(opacity)}/>`,
    line: (points, colour, width, opacity) => long(curve(lay(points)), colour, width, seen(opacity)),
    strand(points, colour, width) {
      const path = curve(lay(points))
      return (
        long(path, SHADOW, width, `${moved(width * 0.3, width * 0.55)} opacity=".25"`) +
        long(path, darker(colour, 0.26), width) +
        long(path, colour, width * 0.78, moved(-width * 0.05, -width * 0.09)) +
        long(path, lighter(colour, 0.5), width * 0.24, `${moved(-width * 0.12, -width * 0.2)} opacity=".75"`)
      )
    },
    dot(at, radius, fill, opacity) {
      const [x, y] = layOne(at)
      return `<circle cx="${tenths(x)}" cy="${tenths(y)}" r="${tenths(radius * place.size)}" fill="${fill}"${seen(opacity)}/>`
    },
    shine: width =>
      `<ellipse cx="${tenths(place.x - place.size * 0.15)}" cy="${tenths(place.y - place.size * 0.21)}" rx="${tenths(place.size * width)}" ry="${tenths(place.size * width * 0.62)}" fill="#fff6e6" opacity=".55"/>`,
    part(at, turn = 0, size = 1) {
      const [x, y] = layOne(at)
      return holdBrush({ x, y, turn: place.turn + turn, size: place.size * size }, chance)
    },
  }
}

/** Around the picture's middle, in its own units. */
export const circle = (r: number, fill: string, more = '') => `<circle r="${r}" fill="${fill}" ${more}/>`

// Outlines, some 1 wide.

export const box = (width: number, height: number): Point[] => [
  [-width / 2, -height / 2],
  [width / 2, -height / 2],
  [width / 2, height / 2],
  [-width / 2, height / 2],
]

/** Points on an ellipse; `uneven` lets each lie a little off. */
export function oval(
  width: number,
  height = width,
  { corners = 10, uneven = 0, chance = (() => 0.5) as () => number } = {},
): Point[] {
  return Array.from({ length: corners }, (_, at) => {
    const angle = (at / corners) * Math.PI * 2
    // The soft line cuts the corners: this brings it out again.
    const reach = (0.5 / Math.cos(Math.PI / corners)) * (1 + (chance() * 2 - 1) * uneven)
    return [Math.cos(angle) * reach * width, Math.sin(angle) * reach * height]
  })
}
