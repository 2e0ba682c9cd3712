import {
  GetAngleBetweenTwoLine,
  GetDistanceBetweenTwoPoint,
  GetIntersectBetweenTwoSegment,
  GetRotatedPoint,
  LimitPointToCircle,
  type Point,
  type Rect,
  type Segment,
} from './geometry'
import { FlipCorner, FlipDirection } from './settings'

/** The corners of the turning sheet. */
export interface SheetRect {
  topLeft: Point
  topRight: Point
  bottomLeft: Point
  bottomRight: Point
}

interface Fold {
  /** Where the pulled corner is. */
  position: Point
  angle: number
  sheet: SheetRect
  /** Where the crease leaves the page: at most two of its edges. */
  crease: { top?: Point; side?: Point; bottom?: Point }
}

/** What is left of a half-turn when a sheet lies so flat that its crease can't be told any more. */
const FLAT = 0.003

/**
 * How a sheet lies while its corner is pulled. Points are page coordinates: x is the distance from the spine, and the
 * corner at rest lies at (page width, 0) or, pulled at the bottom, (page width, page height).
 */
export class FlipCalculation {
  private readonly width: number
  private readonly height: number
  private readonly border: Rect
  private fold: Fold

  constructor(
    private readonly direction: FlipDirection,
    private readonly corner: FlipCorner,
    pageWidth: number,
    pageHeight: number,
  ) {
    this.width = Math.trunc(pageWidth)
    this.height = Math.trunc(pageHeight)
    this.border = { left: -1, top: -1, width: this.width + 2, height: this.height + 2 }
    const position = { x: this.width, y: this.isTop ? 0 : this.height }
    this.fold = { position, angle: 0, sheet: this.placeSheet(position, 0), crease: {} }
  }

  /** False when there is no telling how the sheet would lie; what was known before then still holds. */
  calc(localPos: Point): boolean {
    try {
      const { position, angle, sheet } = this.limit(localPos)
      if (Math.abs(position.x - this.width) <= 1 && Math.abs(position.y) <= 1) {
        throw new Error('Point is too small')
      }
      this.fold = { position, angle, sheet, crease: this.findCrease(position, angle, sheet) }
      return true
    } catch {
      return false
    }
  }

  getPosition(): Point {
    return this.fold.position
  }

  getAngle(): number {
    return this.direction === FlipDirection.FORWARD ? -this.fold.angle : this.fold.angle
  }

  getRect(): SheetRect {
    return this.fold.sheet
  }

  /** The corner by which the turning sheet is placed. */
  getActiveCorner(): Point {
    const { topLeft, topRight } = this.fold.sheet
    return this.direction === FlipDirection.FORWARD ? topLeft : topRight
  }

  getDirection(): FlipDirection {
    return this.direction
  }

  getCorner(): FlipCorner {
    return this.corner
  }

  /** 0 with the corner at rest, 50 above the spine, 100 with the sheet turned. */
  getFlippingProgress(): number {
    return Math.abs((this.fold.position.x - this.width) / (2 * this.width)) * 100
  }

  /** What can be seen of the turning sheet. */
  getFlippingClipArea(): Point[] {
    const { sheet, crease } = this.fold
    const reachesBottom = !crease.side || !this.isTop
    return present([
      sheet.topLeft,
      crease.top,
      crease.side,
      crease.bottom,
      reachesBottom ? sheet.bottomLeft : undefined,
    ])
  }

  /** What the fold reveals of the page beneath. */
  getBottomClipArea(): Point[] {
    const { top, side, bottom } = this.fold.crease
    const topCorner = { x: this.width, y: 0 }
    const bottomCorner = { x: this.width, y: this.height }
    const outerCorners = this.isTop ? [topCorner] : [top && topCorner, bottomCorner]
    const outerEnd = this.isTop && !side ? bottomCorner : side
    const isApart = GetDistanceBetweenTwoPoint(top, outerEnd) >= 10
    return present([top, ...outerCorners, isApart ? outerEnd : undefined, bottom, top])
  }

