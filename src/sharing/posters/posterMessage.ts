import { isRecord, parseJson } from '../../domain/json'

/** What a poster's page tells the app. */
export type PosterMessage =
  | { type: 'height'; value: number }
  /** A PNG file in base64. */
  | { type: 'picture'; value: string }
  | { type: 'failure'; value: string }

export function readPosterMessage(text: string): PosterMessage | undefined {
  const message = parseJson(text, undefined)
  if (!isRecord(message)) return
  const { type, value } = message
  if (type === 'height') {
    const height = Math.ceil(Number(value))
    return height > 0 && Number.isFinite(height) ? { type, value: height } : undefined
  }
  if ((type === 'picture' || type === 'failure') && typeof value === 'string') return { type, value }
}
