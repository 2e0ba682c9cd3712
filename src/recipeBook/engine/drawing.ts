import { type BookPlace, placeBook } from './coordinates'
import type { SheetRect } from './fold'
import type { Point } from './geometry'
import type { Page } from './page'
import { FlipDirection, type FlipSetting, type Orientation, PageDensity, PageOrientation } from './settings'
import { type Shadow, Shadows } from './shadows'
import { setElementClass, setElementStyleProperty } from './styles'

interface Animation {
  frames: (() => void)[]
  frameDuration: number
  start: number
  onEnd: () => void
}

/** Draws the open pages and the turning sheet, in every frame that the display shows. */
export class Render {
  private leftPage?: Page
  private rightPage?: Page
  private bottomPage?: Page
  private flippingPage?: Page
  private frontPage?: Page
  private pageRect?: SheetRect
  private shadow?: Shadow
  private readonly shadows: Shadows
  private drawn = new Set<Page>()
  private animation?: Animation
  private lastFrameTime = 0
  private nextFrame = 0

  constructor(
    private readonly block: HTMLElement,
    private readonly place: BookPlace,
    private readonly settings: FlipSetting,
    private readonly onOrientation: (orientation: Orientation) => void,
  ) {
    this.shadows = new Shadows(block, place, settings.startZIndex)
  }

  start(): void {
    this.update()
    const draw = (time: number) => {
      this.nextFrame = requestAnimationFrame(draw)
      this.render(time)
    }
    this.nextFrame = requestAnimationFrame(draw)
  }

  stop(): void {
    cancelAnimationFrame(this.nextFrame)
  }

  /** Finds the book's place anew. */
  update(): void {
    const { rect, orientation } = placeBook(this.block.offsetWidth, this.block.offsetHeight, this.settings)
    this.place.rect = rect
    if (orientation !== this.place.orientation) this.onOrientation(orientation)
    this.setLeftPage(this.leftPage)
    this.setRightPage(this.rightPage)
  }

  reload(): void {
    this.shadows.reload()
  }

  render(timer: number): void {
    const { animation } = this
    if (animation) {
      const frame = animation.frames[Math.round((timer - animation.start) / animation.frameDuration)]
      if (frame) frame()
      else this.endAnimation(animation)
    }
    this.lastFrameTime = timer
    this.drawFrame()
  }

  startAnimation(frames: (() => void)[], duration: number, onAnimateEnd: () => void): void {
    this.finishAnimation()
    this.animation = {
      frames,
      frameDuration: duration / frames.length,
      start: this.lastFrameTime,
      onEnd: onAnimateEnd,
    }
  }

  /** Shows the end of a running animation at once. */
  finishAnimation(): void {
    const { animation } = this
    if (!animation) return
    animation.frames[animation.frames.length - 1]?.()
    this.endAnimation(animation)
  }

  setLeftPage(page: Page | undefined): void {
    this.leftPage = page
    page?.setOrientation(PageOrientation.LEFT)
  }

  setRightPage(page: Page | undefined): void {
    this.rightPage = page
    page?.setOrientation(PageOrientation.RIGHT)
  }

  setBottomPage(page: Page | undefined): void {
    this.bottomPage = page
    page?.setOrientation(this.isBack ? PageOrientation.LEFT : PageOrientation.RIGHT)
  }

  setFlippingPage(page: Page | undefined): void {
    this.flippingPage = page
    const isLeft = !this.place.isPortrait && !this.isBack
    page?.setOrientation(isLeft ? PageOrientation.LEFT : PageOrientation.RIGHT)
  }

  /** The other face of the turning sheet, which lies flat where a single page isn't lifted yet. */
  setFrontPage(page: Page | undefined): void {
    this.frontPage = page
  }

  setPageRect(pageRect: SheetRect): void {
    this.pageRect = pageRect
  }

  setDirection(direction: FlipDirection): void {
    this.place.direction = direction
  }

