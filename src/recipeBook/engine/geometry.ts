/** In CSS pixels, y growing downwards. */
export interface Point {
  x: number
  y: number
}

export type Segment = [Point, Point]

export interface Rect {
  left: number
  top: number
  width: number
  height: number
}

/** Infinite when one of them is missing. */
export function GetDistanceBetweenTwoPoint(point1: Point | undefined, point2: Point | undefined): number {
  if (!point1 || !point2) return Number.POSITIVE_INFINITY
  return Math.sqrt((point1.x - point2.x) ** 2 + (point1.y - point2.y) ** 2)
}

/** Turns a point around the origin, counter-clockwise on the screen, and moves it by another. */
export function GetRotatedPoint(transformedPoint: Point, startPoint: Point, angle: number): Point {
  const { x, y } = transformedPoint
  return {
    x: x * Math.cos(angle) + y * Math.sin(angle) + startPoint.x,
    y: y * Math.cos(angle) - x * Math.sin(angle) + startPoint.y,
  }
}

/** The line through a segment, as the factors of a·x + b·y + c = 0. */
const lineThrough = ([from, to]: Segment) => ({
  a: from.y - to.y,
  b: to.x - from.x,
  c: from.x * to.y - to.x * from.y,
})

/** Between 0 and π. */
export function GetAngleBetweenTwoLine(line1: Segment, line2: Segment): number {
  const one = lineThrough(line1)
  const two = lineThrough(line2)
  const lengths = Math.sqrt(one.a ** 2 + one.b ** 2) * Math.sqrt(two.a ** 2 + two.b ** 2)
  return Math.acos((one.a * two.a + one.b * two.b) / lengths)
}

/** The point, if it lies in the rectangle or on its border. */
export function PointInRect(rect: Rect, pos: Point | undefined): Point | undefined {
  if (!pos) return undefined
  const isInside =
    pos.x >= rect.left &&
    pos.x <= rect.left + rect.width &&
    pos.y >= rect.top &&
    pos.y <= rect.top + rect.height
  return isInside ? pos : undefined
}

/** Parallel lines have none. Throws when both are the same line. */
export function GetIntersectBetweenTwoLine(one: Segment, two: Segment): Point | undefined {
  const { a: a1, b: b1, c: c1 } = lineThrough(one)
  const { a: a2, b: b2, c: c2 } = lineThrough(two)
  const determinant = a1 * b2 - a2 * b1
  const x = -(c1 * b2 - c2 * b1) / determinant
  const y = -(a1 * c2 - a2 * c1) / determinant
  if (Number.isFinite(x) && Number.isFinite(y)) return { x, y }
  if (Math.abs(a1 * c2 - a2 * c1 - (b1 * c2 - b2 * c1)) < 0.1) throw new Error('Segment included')
  return undefined
}

/** Where the lines through two segments meet, if that is inside a border. */
export function GetIntersectBetweenTwoSegment(
  rectBorder: Rect,
  one: Segment,
  two: Segment,
): Point | undefined {
  return PointInRect(rectBorder, GetIntersectBetweenTwoLine(one, two))
}

/** The point itself, or where the way to it from the centre leaves the circle. */
export function LimitPointToCircle(startPoint: Point, radius: number, limitedPoint: Point): Point {
  const distance = GetDistanceBetweenTwoPoint(startPoint, limitedPoint)
  if (distance <= radius) return limitedPoint
  const part = radius / distance
  return {
    x: startPoint.x + (limitedPoint.x - startPoint.x) * part,
    y: startPoint.y + (limitedPoint.y - startPoint.y) * part,
  }
}

/** The way from one point towards another, with a point for each pixel of its longer side. */
export function GetCoordsFromTwoPoint(pointOne: Point, pointTwo: Point): Point[] {
  const width = pointTwo.x - pointOne.x
  const height = pointTwo.y - pointOne.y
  const steps = Math.max(Math.abs(width), Math.abs(height))
  const path = [pointOne]
  for (let step = 1; step <= steps; step++) {
    path.push({ x: pointOne.x + (width * step) / steps, y: pointOne.y + (height * step) / steps })
  }
  return path
}
