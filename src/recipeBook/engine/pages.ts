/*
 * Wraps the book's elements in pages and groups them into spreads twice, singly for portrait and
 * in pairs for landscape. The place's orientation picks the list at each use, so a spread index
 * only means something in the current orientation, while a page index outlasts a change. Showing a
 * spread hands its pages to the render, stores both indexes and then reports the first page.
 * Asking for the pages of a turn moves neither index.
 */
import type { BookPlace } from './coordinates'
import type { Render } from './drawing'
import { Page } from './page'
import { FlipDirection, Orientation, PageDensity } from './settings'

/** The indexes of pages that are seen together; a page alone is both. */
interface Spread {
  first: number
  last: number
}

/** The pages that take part in a turn. */
export interface TurningPages {
  /** The sheet, with the face that it shows once it is lifted. */
  flipping: Page
  /** The sheet's other face. */
  front: Page
  /** What the turn reveals, or covers on the way back. */
  bottom: Page
}

/** The pages in their order, and which of them are open. */
export class PageCollection {
  private readonly pages: Page[]
  private readonly spreads: Record<Orientation, Spread[]>
  private currentPageIndex = 0
  private currentSpreadIndex = 0

  constructor(
    items: Iterable<HTMLElement>,
    showCover: boolean,
    private readonly place: BookPlace,
    private readonly render: Render,
    private readonly onShow: (pageIndex: number) => void,
  ) {
    this.pages = Array.from(items, element => new Page(element, place))
    const lastPage = this.pages.length - 1
    const single = this.pages.map((_, index) => ({ first: index, last: index }))
    const paired: Spread[] = []
    for (let next = 0; next <= lastPage; ) {
      // Five pages pair up as 0-1, 2-3, 4, or with a cover as 0, 1-2, 3-4.
      const isAlone = next === lastPage || (next === 0 && showCover)
      // Two at a time, a page alone is a cover of the book.
      if (isAlone) this.getPage(next).setDensity(PageDensity.HARD)
      paired.push({ first: next, last: isAlone ? next : next + 1 })
      next += isAlone ? 1 : 2
    }
    this.spreads = { [Orientation.PORTRAIT]: single, [Orientation.LANDSCAPE]: paired }
  }

  getPageCount(): number {
    return this.pages.length
  }

  getPage(pageIndex: number): Page {
    const page = this.pages[pageIndex]
    if (!page) throw new Error('Invalid page number')
    return page
  }

  getCurrentPageIndex(): number {
    return this.currentPageIndex
  }

  getCurrentSpreadIndex(): number {
    return this.currentSpreadIndex
  }

  /**
   * Leaves the page index alone, so that a turn can start from the open pages and still lead far
   * away: with spread 0 open, setting 4 makes the next forward turn land on 5.
   */
  setCurrentSpreadIndex(newIndex: number): void {
    if (!this.openSpreads[newIndex]) throw new Error('Invalid page')
    this.currentSpreadIndex = newIndex
  }

  getSpreadIndexByPage(pageNum: number): number | undefined {
    const index = this.openSpreads.findIndex(({ first, last }) => first === pageNum || last === pageNum)
    return index < 0 ? undefined : index
  }

  show(pageNum = this.currentPageIndex): void {
    this.showSpread(this.getSpreadIndexByPage(pageNum))
  }

  showNext(): void {
    this.showSpread(this.currentSpreadIndex + 1)
  }

  showPrev(): void {
    this.showSpread(this.currentSpreadIndex - 1)
  }

  /** Undefined at the ends of the book. */
  getTurningPages(direction: FlipDirection): TurningPages | undefined {
    const isForward = direction === FlipDirection.FORWARD
    const target = this.openSpreads[this.currentSpreadIndex + (isForward ? 1 : -1)]
    // Found by page, as the spread index may have been moved ahead of the turn.
    const shown = this.openSpreads.find(({ first }) => first === this.currentPageIndex)
    if (!target || !shown) return undefined

    if (this.place.isPortrait) {
      // Going back from page 3 to 2 yields the same front and bottom as going forward from 2 to 3.
      const front = this.getPage(isForward ? shown.first : target.first)
      const bottom = this.getPage(isForward ? target.first : shown.first)
      const isHard = front.getDensity() === PageDensity.HARD
      const flipping = isHard ? bottom.newTemporaryCopy(true) : front.newTemporaryCopy(true, true)
      return { flipping, front, bottom }
    }
    // From 0-1 forward to 2-3, page 2 is flipping, 1 is its front and 3 the bottom; on the way
    // back these are 1, 2 and 0.
    return {
      flipping: this.getPage(isForward ? target.first : target.last),
      front: this.getPage(isForward ? shown.last : shown.first),
      bottom: this.getPage(isForward ? target.last : target.first),
    }
  }

  private get openSpreads(): Spread[] {
    return this.spreads[this.place.orientation ?? Orientation.PORTRAIT]
  }

  /**
   * A page that wasn't found and a step past either end both miss the list, and the open spread
   * stays.
   */
  private showSpread(index = -1): void {
    const spread = this.openSpreads[index]
    if (!spread) return
    const { first, last } = spread
    const isAlone = first === last
    // In landscape a lone last page lies left of the spine, a lone cover before other pages right
    // of it.
    const isOnLeft = !isAlone || (!this.place.isPortrait && last === this.pages.length - 1)
    const isOnRight = !isAlone || !isOnLeft
    this.currentSpreadIndex = index
    this.render.setLeftPage(isOnLeft ? this.getPage(first) : undefined)
    this.render.setRightPage(isOnRight ? this.getPage(last) : undefined)
    this.currentPageIndex = first
    this.onShow(first)
  }
}
