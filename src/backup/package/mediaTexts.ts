/** What the ending of an address says about its picture. */
export function guessMimeFromUri(address: string): string {
  const path = (address.split('?')[0] ?? '').toLowerCase()
  const [, ending = ''] = /\.(png|webp|gif|heic|heif)$/.exec(path) ?? []
  if (ending === 'heif') return 'image/heic'
  return ending ? `image/${ending}` : 'image/jpeg'
}

export function extensionFromMime(mime: string): string {
  const [, type = 'jpg'] = /^image\/(png|webp|gif|heic|heif)$/.exec(mime) ?? []
  return type
}

/** The type and the Base64 text of an embedded picture; nothing for any other text. */
export function getDataUrlParts(value: string): { mime: string; base64: string } | undefined {
  const [, mime, base64] = /^data:([^;,]+);base64,([\s\S]*)$/.exec(value) ?? []
  return mime === undefined || base64 === undefined ? undefined : { mime, base64 }
}

/** Never fails: letters that aren't Base64 are passed over, and "=" ends the text. */
export function base64ToUint8Array(text: string): Uint8Array {
  const letters = (text.split('=', 1)[0] ?? '').replace(/[^A-Za-z0-9+/]/g, '')
  // One letter left over says nothing: it takes two to write a byte.
  const decoded = atob(letters.length % 4 === 1 ? letters.slice(0, -1) : letters)
  const bytes = new Uint8Array(decoded.length)
  for (let place = 0; place < bytes.length; place++) bytes[place] = decoded.charCodeAt(place)
  return bytes
}

/** How many bytes become letters at once. Only a multiple of three leaves no filling "=" between two pieces. */
const PIECE_BYTES = 3 * 4096

export function uint8ArrayToBase64(bytes: Uint8Array): string {
  let text = ''
  for (let start = 0; start < bytes.length; start += PIECE_BYTES) {
    text += btoa(String.fromCharCode(...bytes.subarray(start, start + PIECE_BYTES)))
  }
  return text
}
