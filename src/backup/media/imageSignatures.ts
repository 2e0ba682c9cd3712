/** The pictures that every browser shows, each with how its bytes begin. */
const SIGNATURES: Record<string, (bytes: Uint8Array) => boolean> = {
  'image/jpeg': bytes => beginsWith(bytes, [0xff, 0xd8, 0xff]),
  'image/png': bytes => beginsWith(bytes, [0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]),
  'image/webp': bytes => beginsWith(bytes, letters('RIFF')) && beginsWith(bytes.subarray(8), letters('WEBP')),
}

/** How much of a file tells its type. */
export const SIGNATURE_BYTES = 12

export const isWebImageType = (mimeType: string): boolean => Object.hasOwn(SIGNATURES, mimeType)

/** The type of a picture by its first bytes; nothing for any other than these. */
export const imageTypeOf = (bytes: Uint8Array): string | undefined =>
  Object.keys(SIGNATURES).find(mimeType => SIGNATURES[mimeType]?.(bytes))

const letters = (text: string): number[] => [...text].map(letter => letter.charCodeAt(0))

const beginsWith = (bytes: Uint8Array, start: number[]): boolean =>
  start.every((byte, place) => bytes[place] === byte)
