import { concatBytes } from '@noble/hashes/utils.js'
import { takePauses } from '../../platform/pauses'

/** Some milliseconds' work. */
const PIECE_LETTERS = 100_000

/**
 * A part of the payload as compact JSON in UTF-8. A long list is written piece by piece, with pauses in which the app
 * draws and listens; the bytes are those of the list written at once.
 */
export async function encodeSection(part: unknown): Promise<Uint8Array> {
  const encoder = new TextEncoder()
  if (!Array.isArray(part)) return encoder.encode(JSON.stringify(part))
  const pause = takePauses()
  const pieces: Uint8Array[] = []
  let text = '['
  for (const [place, element] of part.entries()) {
    text += (place > 0 ? ',' : '') + JSON.stringify(element)
    if (text.length < PIECE_LETTERS) continue
    pieces.push(encoder.encode(text))
    text = ''
    await pause()
  }
  pieces.push(encoder.encode(`${text}]`))
  return concatBytes(...pieces)
}
