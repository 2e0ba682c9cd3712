import { Html } from '../../domain/html'

/** The pictures of a document, each a data URI. A document shows no others. */
export type ShareImageData = Record<string, string>

export const sharePdfCoverImageKey = (recipeId: number): string => `recipe:${recipeId}:cover`
export const sharePdfStepImageKey = (recipeId: number, stepIndex: number): string =>
  `recipe:${recipeId}:step:${stepIndex}`

const EMBEDDED_PICTURE = /^data:image\/(?:jpeg|jpg|png|gif|webp);base64,[a-z0-9+/=]+$/i

/** What an image element may show, if it is that. */
export function escapeSharePdfImageSource(value: unknown): Html | undefined {
  const source = String(value ?? '').trim()
  // None of its letters needs escaping.
  return EMBEDDED_PICTURE.test(source) ? new Html(source) : undefined
}
