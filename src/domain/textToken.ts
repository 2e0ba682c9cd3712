/** A whole number below 2³² that hardly two texts share (FNV-1a over UTF-16). */
export function hashText(text: string): number {
  let hash = 0x811c9dc5
  for (let index = 0; index < text.length; index++) {
    hash = Math.imul(hash ^ text.charCodeAt(index), 0x01000193)
  }
  return hash >>> 0
}

/** The same in at most seven letters and digits, for the key or file name of something that a long text names. */
export const textToken = (text: string): string => hashText(text).toString(36)

/** A letter or digit for each random byte, for the name of something new. */
export const randomToken = (bytes: Uint8Array): string =>
  Array.from(bytes, byte => (byte % 36).toString(36)).join('')