  /** The shadow widens and fades while the sheet turns; progress is that of the fold, up to 100. */
  setShadowData(pos: Point | undefined, angle: number, progress: number, direction: FlipDirection): void {
    if (!this.settings.drawShadow || !pos) return
    this.shadow = {
      start: pos,
      angle,
      width: (this.place.rect.pageWidth * 3 * progress) / 400,
      opacity: (this.settings.maxShadowOpacity * (100 - progress)) / 100,
      direction,
      progress: progress * 2,
    }
  }

  clearShadow(): void {
    this.shadow = undefined
    this.shadows.hide()
  }

  drawFrame(): void {
    const { leftPage, rightPage, bottomPage, flippingPage, frontPage } = this
    const decisive = flippingPage ? [flippingPage] : [leftPage, rightPage]
    // Without depth, the browser needs no layer of its own for each page whose outline changes.
    setElementClass(this.block, '--soft-render', !decisive.some(isHard))
    this.hideOthers([leftPage, rightPage, bottomPage, flippingPage, frontPage])
    bottomPage?.syncTemporaryCopy()

    if (this.place.isPortrait && flippingPage && bottomPage && frontPage) {
      this.drawPortraitTurn(flippingPage, bottomPage, frontPage)
    } else {
      this.drawSpread()
    }
    if (!this.shadow || !flippingPage || !this.pageRect) return
    if (isHard(flippingPage)) this.shadows.drawHard(this.shadow)
    else this.shadows.drawSoft(this.shadow, this.pageRect)
  }

  private get isBack(): boolean {
    return this.place.direction === FlipDirection.BACK
  }

  private endAnimation(animation: Animation): void {
    this.animation = undefined
    animation.onEnd()
  }

  /** A book may have a thousand pages: only those of the last frame can still be in sight. */
  private hideOthers(pages: (Page | undefined)[]): void {
    const seen = new Set(pages.filter(page => !!page))
    for (const page of this.drawn) {
      if (!seen.has(page)) setElementStyleProperty(page.element, 'display', 'none')
    }
    this.drawn = seen
  }

  private drawPortraitTurn(flipping: Page, bottom: Page, front: Page): void {
    this.raise(flipping, 5)
    if (isHard(flipping)) {
      const angle = flipping.getHardAngle()
      this.drawAtRest(bottom, PageOrientation.RIGHT)
      this.raise(front, 4).drawPortraitHard(angle, false)
      flipping.drawPortraitHard(angle, true)
    } else {
      this.drawAtRest(front, PageOrientation.RIGHT)
      this.raise(bottom, 3).drawPortraitSoft()
      flipping.drawPortraitSoft()
    }
  }

  private drawSpread(): void {
    const { leftPage, rightPage, bottomPage, flippingPage } = this
    // The page that turns away on a hard sheet is the other face of that sheet.
    const turnsHard = flippingPage && isHard(flippingPage)
    if (leftPage && turnsHard && this.isBack) this.drawOtherFace(leftPage, flippingPage)
    else if (leftPage) this.drawAtRest(leftPage, PageOrientation.LEFT)
    if (rightPage && turnsHard && !this.isBack) this.drawOtherFace(rightPage, flippingPage)
    else if (rightPage) this.drawAtRest(rightPage, PageOrientation.RIGHT)

    // A cover alone has nothing beside it.
    if (bottomPage && bottomPage !== flippingPage) {
      this.raise(bottomPage, 3).draw(flippingPage?.getDrawingDensity())
    }
    if (flippingPage) this.raise(flippingPage, 5).draw()
  }

  private drawAtRest(page: Page, side: PageOrientation): void {
    this.raise(page, 1).simpleDraw(side)
  }

  private drawOtherFace(page: Page, sheet: Page): void {
    page.setHardDrawingAngle(180 + sheet.getHardAngle())
    this.raise(page, 5).draw(PageDensity.HARD)
  }

  private raise(page: Page, level: number): Page {
    page.zIndex = this.settings.startZIndex + level
    return page
  }
}

const isHard = (page: Page | undefined) => page?.getDrawingDensity() === PageDensity.HARD
