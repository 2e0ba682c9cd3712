import type { BookPlace } from './coordinates'
import type { Render } from './drawing'
import { FlipCalculation } from './fold'
import { GetCoordsFromTwoPoint, type Point } from './geometry'
import type { PageCollection, TurningPages } from './pages'
import { FlipCorner, FlipDirection, FlippingState, type FlipSetting, PageDensity } from './settings'

/** What turning asks of the book. */
interface TurnedBook {
  getPageCollection(): PageCollection
  turnToNextPage(): void
  turnToPrevPage(): void
  updateState(newState: FlippingState): void
}

/** A finger's way across a single page: `span` is how far it goes for a whole turn. */
interface Gesture {
  start: Point
  span: number
}

/** Turns one sheet at a time: under the finger, or by itself. */
export class Flip {
  /** There is one exactly while a sheet is being turned. */
  private calculation?: FlipCalculation
  private pages?: TurningPages
  private gesture?: Gesture
  private state: FlippingState = FlippingState.READ
  private isManualTurn = false

  constructor(
    private readonly book: TurnedBook,
    private readonly place: BookPlace,
    private readonly render: Render,
    private readonly settings: FlipSetting,
  ) {}

  getState(): FlippingState {
    return this.state
  }

  setState(newState: FlippingState): void {
    if (newState === this.state) return
    this.book.updateState(newState)
    this.state = newState
  }

  getCalculation(): FlipCalculation | undefined {
    return this.calculation
  }

  /** While a turn that the reader's own finger made is being reported. */
  isReportingManualTurn(): boolean {
    return this.isManualTurn
  }

  /** Takes up a sheet at a point of the block; false when there is none to turn that way. */
  start(globalPos: Point, forcedDirection?: FlipDirection): boolean {
    this.reset()
    const { place, render } = this
    const { height, pageWidth } = place.rect
    const point = place.toBook(globalPos)
    const direction = forcedDirection ?? this.getDirectionByPoint(point)
    const corner = point.y >= height / 2 ? FlipCorner.BOTTOM : FlipCorner.TOP
    if (!this.checkDirection(direction)) return false
    const pages = this.book.getPageCollection().getTurningPages(direction)
    if (!pages) return false

    const { flipping, front } = pages
    if (place.isPortrait) {
      flipping.setDrawingDensity(front.getDensity())
    } else if (flipping.getDensity() !== front.getDensity()) {
      flipping.setDrawingDensity(PageDensity.HARD)
      front.setDrawingDensity(PageDensity.HARD)
    }
    render.setDirection(direction)
    this.pages = pages
    // A single page turns back as it turned forward, only the other way round in time.
    const drawnDirection = place.isPortrait ? FlipDirection.FORWARD : direction
    this.calculation = new FlipCalculation(drawnDirection, corner, pageWidth, height)
    return true
  }

  /** Shows the sheet with its pulled corner at a point of the page. */
  do(pagePos: Point): void {
    const { calculation, pages, place, render } = this
    if (!calculation || !pages || !calculation.calc(pagePos)) return
    const { bottom, flipping, front } = pages
    let progress = calculation.getFlippingProgress()

    bottom.area = calculation.getBottomClipArea()
    bottom.position = calculation.getBottomPagePosition()
    bottom.angle = 0
    bottom.setHardAngle(0)

    flipping.area = calculation.getFlippingClipArea()
    flipping.position = calculation.getActiveCorner()
    flipping.angle = calculation.getAngle()
    if (place.isPortrait && flipping.getDrawingDensity() === PageDensity.HARD) {
      const lifted = Math.acos(Math.max(-1, Math.min(1, pagePos.x / place.rect.pageWidth)))
      flipping.setHardAngle((lifted * 180) / Math.PI)
      progress = (lifted / Math.PI) * 100
    } else {
      const toGo = 180 * (1 - progress / 100)
      flipping.setHardAngle(place.direction === FlipDirection.FORWARD ? toGo : -toGo)
    }

    render.setPageRect(calculation.getRect())
    render.setBottomPage(bottom)
    render.setFlippingPage(flipping)
    render.setFrontPage(front)
    render.setShadowData(
      calculation.getShadowStartPoint(),
      calculation.getShadowAngle(),
      progress,
      place.direction,
    )
  }

