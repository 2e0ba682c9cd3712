/*
 * Supplies the book's stylesheet text and builds the two nested elements that pages are shown in.
 * The constructor sets size limits on the book's element and puts the wrapper, with the block
 * inside it, at its front. The wrapper stays in the normal flow and gives the book its height
 * through the padding set in `setOrientation`, while the absolutely placed block fills the book.
 */
import { type FlipSetting, Orientation, SizeType } from './settings'
import { setElementClass } from './styles'

export const STYLES = `
.vorla__parent {
  position: relative;
  display: block;
  box-sizing: border-box;
  transform: translate3d(0, 0, 0);
  touch-action: pan-y;
}
.vorla__block {
  position: absolute;
  width: 100%;
  height: 100%;
  box-sizing: border-box;
  perspective: 2000px;
}
.vorla__item {
  display: none;
  position: absolute;
  transform-style: preserve-3d;
}
/* A layer of its own needn't be drawn anew while a sheet moves over it. */
.vorla__item.--simple { will-change: transform; }
.vorla__block.--soft-render { perspective: none; }
.vorla__block.--soft-render .vorla__item { transform-style: flat; }
.vorla__outerShadow, .vorla__innerShadow, .vorla__hardShadow, .vorla__hardInnerShadow {
  position: absolute;
  left: 0;
  top: 0;
  pointer-events: none;
}
/* What is written under a lifted corner can still be pressed. */
.vorla__copy { pointer-events: none; }
`

/** The book's own element, and what the engine puts into it: a wrapper that keeps its shape, and a block of pages. */
export class BookElements {
  readonly wrapper: HTMLElement
  readonly block: HTMLElement

  constructor(
    readonly book: HTMLElement,
    private readonly settings: FlipSetting,
  ) {
    const { autoSize, height, maxWidth, minHeight, minWidth, size, usePortrait, width } = settings
    const isFixed = size === SizeType.FIXED
    // A book that may show one page needs room for one, any other for two: a `minWidth` of 300
    // gives 300px or 600px.
    const fewestPages = usePortrait ? 1 : 2
    book.classList.add('vorla__parent')
    book.style.minWidth = `${(isFixed ? width : minWidth) * fewestPages}px`
    book.style.minHeight = `${isFixed ? height : minHeight}px`
    if (autoSize) {
      book.style.width = '100%'
      // `maxWidth` is that of a single page, and an open book shows two.
      book.style.maxWidth = `${maxWidth * 2}px`
    }
    this.wrapper = book.ownerDocument.createElement('div')
    this.wrapper.className = 'vorla__wrapper'
    this.block = book.ownerDocument.createElement('div')
    this.block.className = 'vorla__block'
    this.wrapper.append(this.block)
    book.prepend(this.wrapper)
  }

  setOrientation(orientation: Orientation): void {
    const { autoSize, height, width } = this.settings
    const isPortrait = orientation === Orientation.PORTRAIT
    setElementClass(this.wrapper, '--portrait', isPortrait)
    setElementClass(this.wrapper, '--landscape', !isPortrait)
    // Percentage padding is measured against the width, so the height follows it without a resize
    // handler: pages of 300 by 428 give 71.33% for two side by side and 142.67% for one.
    if (autoSize) this.wrapper.style.paddingBottom = `${(height / (isPortrait ? width : 2 * width)) * 100}%`
  }
}
