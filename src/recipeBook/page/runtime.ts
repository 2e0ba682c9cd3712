// Runs in the page of the recipe book, after the engine.
import type {} from '../engine/script'

const element = document.getElementById('book')
if (element) {
  const pages = [...element.querySelectorAll<HTMLElement>('.paper')]
  const { clientWidth: width, clientHeight: height } = element
  const book = new window.Vorla.PageFlip(element, {
    width,
    height,
    size: 'fixed',
    usePortrait: true,
    autoSize: false,
    showCover: false,
    drawShadow: true,
    maxShadowOpacity: 0.2,
    flippingTime: 450,
    mobileScrollSupport: true,
    showPageCorners: true,
    disableFlipByClick: false,
  })
  book.loadFromHTML(pages)
}