  /** A touch of the block turns the page there. */
  flip(globalPos: Point, manual = false): void {
    if (this.settings.disableFlipByClick && !this.isPointOnCorners(globalPos)) return
    this.turn(globalPos, manual)
  }

  flipNext(corner: FlipCorner): void {
    this.turn(this.cornerAtSpine(corner), false, FlipDirection.FORWARD)
  }

  flipPrev(corner: FlipCorner): void {
    this.turn(this.cornerAtSpine(corner), false, FlipDirection.BACK)
  }

  /** One turn to any page of the book. */
  flipToPage(page: number, corner: FlipCorner): void {
    // It lands on a page of its own, from which this turn starts.
    this.render.finishAnimation()
    const collection = this.book.getPageCollection()
    const current = collection.getCurrentSpreadIndex()
    const target = collection.getSpreadIndexByPage(page)
    if (target === undefined || target === current) return
    if (target > current) {
      collection.setCurrentSpreadIndex(target - 1)
      this.flipNext(corner)
    } else {
      collection.setCurrentSpreadIndex(target + 1)
      this.flipPrev(corner)
    }
  }

  /** Pulls the corner along a straight line. The end of a turn shows the next page, that of a return only resets. */
  animateFlippingTo(start: Point, dest: Point, isTurned: boolean, needReset = true, manual = false): void {
    const path = GetCoordsFromTwoPoint(start, dest)
    const frames = path.map(point => () => this.do(point))
    this.render.startAnimation(frames, this.getAnimationDuration(path.length), () => {
      if (!this.calculation) return
      if (isTurned) this.commit(manual)
      if (!needReset) return
      this.reset()
      this.setState(FlippingState.READ)
    })
  }

  getAnimationDuration(size: number): number {
    return (this.settings.flippingTime * Math.min(size, 1000)) / 1000
  }

  /** Lays the sheet down where it was, at once. */
  abortMove(): void {
    // First, so that the end of a running animation finds no turn to complete.
    this.reset()
    this.render.finishAnimation()
    this.setState(FlippingState.READ)
  }

  reset(): void {
    for (const page of Object.values(this.pages ?? {})) {
      page.hideTemporaryCopy()
      page.setDrawingDensity(page.getDensity())
    }
    this.calculation = undefined
    this.pages = undefined
    this.gesture = undefined
    this.render.setBottomPage(undefined)
    this.render.setFlippingPage(undefined)
    this.render.setFrontPage(undefined)
    this.render.clearShadow()
  }

  /** In book coordinates. One page at a time, the part beside the spine leads back. */
  getDirectionByPoint({ x }: Point): FlipDirection {
    const { pageWidth, width } = this.place.rect
    const isBack = this.place.isPortrait ? x - pageWidth <= width / 5 : x < width / 2
    return isBack ? FlipDirection.BACK : FlipDirection.FORWARD
  }

  checkDirection(direction: FlipDirection): boolean {
    const collection = this.book.getPageCollection()
    const current = collection.getCurrentPageIndex()
    return direction === FlipDirection.FORWARD ? current < collection.getPageCount() - 1 : current >= 1
  }

  /** The sheet follows a finger that has come to `globalPos`, from `startPos`. */
  fold(globalPos: Point, startPos: Point): void {
    // A sheet that still turns by itself is done, so that quick flicks turn a page each.
    this.render.finishAnimation()
    if (!this.calculation) {
      const direction = globalPos.x < startPos.x ? FlipDirection.FORWARD : FlipDirection.BACK
      if (!this.start(startPos, direction)) return
      if (this.place.isPortrait) {
        const { pageWidth } = this.place.rect
        const fromSpine = startPos.x - this.place.spine
        const way = direction === FlipDirection.FORWARD ? fromSpine : pageWidth - fromSpine
        this.gesture = { start: startPos, span: Math.max(pageWidth / 2, way) }
      }
    }
    this.setState(FlippingState.USER_FOLD)
    this.do(this.findFoldPosition(globalPos))
  }

  /** The finger lets go: the sheet falls to the side that it is nearer to. */
  stopMove(releasePos?: Point, forceComplete = false): void {
    if (!this.calculation) return
    const { x } = this.calculation.getPosition()
    let isTurned = this.turnsPortraitBack ? x >= 0 : x <= 0
    if (this.gesture && releasePos) {
      const way = this.wayOfTurn(this.gesture, releasePos)
      isTurned = way >= this.gesture.span / 2 - 1 || (forceComplete && way > 0)
    } else if (forceComplete) {
      isTurned = true
    }
    this.letFall(isTurned, true)
  }

