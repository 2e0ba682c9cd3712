import type { RecipeBookData } from '../recipeBookData'
import { make } from './elements'

export type PageKind = 'cover' | 'overview' | 'contents' | 'recipe' | 'end'

export interface BookPage {
  kind: PageKind
  element: HTMLElement
  /** Holds what is set on the page. */
  body: HTMLElement
  /** What stands at its head. */
  heading: string
  /** Its place among the pages of recipes, or among those of the contents; counted from 1. */
  number: number
  /** The page of the contents that leads here. */
  listedOn?: BookPage
}

/** Something to set on a page: a text, a picture, a list. */
export interface Piece {
  element: HTMLElement
  /** Heads what follows, so it never ends a page. */
  isLabel?: boolean
  /**
   * Leaves on the page what there is room for, and gives the rest. Without it, or when it gives nothing, the piece goes
   * to the next page whole. On a fresh page it stands alone.
   */
  divide?: (setter: PageSetter, isFreshPage: boolean) => Piece[] | undefined
}

/** More than a page holds, unless they are all next to nothing. */
const MANY_PIECES = 30

/** What closer setting can gain, in pixels. */
const MOST_TIGHTENED = 60
/** Below a box. */
const SHADOW = 2

/**
 * Sets the pages of the book one after the other, out of sight. The browser lays out only the page in work, and once for
 * all that may stand on it: with every page, and for each piece anew, a large library would take ten times as long.
 */
export class PageSetter {
  readonly recipePages: BookPage[] = []
  readonly contentsPages: BookPage[] = []
  private readonly pages = new Map<Element | null, BookPage>()
  /** The one in work. */
  page!: BookPage

  constructor(
    readonly data: RecipeBookData,
    private readonly measuring: HTMLElement,
  ) {}

  newPage(kind: PageKind, heading = this.data.copy.title): BookPage {
    const body = make('div', 'page-body')
    const element = make('section', `paper ${kind}`, make('header', '', heading), body)
    element.dataset.kind = kind
    const counted = { recipe: this.recipePages, contents: this.contentsPages }[kind as string]
    this.page = { kind, element, body, heading, number: counted ? counted.length + 1 : 0 }
    counted?.push(this.page)
    this.pages.set(element, this.page)
    this.workOn(this.page)
    return this.page
  }

  workOn(page: BookPage): void {
    this.page = page
    this.measuring.textContent = ''
    this.measuring.append(page.element)
  }

  /** Where a piece begins. */
  pageOf({ element }: Piece): BookPage | undefined {
    return this.pages.get(element.closest('.paper'))
  }

  /** The height that is left below the top of an element. */
  roomBelow(element: Element, side: 'top' | 'bottom'): number {
    return this.page.body.getBoundingClientRect().bottom - element.getBoundingClientRect()[side]
  }

  fits(element: Element): boolean {
    return this.roomBelow(element, 'bottom') >= SHADOW
  }

  /** Sets pieces one below the other, from a fresh page on, with `turnPage` wherever a page is full. */
  set(pieces: Piece[], turnPage: () => void): void {
    const waiting = [...pieces]
    let isFreshPage = true
    while (waiting.length > 0) {
      const tried = waiting.slice(0, MANY_PIECES)
      this.page.body.append(...tried.map(({ element }) => element))
      this.tighten(tried, waiting)
      let end = tried.findIndex(({ element }) => !this.fits(element))
      const last = tried[end]
      if (!last) {
        waiting.splice(0, tried.length)
        isFreshPage = false
        continue
      }
      for (const { element } of tried.slice(end + 1)) element.remove()
      const rest = last.divide?.(this, isFreshPage && end === 0)
      if (rest) {
        waiting.splice(0, end + 1, ...rest)
      } else {
        while (tried[end - 1]?.isLabel) end--
        // On a very low page: better cut off at its foot than no book at all.
        if (isFreshPage && end === 0) end = 1
        for (const { element } of tried.slice(end)) element.remove()
        waiting.splice(0, end)
      }
      turnPage()
      isFreshPage = true
    }
  }

  /** Sets the last pieces closer together where that saves a page. */
  private tighten(tried: Piece[], waiting: Piece[]): void {
    const last = tried[tried.length - 1]?.element
    if (!last || tried.length < waiting.length || this.fits(last)) return
    if (this.roomBelow(last, 'bottom') < -MOST_TIGHTENED) return
    this.page.body.classList.add('tight')
    if (!this.fits(last)) this.page.body.classList.remove('tight')
  }
}
