import { takePauses } from '../media/pauses'

/**
 * A part of the payload as compact JSON in UTF-8. A long list is written element by element, with pauses in which the
 * app draws and listens; the bytes are those of the list written at once.
 */
export async function encodeSection(part: unknown): Promise<Uint8Array> {
  const encoder = new TextEncoder()
  if (!Array.isArray(part)) return encoder.encode(JSON.stringify(part))
  const pause = takePauses()
  const pieces = [encoder.encode('[')]
  for (const [place, element] of part.entries()) {
    pieces.push(encoder.encode((place > 0 ? ',' : '') + JSON.stringify(element)))
    await pause()
  }
  pieces.push(encoder.encode(']'))
  return join(pieces)
}

function join(pieces: Uint8Array[]): Uint8Array {
  const bytes = new Uint8Array(pieces.reduce((sum, { length }) => sum + length, 0))
  let end = 0
  for (const piece of pieces) {
    bytes.set(piece, end)
    end += piece.length
  }
  return bytes
}