  /** The sheet goes back, however far it had come. */
  cancelMove(): void {
    this.render.finishAnimation()
    this.letFall(false, false)
  }

  /** A corner lifts under the mouse and follows it. */
  showCorner(globalPos: Point): void {
    if (this.state !== FlippingState.READ && this.state !== FlippingState.FOLD_CORNER) return
    if (!this.isPointOnCorners(globalPos)) {
      if (this.state === FlippingState.READ) return
      this.setState(FlippingState.READ)
      this.render.finishAnimation()
      this.stopMove()
    } else if (this.calculation) {
      this.do(this.findFoldPosition(globalPos))
    } else if (this.start(globalPos)) {
      this.setState(FlippingState.FOLD_CORNER)
      const { pageWidth } = this.place.rect
      const inwards = this.pulledEdge === 0 ? 1 : -1
      const lift = (by: number) => ({ x: pageWidth - by, y: this.pulledEdge + inwards * by })
      this.animateFlippingTo(lift(1), lift(50), false, false)
    }
  }

  /** Near the outer corners of the book. */
  isPointOnCorners(globalPos: Point): boolean {
    const { height, pageWidth, width } = this.place.rect
    const { x, y } = this.place.toBook(globalPos)
    const reach = Math.sqrt(pageWidth ** 2 + height ** 2) / 5
    const isInside = x > 0 && x < width && y > 0 && y < height
    return isInside && (x < reach || x > width - reach) && (y < reach || y > height - reach)
  }

  private get turnsPortraitBack(): boolean {
    return this.place.isPortrait && this.place.direction === FlipDirection.BACK
  }

  /** The height at which the pulled corner lies when the sheet is flat. */
  private get pulledEdge(): number {
    return this.calculation?.getCorner() === FlipCorner.BOTTOM ? this.place.rect.height : 0
  }

  private cornerAtSpine(corner: FlipCorner): Point {
    const { top, height } = this.place.rect
    return { x: this.place.spine, y: corner === FlipCorner.BOTTOM ? top + height : top }
  }

  private turn(globalPos: Point, manual: boolean, direction?: FlipDirection): void {
    // The page that comes next is the one after the turn that is still running.
    this.render.finishAnimation()
    if (!this.start(globalPos, direction)) {
      this.setState(FlippingState.READ)
      return
    }
    this.setState(FlippingState.FLIPPING)
    const { height, pageWidth } = this.place.rect
    const margin = height / 10
    const start = { x: pageWidth - margin, y: Math.abs(this.pulledEdge - margin) }
    const dest = { x: -pageWidth, y: this.pulledEdge }
    if (this.turnsPortraitBack) {
      start.x *= -1
      dest.x *= -1
    }
    this.do(start)
    this.animateFlippingTo(start, dest, true, true, manual)
  }

  private commit(manual: boolean): void {
    this.isManualTurn = manual
    if (this.place.direction === FlipDirection.BACK) this.book.turnToPrevPage()
    else this.book.turnToNextPage()
    this.isManualTurn = false
  }

  private letFall(isTurned: boolean, manual: boolean): void {
    if (!this.calculation) return
    const { pageWidth } = this.place.rect
    // A single page that turns back comes from the far side of the spine.
    const x = isTurned === this.turnsPortraitBack ? pageWidth : -pageWidth
    const dest = { x, y: this.pulledEdge }
    this.animateFlippingTo(this.calculation.getPosition(), dest, isTurned, true, manual)
  }

  private wayOfTurn({ start }: Gesture, { x }: Point): number {
    return this.place.direction === FlipDirection.BACK ? x - start.x : start.x - x
  }

  private findFoldPosition(globalPos: Point): Point {
    const { gesture, place, pulledEdge } = this
    const { pageWidth } = place.rect
    if (gesture) {
      const progress = Math.max(0, Math.min(1, this.wayOfTurn(gesture, globalPos) / gesture.span))
      const x = pageWidth * (1 - 2 * progress)
      return { x: this.turnsPortraitBack ? -x : x, y: pulledEdge + globalPos.y - gesture.start.y }
    }
    const { x, y } = place.toPage(globalPos)
    return { x: this.turnsPortraitBack ? -pageWidth - 2 * x : x, y }
  }
}
