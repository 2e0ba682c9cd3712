import { BookPlace, type BookRect } from './coordinates'
import { Render } from './drawing'
import { BookElements } from './elements'
import { EventObject } from './events'
import type { Point } from './geometry'
import { isDrag, UI } from './input'
import type { Page } from './page'
import { PageCollection } from './pages'
import { completeSettings, FlipCorner, FlippingState, type FlipSetting, Orientation } from './settings'
import { Flip } from './turning'

/** What the book tells, with the data of each event. */
export interface BookEvents {
  /** The index of the first page now shown. Also when the same page is shown again. */
  flip: number
  /** While it is told, `getState()` still has the old one. */
  changeState: FlippingState
  changeOrientation: Orientation
  init: { page: number; mode: Orientation }
  update: { page: number; mode: Orientation }
}

/** How far a finger may slip on a tap. */
const TAP_SLIP = 8

/**
 * A book whose pages turn under the finger. It lives in a web page and needs nothing else of the app.
 *
 *   const book = new PageFlip(element, { width: 300, height: 428 })
 *   book.on('flip', ({ data }) => console.log(`page ${data}`))
 *   book.loadFromHTML(pages)
 */
export class PageFlip extends EventObject<BookEvents> {
  private readonly settings: FlipSetting
  private readonly place = new BookPlace()
  private elements!: BookElements
  private ui!: UI
  private render!: Render
  private flipController!: Flip
  private pages!: PageCollection
  private startTimer?: ReturnType<typeof setTimeout>
  private touch?: { start: Point; isDragging: boolean }

  constructor(
    private readonly inBlock: HTMLElement,
    setting: Partial<FlipSetting>,
  ) {
    super()
    this.settings = completeSettings(setting)
  }

  loadFromHTML(items: Iterable<HTMLElement>): void {
    const { settings, place } = this
    const pages = [...items]
    this.elements = new BookElements(this.inBlock, settings)
    const { block } = this.elements
    block.append(...pages)
    this.ui = new UI(block, this, settings, () => this.render.update())
    this.ui.setHandlers()
    this.render = new Render(block, place, settings, orientation => this.updateOrientation(orientation))
    this.flipController = new Flip(this, place, this.render, settings)
    this.pages = this.collect(pages)
    this.render.start()
    this.pages.show(settings.startPage)
    this.startTimer = setTimeout(() => {
      this.render.update()
      this.trigger('init', { page: settings.startPage, mode: this.getOrientation() })
    }, 1)
  }

  /** Other pages in place of those that the book has; it stays open where it is. */
  updateFromHtml(items: Iterable<HTMLElement>): void {
    const { block } = this.elements
    const pages = [...items]
    const current = Math.min(this.getCurrentPageIndex(), pages.length - 1)
    this.flipController.abortMove()
    block.textContent = ''
    block.append(...pages)
    this.render.reload()
    this.pages = this.collect(pages)
    this.pages.show(current)
    this.trigger('update', { page: this.getCurrentPageIndex(), mode: this.getOrientation() })
  }

  /** Shows a page at once; a finger that still holds another one holds nothing any more. */
  turnToPage(page: number): void {
    this.ui.forgetTouch()
    this.touch = undefined
    this.flipController.abortMove()
    this.pages.show(page)
  }

  flipNext(corner: FlipCorner = FlipCorner.TOP): void {
    this.flipController.flipNext(corner)
  }

  flipPrev(corner: FlipCorner = FlipCorner.TOP): void {
    this.flipController.flipPrev(corner)
  }

  flip(page: number, corner: FlipCorner = FlipCorner.TOP): void {
    this.flipController.flipToPage(page, corner)
  }

  turnToNextPage(): void {
    this.pages.showNext()
  }

  turnToPrevPage(): void {
    this.pages.showPrev()
  }

  /** Finds the book's place anew and shows the same pages there. */
  update(): void {
    this.render.update()
    this.pages.show()
  }

  /** Gives the page elements back to the book's own element. */
  clear(): void {
    this.flipController.abortMove()
    for (const element of this.elements.block.querySelectorAll('.vorla__item')) this.inBlock.append(element)
    this.pages = this.collect([])
    this.render.setLeftPage(undefined)
    this.render.setRightPage(undefined)
  }

  destroy(): void {
    clearTimeout(this.startTimer)
    this.render.stop()
    this.ui.removeHandlers()
    this.inBlock.remove()
  }

  getPageCount(): number {
    return this.pages.getPageCount()
  }

  getCurrentPageIndex(): number {
    return this.pages.getCurrentPageIndex()
  }

  getPage(pageIndex: number): Page {
    return this.pages.getPage(pageIndex)
  }

  getOrientation(): Orientation {
    return this.place.orientation ?? Orientation.PORTRAIT
  }

  getBoundsRect(): BookRect {
    return this.place.rect
  }

  getSettings(): FlipSetting {
    return this.settings
  }

  getState(): FlippingState {
    return this.flipController.getState()
  }

  getFlipController(): Flip {
    return this.flipController
  }

  getRender(): Render {
    return this.render
  }

  getUI(): UI {
    return this.ui
  }

  getPageCollection(): PageCollection {
    return this.pages
  }

  startUserTouch(pos: Point): void {
    if (this.getState() === FlippingState.FOLD_CORNER) this.flipController.abortMove()
    this.touch = { start: pos, isDragging: false }
  }

  userMove(pos: Point, isTouch: boolean): void {
    const { touch } = this
    if (touch) {
      touch.isDragging ||= isDrag(touch.start, pos)
      if (touch.isDragging) this.flipController.fold(pos, touch.start)
    } else if (!isTouch && this.settings.showPageCorners) {
      this.flipController.showCorner(pos)
    }
  }

  userStop(pos: Point, isSwipe = false): void {
    const { touch } = this
    this.touch = undefined
    if (!touch) return
    const slip = Math.sqrt((pos.x - touch.start.x) ** 2 + (pos.y - touch.start.y) ** 2)
    if (touch.isDragging) this.flipController.stopMove(pos, isSwipe)
    else if (!isSwipe && slip <= TAP_SLIP) this.flipController.flip(pos, true)
  }

  cancelUserTouch(): void {
    this.touch = undefined
    this.flipController.cancelMove()
  }

  updateState(newState: FlippingState): void {
    this.trigger('changeState', newState)
  }

  updatePageIndex(newPage: number): void {
    this.trigger('flip', newPage)
  }

  updateOrientation(newOrientation: Orientation): void {
    this.flipController.abortMove()
    this.place.orientation = newOrientation
    this.elements.setOrientation(newOrientation)
    this.update()
    this.trigger('changeOrientation', newOrientation)
  }

  private collect(pages: HTMLElement[]): PageCollection {
    const onShow = (pageIndex: number) => this.updatePageIndex(pageIndex)
    return new PageCollection(pages, this.settings.showCover, this.place, this.render, onShow)
  }
}
