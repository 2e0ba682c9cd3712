import type { BookColors } from './bookColors'
import type { PageKind } from './layout/PageSetter'

/** What the page tells the app. */
export type PageMessage =
  | {
      type: 'page'
      /** The place of the open page, counted from 1. */
      current: number
      total: number
      kind: PageKind
      /** Its number among the pages of recipes, or among those of the contents, and how many of these there are. */
      number: number
      count: number
      /** Whether a finger has turned it. */
      turned: boolean
    }
  | { type: 'images'; keys: string[] }
  | { type: 'error' }

/** A picture as a data address; null when it can't be had. */
export interface PreparedImage {
  key: string
  uri: string | null
}

/** What the app can ask of the page. */
export interface RecipeBookControls {
  next(): void
  previous(): void
  turnTo(index: number): void
  /** Shows where the open page is listed. */
  contents(): void
  setImages(images: PreparedImage[]): void
  setColors(colors: BookColors): void
  report(turned?: boolean): void
}

declare global {
  interface Window {
    recipeBook: RecipeBookControls
    ReactNativeWebView?: { postMessage(text: string): void }
  }
}
