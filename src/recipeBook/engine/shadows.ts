import type { BookPlace } from './coordinates'
import type { SheetRect } from './fold'
import { GetRotatedPoint, type Point } from './geometry'
import { FlipDirection } from './settings'
import { applyElementStyle, setElementStyleProperty } from './styles'

export interface Shadow {
  /** The end of the crease that the shadow lies along, in page coordinates. */
  start: Point
  angle: number
  width: number
  opacity: number
  direction: FlipDirection
  /** From 0 to 200; the sheet stands upright at 100. */
  progress: number
}

/** A strip along the crease, which only shows within an outline on the page. */
interface SoftLayer {
  width: number
  /** The side of the strip that lies on the crease. */
  pivot: number
  outline: Point[]
  gradient: string
}

const LAYERS = ['outerShadow', 'innerShadow', 'hardShadow', 'hardInnerShadow'] as const
type Layer = (typeof LAYERS)[number]

/** How far a soft shadow reaches beyond the end of its crease, so that it has no corner on the page. */
const OVERLAP = 100

/** The shadows that a turning sheet throws on the page beneath, and those on the sheet itself. */
export class Shadows {
  private readonly layers: Record<Layer, HTMLElement>

  constructor(
    private readonly block: HTMLElement,
    private readonly place: BookPlace,
    private readonly startZIndex: number,
  ) {
    const make = () => block.ownerDocument.createElement('div')
    this.layers = { outerShadow: make(), innerShadow: make(), hardShadow: make(), hardInnerShadow: make() }
    for (const layer of LAYERS) this.layers[layer].className = `vorla__${layer}`
    this.hide()
    this.reload()
  }

  /** Puts the layers back when the block has been emptied. */
  reload(): void {
    for (const layer of LAYERS) {
      if (!this.layers[layer].isConnected) this.block.append(this.layers[layer])
    }
  }

  hide(): void {
    for (const layer of LAYERS) setElementStyleProperty(this.layers[layer], 'display', 'none')
  }

  drawSoft(shadow: Shadow, { topLeft, topRight, bottomRight, bottomLeft }: SheetRect): void {
    const { rect } = this.place
    const { width, opacity } = shadow
    const isForward = this.drawsForward(shadow)
    const page = [
      { x: 0, y: 0 },
      { x: rect.pageWidth, y: 0 },
      { x: rect.pageWidth, y: rect.height },
      { x: 0, y: rect.height },
    ]
    this.drawAlongCrease('outerShadow', shadow, {
      width,
      pivot: isForward ? 0 : width,
      outline: page,
      gradient: `to ${isForward ? 'right' : 'left'}, ${black(opacity)}, ${black(0)}`,
    })
    const innerWidth = (width * 3) / 4
    this.drawAlongCrease('innerShadow', shadow, {
      width: innerWidth,
      pivot: isForward ? innerWidth : 0,
      outline: [topLeft, topRight, bottomRight, bottomLeft],
      gradient: `to ${isForward ? 'left' : 'right'}, ${black(opacity)} 5%, ${black(0.05)} 15%, ${black(opacity)} 35%, ${black(0)} 100%`,
    })
  }

  /** Beside the spine, on both sides of a sheet that doesn't bend. */
  drawHard(shadow: Shadow): void {
    const { rect, spine } = this.place
    const { opacity, progress } = shadow
    const lifted = progress <= 100 ? progress : 200 - progress
    const size = Math.min(((100 - lifted) * 2.5 * rect.pageWidth) / 100 + 20, rect.pageWidth)
    const isMirrored = this.drawsForward(shadow) === progress > 100
    const draw = (layer: Layer, zIndex: number, gradient: string, mirrored: boolean) =>
      applyElementStyle(
        this.layers[layer],
        `display: block; z-index: ${this.startZIndex + zIndex}; width: ${size}px; height: ${rect.height}px;
        left: ${spine}px; top: ${rect.top}px; transform-origin: 0 0; background: linear-gradient(${gradient});
        ${mirrored ? 'transform: rotateY(180deg);' : ''}`,
      )
    draw('hardShadow', 4, `to left, ${black(opacity)} 5%, ${black(0)} 100%`, isMirrored)
    draw(
      'hardInnerShadow',
      5,
      `to right, ${black((opacity * lifted) / 100)} 5%, ${black(0)} 100%`,
      !isMirrored,
    )
  }

  private drawAlongCrease(
    layer: Layer,
    shadow: Shadow,
    { width, pivot, outline, gradient }: SoftLayer,
  ): void {
    const { start } = shadow
    const isForward = this.drawsForward(shadow)
    const turn = shadow.angle + (3 * Math.PI) / 2
    const corners = outline.map(corner => {
      const fromStart = { x: isForward ? corner.x - start.x : start.x - corner.x, y: corner.y - start.y }
      const { x, y } = GetRotatedPoint(fromStart, { x: pivot, y: OVERLAP }, turn)
      return `${x}px ${y}px`
    })
    const clip = `polygon(${corners.join(', ')})`
    const { x, y } = this.place.toBlock(start, isForward ? FlipDirection.FORWARD : FlipDirection.BACK)
    applyElementStyle(
      this.layers[layer],
      `display: block; z-index: ${this.startZIndex + 10}; width: ${width}px; height: ${2 * this.place.rect.height}px;
      background: linear-gradient(${gradient}); transform-origin: ${pivot}px ${OVERLAP}px;
      transform: translate(${x - pivot}px, ${y - OVERLAP}px) rotate(${turn}rad);
      clip-path: ${clip}; -webkit-clip-path: ${clip};`,
    )
  }

  private drawsForward({ direction }: Shadow): boolean {
    return this.place.isPortrait || direction === FlipDirection.FORWARD
  }
}

const black = (opacity: number) => `rgba(0, 0, 0, ${opacity})`
