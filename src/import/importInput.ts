/** A picked photo. */
export interface ImportImage {
  id: string
  localUri: string
  /** Its place among the photos, counted from 0. */
  order: number
}

/** What the user hands over to be read: a link, or a text, or up to nine photos with or without one. */
export type RecipeImportInput =
  | {
      kind: 'link'
      url: string
      /** The whole pasted text, when it held more than the address. */
      sourceText?: string
    }
  | { kind: 'manual'; text?: string; images: ImportImage[] }

/** Asks the back end to tell this phone when a recipe is ready. */
export interface ImportCompletionNotificationRequest {
  expo_push_token: string
  language: string
  batch_id: string
  url: string
}
