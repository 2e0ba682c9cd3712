import { extractFirstUrl } from '../domain/webAddresses'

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

export const MOST_IMPORT_IMAGES = 9
export const LONGEST_IMPORT_TEXT = 2000

export type ImportInputError =
  'RECIPE_IMPORT_INPUT_EMPTY' | 'RECIPE_IMPORT_IMAGE_COUNT_INVALID' | 'RECIPE_IMPORT_TEXT_TOO_LONG'

/** A text with a link in it stands for what the link leads to. Null when there is nothing to import. */
export function classifyRecipeImportText(sourceText: string): RecipeImportInput | null {
  const text = sourceText.trim()
  if (!text) return null
  const url = extractFirstUrl(text)
  if (!url) return { kind: 'manual', text: sourceText, images: [] }
  return text === url ? { kind: 'link', url } : { kind: 'link', url, sourceText }
}

/** What keeps an input from being imported, or null. */
export function validateImportInput(input: RecipeImportInput): ImportInputError | null {
  if (input.kind === 'link') return input.url.trim() ? null : 'RECIPE_IMPORT_INPUT_EMPTY'
  const text = input.text?.trim() ?? ''
  if (input.images.length > MOST_IMPORT_IMAGES) return 'RECIPE_IMPORT_IMAGE_COUNT_INVALID'
  if (text.length > LONGEST_IMPORT_TEXT) return 'RECIPE_IMPORT_TEXT_TOO_LONG'
  return input.images.length === 0 && !text ? 'RECIPE_IMPORT_INPUT_EMPTY' : null
}
