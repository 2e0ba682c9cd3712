import type { Chance } from './chance'
import { darker, lit } from './light'

export type Point = readonly [x: number, y: number]

/** Where a piece of food lies, in the picture's units. */
export interface Place {
  x: number
  y: number
  /** In radians. */
  turn: number
  /** How many units its drawing's unit of 1 takes. */
  size: number
}

/** Points of a piece's own drawing, around 0 and some 1 wide, as they lie at the place. */
export function lay(points: readonly Point[], { x, y, turn, size }: Place): Point[] {
  const [sin, cos] = [Math.sin(turn) * size, Math.cos(turn) * size]
  return points.map(([px, py]) => [x + px * cos - py * sin, y + px * sin + py * cos])
}

const write = ([x, y]: Point) => `${x.toFixed(1)} ${y.toFixed(1)}`

/** A line through the points with corners; closed when `end` is "Z". */
export const straight = (points: readonly Point[], end = 'Z') => `M${points.map(write).join('L')}${end}`

/** A closed line that passes softly along the points. */
export function smooth(points: readonly Point[]): string {
  const between = (a: Point, b: Point): Point => [(a[0] + b[0]) / 2, (a[1] + b[1]) / 2]
  const last = points.at(-1) as Point
  const curves = points.map(
    (point, at) => `Q${write(point)} ${write(between(point, points[at + 1] ?? (points[0] as Point)))}`,
  )
  return `M${write(between(last, points[0] as Point))}${curves.join('')}Z`
}

/** The outline of something round that grew by itself. */
export const lump = (chance: Chance, { corners = 9, uneven = 0.12, flat = 1 } = {}): Point[] =>
  Array.from({ length: corners }, (_, at) => {
    const angle = (at / corners) * Math.PI * 2
    const reach = 0.5 * (1 + chance.around(uneven))
    return [Math.cos(angle) * reach, Math.sin(angle) * reach * flat]
  })

/** A body with this outline: its shadow, its side and its top. */
export function solid(
  outline: string,
  colour: string,
  { height = 8, side = darker(colour, 0.3), top = lit(colour) } = {},
): string {
  const shift = (share: number) =>
    `transform="translate(${(height * share * 0.35).toFixed(1)} ${(height * share).toFixed(1)})"`
  return `<path d="${outline}" ${shift(1.9)} fill="#2e120c" opacity=".24"/>
<path d="${outline}" ${shift(1)} fill="${side}"/><path d="${outline}" fill="${top}"/>`
}
