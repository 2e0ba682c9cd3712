import { downloadPicture, repairLocalImageUri } from '../../data/pictureFiles'
import { isWebAddress } from '../../domain/webAddresses'
import { deleteFile, fileInfo, writeInPieces } from '../../platform/files'
import { base64ToUint8Array, extensionFromMime, getDataUrlParts, guessMimeFromUri } from './mediaTexts'

/** In a package's document the name of a picture follows this. */
export const PACKAGE_ADDRESS = 'package://'
/** How long a backup waits for a picture from the web. */
export const DOWNLOAD_LIMIT_MS = 12_000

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

  async function addWritten(mime: string, write: (file: string) => Promise<void>): Promise<string> {
    const file = `${packageUri}.${waiting.length}`
    waiting.push(file)
    await write(file)
    return add(mime, file, (await fileInfo(file)).size ?? 0)
  }

  return {
    pictures,
    /** How many pictures aren't in the package: their file is gone, or the web didn't give them. */
    externalCount: () => externalCount,

    /** Gives what the document names the picture by; the empty text when there is nothing to see any more. */
    async pack(value: string): Promise<string> {
      const reference = value.trim()
      const embedded = getDataUrlParts(reference)
      if (embedded) {
        const bytes = base64ToUint8Array(embedded.base64)
        return addWritten(embedded.mime, file => writeInPieces(file, write => write(bytes)))
      }
      if (reference.startsWith('file://')) {
        let uri = reference
        let file = await fileInfo(uri)
        if (!file.exists) {
          uri = await repairLocalImageUri(reference)
          file = await fileInfo(uri)
        }
        if (file.exists && !file.isDirectory) return add(guessMimeFromUri(reference), uri, file.size ?? 0)
        externalCount++
        return ''
      }
      if (!isWebAddress(reference)) return reference
      try {
        const limit = AbortSignal.timeout(DOWNLOAD_LIMIT_MS)
        return await addWritten(guessMimeFromUri(reference), file => downloadPicture(reference, file, limit))
      } catch {
        externalCount++
        return reference
      }
    },

    async clear(): Promise<void> {
      await Promise.allSettled(waiting.map(deleteFile))
    },
  }
}
