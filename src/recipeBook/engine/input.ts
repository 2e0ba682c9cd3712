/*
 * Turns touch and mouse events into calls on the book, in coordinates relative to the page block.
 * A press goes through `begin`, moves are passed on as they come, and the end goes through
 * `release` or `cancel`. `hasMoved` and `isOnControl` decide between them whether a press turns
 * pages or is left to a link or button. `swallowsClick` carries that decision over to the click
 * event, which arrives after the press has ended.
 */
import type { Point } from './geometry'
import { FlippingState, type FlipSetting } from './settings'

/** What fingers and mouse do to the book. Points are those of its page block. */
interface TouchedBook {
  getState(): FlippingState
  startUserTouch(pos: Point): void
  userMove(pos: Point, isTouch: boolean): void
  userStop(pos: Point, isSwipe?: boolean): void
  cancelUserTouch(): void
}

interface TrackedTouch {
  /**
   * Where the touch began; moves don't update it, so distances are measured over the whole
   * gesture.
   */
  point: Point
  time: number
  identifier: number
}

/**
 * With `never` as the parameter, handlers for touch and for mouse events both fit this type.
 */
type Listener = [EventTarget, string, (event: never) => void, AddEventListenerOptions?]

const SWIPE_MS = 250

/** A drag, not a tap and not the way of a finger that scrolls. */
export function isDrag(from: Point, to: Point): boolean {
  const [width, height] = [Math.abs(to.x - from.x), Math.abs(to.y - from.y)]
  // From (0, 0), a move to (9, 5) is a drag; (8, 0) is too short and (9, 9) not more sideways than
  // upright.
  return width > 8 && width > height
}

/** Takes touches and the mouse to the book, but for those that belong to a link or a button in a page. */
export class UI {
  private touch?: TrackedTouch
  private mousePoint?: Point
  private hasMoved = false
  private isOnControl = false
  private swallowsClick = false

  constructor(
    private readonly block: HTMLElement,
    private readonly book: TouchedBook,
    private readonly settings: FlipSetting,
    private readonly onResize: () => void,
  ) {}

  setHandlers(): void {
    for (const [target, type, listener, options] of this.listeners) {
      target.addEventListener(type, listener as EventListener, options)
    }
  }

  /**
   * Removal needs the same functions that were added, which is why the handlers are arrow
   * functions kept in fields. `useMouseEvents` must also be as it was in `setHandlers`, or the
   * lists differ.
   */
  removeHandlers(): void {
    for (const [target, type, listener, options] of this.listeners) {
      target.removeEventListener(type, listener as EventListener, options)
    }
  }

  /** What the finger does from now on until it is lifted means nothing any more. */
  forgetTouch(): void {
    // Has to come before `hasMoved` is reset below.
    if (this.hasMoved) this.swallowsClick = true
    this.touch = undefined
    this.mousePoint = undefined
    this.hasMoved = false
  }

  private readonly onTouchStart = (event: TouchEvent): void => {
    const finger = event.changedTouches[0]
    if (event.touches.length > 1 || !finger) {
      this.cancel()
      return
    }
    const point = this.pointOf(finger)
    // Must precede the new `touch`, which it would otherwise wipe out; `begin` then resets the
    // `swallowsClick` it may have set.
    this.forgetTouch()
    this.touch = { point, time: event.timeStamp, identifier: finger.identifier }
    this.begin(point, event.target)
    if (!this.settings.mobileScrollSupport) event.preventDefault()
  }

  private readonly onTouchMove = (event: TouchEvent): void => {
    if (!this.touch) return
    if (event.touches.length > 1) {
      this.cancel()
      return
    }
    const finger = this.findFinger(event)
    if (!finger) return
    const point = this.pointOf(finger)
    this.noticeMove(this.touch.point, point)
    if (!this.settings.mobileScrollSupport) {
      this.book.userMove(point, true)
      return
    }
    // While the page may scroll, a resting book hears of a finger only once it counts as a drag.
    if (this.hasMoved || this.book.getState() !== FlippingState.READ) this.book.userMove(point, true)
    // The state is asked for again because `userMove` may just have started a fold; from then on
    // the page must not scroll along.
    if (this.book.getState() !== FlippingState.READ && event.cancelable) event.preventDefault()
  }

