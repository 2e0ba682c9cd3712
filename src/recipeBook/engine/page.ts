import type { BookPlace } from './coordinates'
import { GetRotatedPoint, type Point } from './geometry'
import { FlipDirection, PageDensity, PageOrientation } from './settings'
import { applyElementStyle, setElementClass } from './styles'

const ORIGIN: Point = { x: 0, y: 0 }

/** A page of the book, and how it is drawn: at rest or as a part of a turn. */
export class Page {
  /** Where it lies in the order of the things that overlap. */
  zIndex = 0
  /** During a turn: a corner in page coordinates, an angle around it, and what can be seen of the page. */
  position = ORIGIN
  angle = 0
  area: Point[] = []

  private density: PageDensity
  private drawingDensity: PageDensity
  private orientation: PageOrientation = PageOrientation.RIGHT
  private hardAngle = 0
  private hardDrawingAngle = 0
  private copy?: Page

  constructor(
    readonly element: HTMLElement,
    private readonly place: BookPlace,
    density: PageDensity = element.dataset.density === PageDensity.HARD ? PageDensity.HARD : PageDensity.SOFT,
  ) {
    this.density = density
    this.drawingDensity = density
    element.classList.add('vorla__item')
    this.setDrawingDensity(density)
  }

  getDensity(): PageDensity {
    return this.density
  }

  setDensity(density: PageDensity): void {
    this.density = density
    this.drawingDensity = density
  }

  getDrawingDensity(): PageDensity {
    return this.drawingDensity
  }

  /** For one turn: beside a hard page, a soft one turns hard too. */
  setDrawingDensity(density: PageDensity): void {
    this.drawingDensity = density
    setElementClass(this.element, '--soft', density === PageDensity.SOFT)
    setElementClass(this.element, '--hard', density === PageDensity.HARD)
  }

  setOrientation(orientation: PageOrientation): void {
    this.orientation = orientation
    setElementClass(this.element, '--left', orientation === PageOrientation.LEFT)
    setElementClass(this.element, '--right', orientation === PageOrientation.RIGHT)
  }

  /** In degrees. */
  setHardAngle(angle: number): void {
    this.hardAngle = angle
    this.hardDrawingAngle = angle
  }

  getHardAngle(): number {
    return this.hardAngle
  }

  setHardDrawingAngle(angle: number): void {
    this.hardDrawingAngle = angle
  }

  simpleDraw(orient: PageOrientation): void {
    const { left, top } = this.place.rect
    const x = orient === PageOrientation.RIGHT ? this.place.spine : left
    setElementClass(this.element, '--simple', true)
    this.style(`left: ${x}px; top: ${top}px;`)
  }

  draw(tempDensity = this.drawingDensity): void {
    setElementClass(this.element, '--simple', false)
    if (tempDensity === PageDensity.HARD) this.drawHard()
    else this.drawSoft()
  }

  /** With one page at a time, both directions show the same picture: a sheet that hinges on the page's left edge. */
  drawPortraitSoft(): void {
    setElementClass(this.element, '--simple', false)
    const { x, y } = this.place.toBlock(this.position, FlipDirection.FORWARD)
    this.drawFolded({ x, y }, point => ({ x: point.x - this.position.x, y: point.y - this.position.y }))
  }

  /** A rigid cover, seen from outside until it stands upright and from inside after that. */
  drawPortraitHard(angle: number, inside: boolean): void {
    const { pageWidth, top } = this.place.rect
    setElementClass(this.element, '--simple', false)
    // The inner face hinges on its right edge.
    const turn = inside ? `rotateY(${180 - angle}deg) translateX(${-pageWidth}px)` : `rotateY(${-angle}deg)`
    this.style(
      `left: 0; top: 0; transform-origin: 0 0; transform-style: flat; ${BACK_HIDDEN}
      transform: translate3d(${this.place.spine}px, ${top}px, 0) ${turn};`,
      inside === angle > 90,
    )
  }

  /** A second element with this page's look, for when both are seen at once; `blank` without what is written on it. */
  newTemporaryCopy(includeHard = false, blank = false): Page {
    if (this.drawingDensity === PageDensity.HARD && !includeHard) return this
    if (!this.copy) {
      const element = this.element.cloneNode(!blank) as HTMLElement
      element.removeAttribute('style')
      element.classList.add('vorla__copy')
      this.element.parentElement?.append(element)
      this.copy = new Page(element, this.place, this.drawingDensity)
    }
    return this.copy
  }

  getTemporaryCopy(): Page | undefined {
    return this.copy
  }

  /** Pictures that have reached this page since it was copied. */
  syncTemporaryCopy(): void {
    if (!this.copy) return
    const copies = picturesOf(this.copy.element)
    picturesOf(this.element).forEach((picture, index) => {
      const copy = copies[index]
      if (!copy) return
      const source = picture.getAttribute('src')
      if (source === null) copy.removeAttribute('src')
      else if (copy.getAttribute('src') !== source) copy.src = source
      const [caption, copiedCaption] = [picture.nextElementSibling, copy.nextElementSibling]
      if (caption && copiedCaption && copiedCaption.textContent !== caption.textContent) {
        copiedCaption.textContent = caption.textContent
      }
    })
  }

  hideTemporaryCopy(): void {
    this.copy?.element.remove()
    this.copy = undefined
  }

  private drawSoft(): void {
    const isForward = this.place.direction === FlipDirection.FORWARD
    const { position } = this
    this.drawFolded(this.place.toBlock(position), point => ({
      x: isForward ? point.x - position.x : position.x - point.x,
      y: point.y - position.y,
    }))
  }

  /** Turned around its upper left corner, which goes to a place, and cut to what can be seen. */
  private drawFolded(corner: Point, fromCorner: (point: Point) => Point): void {
    const outline = this.area.map(point => {
      const { x, y } = GetRotatedPoint(fromCorner(point), ORIGIN, this.angle)
      return `${x}px ${y}px`
    })
    const clip = `polygon(${outline.join(', ')})`
    this.style(
      `left: 0; top: 0; transform-origin: 0 0; clip-path: ${clip}; -webkit-clip-path: ${clip};
      transform: translate(${corner.x}px, ${corner.y}px) ${this.angle === 0 ? '' : `rotate(${this.angle}rad)`};`,
    )
  }

  private drawHard(): void {
    const { left, top, pageWidth } = this.place.rect
    const isLeft = this.orientation === PageOrientation.LEFT
    this.style(
      `left: 0; top: 0; transform-origin: ${isLeft ? pageWidth : 0}px 0; ${BACK_HIDDEN}
      transform: translate3d(${isLeft ? left : this.place.spine}px, ${top}px, 0) rotateY(${this.hardDrawingAngle}deg);`,
    )
  }

  private style(rest: string, isShown = true): void {
    const { pageWidth, height } = this.place.rect
    applyElementStyle(
      this.element,
      `position: absolute; display: ${isShown ? 'block' : 'none'}; z-index: ${this.zIndex};
      width: ${pageWidth}px; height: ${height}px; ${rest}`,
    )
  }
}

const BACK_HIDDEN = 'backface-visibility: hidden; -webkit-backface-visibility: hidden;'

const picturesOf = (element: Element) => [...element.querySelectorAll<HTMLImageElement>('img[data-image]')]
