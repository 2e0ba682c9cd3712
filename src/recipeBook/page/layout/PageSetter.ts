import type { RecipeBookData } from '../recipeBookData'
import { make } from './elements'
import { endOfLine, lettersOf } from './letters'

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

/** A text that flows over as many pages as it needs. */
export interface Block {
  text: string
  /** The element for a part of the text. */
  fragment: (text: HTMLElement, isContinued: boolean) => HTMLElement
}

/** No page has room for more. What lies beyond isn't even tried. */
const MOST_LETTERS = 5000

/**
 * Sets the pages of the book one after the other, out of sight. Only the page that is being set takes part in the
 * browser's layout: with all of them, each look at what fits would take longer than the one before.
 */
export class PageSetter {
  readonly recipePages: BookPage[] = []
  readonly contentsPages: BookPage[] = []
  page!: BookPage
  /** Where the next blocks go: the page's body, or a part of it. */
  target!: HTMLElement

  constructor(
    readonly data: RecipeBookData,
    private readonly measuring: HTMLElement,
  ) {}

  newPage(kind: PageKind, heading = this.data.copy.title): BookPage {
    const body = make('div', 'page-body')
    const element = make('section', `paper ${kind}`, make('header', '', heading), body)
    element.dataset.kind = kind
    const siblings = { recipe: this.recipePages, contents: this.contentsPages }[kind as string]
    this.page = { kind, element, body, heading, number: siblings ? siblings.length + 1 : 0 }
    siblings?.push(this.page)
    this.target = body
    this.measuring.textContent = ''
    this.measuring.append(element)
    return this.page
  }

  fits(): boolean {
    const { body } = this.page
    return body.scrollHeight <= body.clientHeight
  }

  /** Adds an element if there is room for it. */
  tryToAdd(element: HTMLElement): boolean {
    this.target.append(element)
    if (this.fits()) return true
    element.remove()
    return false
  }

  /** Sets a text, with `turnPage` wherever a page is full, and gives the page on which it begins. */
  addText({ text, fragment }: Block, turnPage: () => void): BookPage {
    let begunOn: BookPage | undefined
    let rest = text
    let isFreshPage = false
    while (true) {
      const paragraph = make('p', '', rest.slice(0, MOST_LETTERS))
      const element = fragment(paragraph, begunOn !== undefined)
      if (this.tryToAdd(element) && rest.length <= MOST_LETTERS) return begunOn ?? this.page
      this.target.append(element)
      const count = this.fill(paragraph, rest)
      if (count > 0) {
        begunOn ??= this.page
        rest = rest.slice(count)
      } else {
        element.remove()
        if (isFreshPage) throw new Error('A page has no room for a single letter')
      }
      turnPage()
      isFreshPage = true
    }
  }

  /** Leaves as much of the text in the paragraph as there is room for, and tells how long that part is. */
  private fill(paragraph: HTMLElement, text: string): number {
    const letters = lettersOf(text.slice(0, MOST_LETTERS), this.data.language)
    const set = (count: number) => {
      paragraph.textContent = letters.slice(0, count).join('')
      return this.fits()
    }
    let room = 0
    let most = letters.length
    while (room < most) {
      const middle = Math.ceil((room + most) / 2)
      if (set(middle)) room = middle
      else most = middle - 1
    }
    set(endOfLine(letters, room))
    return paragraph.textContent?.length ?? 0
  }
}
