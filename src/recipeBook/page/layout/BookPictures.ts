import type { PreparedImage } from '../messages'
import type { BookPage } from './PageSetter'

/** Which pages have their pictures, counted from the open one. They come in this order: the reader looks at that page. */
const NEAR = [0, 1, -1, 2, -2]

/** The pictures of the pages near the open one. The others have none: decoded, hundreds would fill the memory. */
export class BookPictures {
  private near: BookPage[] = []

  /** Takes the pictures away from the pages left behind, and gives the keys of those that are needed now. */
  keepNear(pages: BookPage[], current: number): string[] {
    const near = NEAR.map(distance => pages[current + distance]).filter(page => page !== undefined)
    for (const page of this.near) {
      if (near.includes(page)) continue
      for (const image of imagesOn(page)) {
        image.removeAttribute('src')
        setStatus(image, '…')
      }
    }
    this.near = near
    const images = near.reduce<HTMLImageElement[]>((all, page) => all.concat(imagesOn(page)), [])
    return Array.from(new Set(images.map(image => image.dataset.image ?? '')))
  }

  show(prepared: PreparedImage[], unavailable: string): void {
    const byKey = new Map(prepared.map(({ key, uri }) => [key, uri]))
    for (const page of this.near) {
      for (const image of imagesOn(page)) {
        const uri = byKey.get(image.dataset.image ?? '')
        if (uri === null) setStatus(image, unavailable, true)
        if (!uri || uri === image.src) continue
        image.onload = () => setStatus(image, '')
        image.onerror = () => {
          image.removeAttribute('src')
          setStatus(image, unavailable, true)
        }
        image.src = uri
      }
    }
  }
}

const imagesOn = ({ element }: BookPage): HTMLImageElement[] =>
  Array.from(element.querySelectorAll<HTMLImageElement>('img[data-image]'))

function setStatus(image: HTMLImageElement, text: string, isMissing = false): void {
  if (image.nextElementSibling) image.nextElementSibling.textContent = text
  image.parentElement?.classList.toggle('missing', isMissing)
}
