import { repairLocalImageUri } from '../../data/pictureFiles'
import { deleteFile, fileInfo, writeInPieces } from '../../platform/files'
import { base64ToUint8Array, extensionFromMime, getDataUrlParts, guessMimeFromUri } from './mediaTexts'

/** In a package's document the name of a picture follows this. */
export const PACKAGE_ADDRESS = 'package://'
const DOWNLOAD_LIMIT_MS = 12_000

export interface PackedPicture {
  /** In the package. */
  name: string
  /** The file that holds the picture now. */
  uri: string
  sizeBytes: number
}

/** Collects the pictures of a package. What is no file yet waits in one beside the package until `clear`. */
export function packPictures(packageUri: string) {
  const pictures: PackedPicture[] = []
  const waiting: string[] = []
  let externalCount = 0

  function add(mime: string, uri: string, sizeBytes: number): string {
    const name = `media/${pictures.length}.${extensionFromMime(mime)}`
    pictures.push({ name, uri, sizeBytes })
    return PACKAGE_ADDRESS + name
  }

  async function addBytes(mime: string, bytes: Uint8Array): Promise<string> {
    const file = `${packageUri}.${waiting.length}`
    waiting.push(file)
    await writeInPieces(file, write => write(bytes))
    return add(mime, file, bytes.length)
  }

  return {
    pictures,
    /** How many pictures aren't in the package: their file is gone, or the web didn't give them. */
    externalCount: () => externalCount,

    /** Gives what the document names the picture by; the empty text when there is nothing to see any more. */
    async pack(value: string): Promise<string> {
      const reference = value.trim()
      const embedded = getDataUrlParts(reference)
      if (embedded) return addBytes(embedded.mime, base64ToUint8Array(embedded.base64))
      if (reference.startsWith('file://')) {
        const uri = await repairLocalImageUri(reference)
        const { exists, isDirectory, size = 0 } = await fileInfo(uri)
        if (exists && !isDirectory) return add(guessMimeFromUri(reference), uri, size)
        externalCount++
        return ''
      }
      if (!/^https?:\/\//.test(reference)) return reference
      const download = await fetchPicture(reference).catch(() => undefined)
      if (download) return addBytes(download.mime, download.bytes)
      externalCount++
      return reference
    },

    async clear(): Promise<void> {
      await Promise.allSettled(waiting.map(deleteFile))
    },
  }
}

async function fetchPicture(address: string): Promise<{ mime: string; bytes: Uint8Array } | undefined> {
  const response = await fetch(address, { signal: AbortSignal.timeout(DOWNLOAD_LIMIT_MS) })
  if (!response.ok) return undefined
  const type = response.headers.get('Content-Type')?.split(';')[0]?.trim()
  return { mime: type || guessMimeFromUri(address), bytes: new Uint8Array(await response.arrayBuffer()) }
}
