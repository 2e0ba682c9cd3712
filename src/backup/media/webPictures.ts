import { guessMimeFromUri } from '../package/mediaTexts'

const DOWNLOAD_LIMIT_MS = 12_000

/** Fetches a picture from the web; nothing when it isn't given, or not in time. */
export async function fetchPicture(
  address: string,
): Promise<{ mimeType: string; bytes: Uint8Array } | undefined> {
  try {
    const response = await fetch(address, { signal: AbortSignal.timeout(DOWNLOAD_LIMIT_MS) })
    if (!response.ok) return undefined
    const type = response.headers.get('Content-Type')?.split(';')[0]?.trim()
    return {
      mimeType: type || guessMimeFromUri(address),
      bytes: new Uint8Array(await response.arrayBuffer()),
    }
  } catch {
    return undefined
  }
}
