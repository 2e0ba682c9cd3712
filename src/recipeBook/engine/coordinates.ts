import type { Point, Rect } from './geometry'
import { FlipDirection, type FlipSetting, Orientation, SizeType } from './settings'

/** Always two pages wide: with one page at a time, the left half lies off the book. */
export interface BookRect extends Rect {
  pageWidth: number
}

/** Where the book lies in a block of this size, and whether it shows one page or two. */
export function placeBook(
  blockWidth: number,
  blockHeight: number,
  { size, width, height, minWidth, maxWidth, usePortrait }: FlipSetting,
): { rect: BookRect; orientation: Orientation } {
  const stretches = size === SizeType.STRETCH
  const isPortrait = usePortrait && blockWidth < 2 * (stretches ? minWidth : width)
  let pageWidth: number = width
  let pageHeight: number = height
  if (stretches) {
    pageWidth = Math.min(isPortrait ? blockWidth : blockWidth / 2, maxWidth)
    pageHeight = (pageWidth * height) / width
    if (pageHeight > blockHeight) {
      pageHeight = blockHeight
      pageWidth = (pageHeight * width) / height
    }
  }
  const spine = isPortrait ? (blockWidth - pageWidth) / 2 : blockWidth / 2
  return {
    orientation: isPortrait ? Orientation.PORTRAIT : Orientation.LANDSCAPE,
    rect: {
      left: spine - pageWidth,
      top: (blockHeight - pageHeight) / 2,
      width: 2 * pageWidth,
      height: pageHeight,
      pageWidth,
    },
  }
}

/**
 * The book's place in its block, and the ways to say where a point is: in block coordinates, as fingers and styles
 * have it; in book coordinates, from the book's upper left corner; in page coordinates, from the spine towards the
 * outer edge of the page that is being turned.
 */
export class BookPlace {
  rect: BookRect = { left: 0, top: 0, width: 0, height: 0, pageWidth: 0 }
  orientation?: Orientation
  /** That of the turn in progress, or of the last one. */
  direction: FlipDirection = FlipDirection.FORWARD

  get isPortrait(): boolean {
    return this.orientation === Orientation.PORTRAIT
  }

  get spine(): number {
    return this.rect.left + this.rect.pageWidth
  }

  toBook({ x, y }: Point): Point {
    return { x: x - this.rect.left, y: y - this.rect.top }
  }

  toPage({ x, y }: Point, direction = this.direction): Point {
    const fromSpine = x - this.spine
    return { x: direction === FlipDirection.FORWARD ? fromSpine : -fromSpine, y: y - this.rect.top }
  }

  toBlock({ x, y }: Point, direction = this.direction): Point {
    return { x: this.spine + (direction === FlipDirection.FORWARD ? x : -x), y: y + this.rect.top }
  }
}
