import { isWebAddress } from '../../domain/webAddresses'
import { takePauses } from '../../platform/pauses'
import type { BackupBlobs } from './backupBlobs'
import { resolveMediaValue } from './resolveMedia'
import { createThumbnailResolver } from './resolveThumbnail'

export type OnPicturesProgress = (progress: { completedMedia: number; totalMedia: number }) => void

const REPORT_EVERY = 5

/** Makes the pictures of a backup blobs; `expected` is how many there are. */
export function collectPictures(expected: number, onProgress?: OnPicturesProgress) {
  const blobs: BackupBlobs = new Map()
  const answers = new Map<string, Promise<string>>()
  const pause = takePauses()
  let [completedMedia, totalMedia, externalCount] = [0, expected, 0]

  async function count<T>(resolution: Promise<T>): Promise<T> {
    try {
      return await resolution
    } finally {
      completedMedia++
      if (completedMedia % REPORT_EVERY === 0 || completedMedia === totalMedia) {
        onProgress?.({ completedMedia, totalMedia })
      }
      await pause()
    }
  }

  async function resolve(value: string): Promise<string> {
    const reference = await count(resolveMediaValue(blobs, value))
    if (reference !== undefined) return reference
    externalCount++
    return isWebAddress(value) ? value : ''
  }

  async function resolveMedia(value: string): Promise<string> {
    const reference = value.trim()
    if (!reference) return ''
    const answer = answers.get(reference) ?? resolve(reference)
    answers.set(reference, answer)
    return answer
  }

  const resolveThumbnail = createThumbnailResolver({
    blobs,
    resolveMedia,
    countMade(making) {
      totalMedia++
      return count(making)
    },
  })

  onProgress?.({ completedMedia, totalMedia })
  return { blobs, resolveMedia, resolveThumbnail, externalCount: () => externalCount }
}
