import type { BackupMediaDigest, RecipeThumbnailDigest } from '../media/identityCache'
import {
  noteDigestChange,
  readMediaDigestCache,
  readRecipeThumbnailDigestCache,
} from '../media/identityCache'
import { takePauses } from '../media/pauses'
import type { BackupBlobs } from './backupBlobs'
import { isWebAddress, resolveMediaValue } from './resolveMedia'
import { createThumbnailResolver } from './resolveThumbnail'

export type OnPicturesProgress = (progress: { completedMedia: number; totalMedia: number }) => void

const REPORT_EVERY = 5

/** Makes the pictures of a backup blobs; `expected` is how many there are. */
export function collectPictures(expected: number, onProgress?: OnPicturesProgress) {
  const blobs: BackupBlobs = new Map()
  const known = readMediaDigestCache()
  const thumbnails = readRecipeThumbnailDigestCache()
  const answers = new Map<string, Promise<string>>()
  const pause = takePauses()
  let totalMedia = expected
  let completedMedia = 0
  let externalCount = 0

  async function remember(identity: string, digest: BackupMediaDigest): Promise<void> {
    known[identity] = digest
    await noteDigestChange()
  }

  async function rememberThumbnail(key: string, thumbnail: RecipeThumbnailDigest): Promise<void> {
    thumbnails[key] = thumbnail
    await noteDigestChange()
  }

  async function resolve(value: string): Promise<string> {
    try {
      const reference = await resolveMediaValue({ blobs, known, remember }, value)
      if (reference !== undefined) return reference
      externalCount++
      return isWebAddress(value) ? value : ''
    } finally {
      completedMedia++
      if (completedMedia % REPORT_EVERY === 0 || completedMedia === totalMedia) {
        onProgress?.({ completedMedia, totalMedia })
      }
      await pause()
    }
  }

  async function resolveMedia(value: string): Promise<string> {
    const reference = value.trim()
    if (!reference) return ''
    const answer = answers.get(reference) ?? resolve(reference)
    answers.set(reference, answer)
    return answer
  }

  onProgress?.({ completedMedia, totalMedia })

  return {
    blobs,
    resolveMedia,
    resolveThumbnail: createThumbnailResolver({
      blobs,
      known: thumbnails,
      remember: rememberThumbnail,
      resolveMedia,
      resolveMade(thumbnail) {
        totalMedia++
        return resolve(thumbnail)
      },
    }),
    externalCount: () => externalCount,
  }
}