  getBottomPagePosition(): Point {
    return { x: this.direction === FlipDirection.FORWARD ? 0 : this.width, y: 0 }
  }

  getShadowStartPoint(): Point | undefined {
    return this.creaseLine[0]
  }

  /** The angle between the crease and the page's upper edge. */
  getShadowAngle(): number {
    const [start, end] = this.creaseLine
    if (!start || !end) return 0
    const angle = GetAngleBetweenTwoLine(
      [start, end],
      [
        { x: 0, y: 0 },
        { x: this.width, y: 0 },
      ],
    )
    return this.direction === FlipDirection.FORWARD ? angle : Math.PI - angle
  }

  private get isTop(): boolean {
    return this.corner === FlipCorner.TOP
  }

  private get creaseLine(): [Point | undefined, Point | undefined] {
    const { top, side, bottom } = this.fold.crease
    if (this.isTop) return [top, side ?? bottom]
    return side ? [side, bottom] : [top, bottom]
  }

  /** Paper neither stretches nor leaves the spine, however far the finger goes. */
  private limit(pulledTo: Point) {
    const spineTop = { x: 0, y: 0 }
    const spineBottom = { x: 0, y: this.height }
    const [near, far] = this.isTop ? [spineTop, spineBottom] : [spineBottom, spineTop]

    let position = LimitPointToCircle(near, this.width, pulledTo)
    let angle = this.findAngle(position)
    let sheet = this.placeSheet(position, angle)

    const farCorner = this.isTop ? sheet.bottomRight : sheet.topRight
    if (farCorner.x <= 0) {
      const diagonal = Math.sqrt(this.width ** 2 + this.height ** 2)
      position = LimitPointToCircle(far, diagonal, position)
      angle = this.findAngle(position)
      sheet = this.placeSheet(position, angle)
    }
    return { position, angle, sheet }
  }

  private findAngle({ x, y }: Point): number {
    const across = this.width - x + 1
    const along = this.isTop ? y : this.height - y
    const size = 2 * Math.acos(across / Math.sqrt(along ** 2 + across ** 2))
    const angle = along < 0 ? -size : size
    const toFlat = Math.PI - angle
    if (!Number.isFinite(angle) || (toFlat >= 0 && toFlat < FLAT)) {
      throw new Error('The G point is too small')
    }
    return this.isTop ? angle : -angle
  }

  private placeSheet(position: Point, angle: number): SheetRect {
    const top = this.isTop ? 0 : -this.height
    const place = (x: number, y: number) => GetRotatedPoint({ x, y }, position, angle)
    return {
      topLeft: place(0, top),
      topRight: place(this.width, top),
      bottomLeft: place(0, top + this.height),
      bottomRight: place(this.width, top + this.height),
    }
  }

  private findCrease(position: Point, angle: number, sheet: SheetRect): Fold['crease'] {
    const { width, height, border, isTop } = this
    if (angle === 0) {
      const x = (width + position.x) / 2
      return { top: { x, y: 0 }, bottom: { x, y: height } }
    }
    const meet = (edge: Segment, sheetEdge: Segment) => GetIntersectBetweenTwoSegment(border, edge, sheetEdge)
    const { topLeft, topRight, bottomLeft, bottomRight } = sheet
    const topEdge: Segment = [
      { x: 0, y: 0 },
      { x: width, y: 0 },
    ]
    const outerEdge: Segment = [
      { x: width, y: 0 },
      { x: width, y: height },
    ]
    const bottomEdge: Segment = [
      { x: 0, y: height },
      { x: width, y: height },
    ]
    return {
      top: meet(topEdge, isTop ? [position, topRight] : [topLeft, topRight]),
      side: meet(outerEdge, [position, isTop ? bottomLeft : topLeft]),
      bottom: meet(bottomEdge, [bottomLeft, bottomRight]),
    }
  }
}

const present = (points: (Point | undefined)[]): Point[] => points.filter(point => !!point)