  private readonly onTouchEnd = (event: TouchEvent): void => {
    const isForControl = this.isOnControl && !this.hasMoved
    // Browsers follow a tap with mouse events of their own, which would turn a second page.
    const isInBook = event.target instanceof Node && this.block.contains(event.target)
    if (isInBook && !isForControl && event.cancelable) event.preventDefault()

    const finger = this.findFinger(event)
    if (!this.touch || !finger) return
    const { point: start, time } = this.touch
    const point = this.pointOf(finger)
    const [width, height] = [Math.abs(point.x - start.x), Math.abs(point.y - start.y)]
    const { swipeDistance } = this.settings
    // With a `swipeDistance` of 30, 31 pixels across and 59 down within 249 ms is a swipe; 30
    // across or 60 down is not.
    const isSwipe = width > swipeDistance && height < 2 * swipeDistance && event.timeStamp - time < SWIPE_MS
    // `release` reads `hasMoved`, so it has to run before `forgetTouch` clears it.
    this.release(point, isSwipe)
    this.forgetTouch()
  }

  private readonly onTouchCancel = (event: TouchEvent): void => {
    // The loss of another finger leaves the tracked one alone.
    if (!this.touch || this.findFinger(event)) this.cancel()
  }

  private readonly onMouseDown = (event: MouseEvent): void => {
    if (event.button !== 0) return
    this.mousePoint = this.pointOf(event)
    this.begin(this.mousePoint, event.target)
    if (!this.isOnControl) event.preventDefault()
  }

  private readonly onMouseMove = (event: MouseEvent): void => {
    const point = this.pointOf(event)
    if (this.mousePoint) this.noticeMove(this.mousePoint, point)
    // Sent without a pressed button too, so the book also learns of a hovering mouse.
    this.book.userMove(point, false)
  }

  private readonly onMouseUp = (event: MouseEvent): void => {
    // The listener is on the window, so this skips releases of presses that didn't begin in the
    // block.
    if (!this.mousePoint) return
    this.release(this.pointOf(event))
    this.mousePoint = undefined
  }

  /** The click that a browser makes of a drag would open the link or press the button under it. */
  private readonly onClick = (event: MouseEvent): void => {
    // Keys and screen readers click without a touch before it.
    if (!this.swallowsClick || event.detail === 0) return
    this.swallowsClick = false
    event.preventDefault()
    // Captured at the block, the click is stopped before it reaches handlers on the elements
    // inside.
    event.stopImmediatePropagation()
  }

  private get listeners(): Listener[] {
    const { mobileScrollSupport, useMouseEvents } = this.settings
    const always: Listener[] = [[window, 'resize', this.onResize]]
    // Despite its name, the setting switches touch off as well.
    if (!useMouseEvents) return always
    // Moves and releases are heard on the window, so a drag goes on outside the block. A passive
    // listener can't call `preventDefault` with effect: `touchstart` needs it without scroll
    // support, `touchmove` with it, hence the opposite values.
    return [
      ...always,
      [this.block, 'mousedown', this.onMouseDown],
      // Out of the frame, where it may still hold up a corner.
      [this.block, 'mouseleave', this.onMouseMove],
      [this.block, 'touchstart', this.onTouchStart, { passive: mobileScrollSupport }],
      [this.block, 'click', this.onClick, { capture: true }],
      [window, 'mousemove', this.onMouseMove],
      [window, 'mouseup', this.onMouseUp],
      [window, 'touchmove', this.onTouchMove, { passive: !mobileScrollSupport }],
      [window, 'touchend', this.onTouchEnd],
      [window, 'touchcancel', this.onTouchCancel],
    ]
  }

  private begin(point: Point, target: EventTarget | null): void {
    this.hasMoved = false
    this.swallowsClick = false
    // `closest` also finds the control when the press lands on something inside it, such as an
    // icon in a button.
    this.isOnControl =
      this.settings.clickEventForward && target instanceof Element && !!target.closest('a, button')
    this.book.startUserTouch(point)
  }

  private release(point: Point, isSwipe = false): void {
    this.swallowsClick = this.hasMoved
    // A drag that began on a control still counts as a pull at the page.
    if (this.isOnControl && !this.hasMoved) this.book.cancelUserTouch()
    else this.book.userStop(point, isSwipe)
  }

  private cancel(): void {
    this.forgetTouch()
    this.book.cancelUserTouch()
  }

  private noticeMove(from: Point, to: Point): void {
    // Once true it stays so for the gesture, even if the finger returns to its start.
    this.hasMoved ||= isDrag(from, to)
  }

  private findFinger({ changedTouches }: TouchEvent): Touch | undefined {
    return Array.from(changedTouches).find(({ identifier }) => identifier === this.touch?.identifier)
  }

  private pointOf({ clientX, clientY }: { clientX: number; clientY: number }): Point {
    // Measured for each event, since scrolling or resizing moves the block within the window.
    const { left, top } = this.block.getBoundingClientRect()
    return { x: clientX - left, y: clientY - top }
  }
}
