/*
 * Finds or makes the small picture of each recipe for a backup. The returned function first tries
 * the recipe's own thumbnail, then one made earlier from the same cover, and draws a new one from
 * the cover's blob last. The cover must be resolved and among the blobs beforehand, since its
 * digest decides whether an earlier thumbnail still fits and its blob is what gets drawn.
 */
import { repairLocalImageUri } from '../../data/pictureFiles'
import { fileInfo } from '../../platform/files'
import { takeTurns } from '../../platform/takeTurns'
import {
  noteDigestChange,
  type RecipeThumbnailDigest,
  readRecipeThumbnailDigestCache,
} from '../media/identityCache'
import { mediaIdentity, recipeThumbnailCacheKey } from '../media/mediaIdentity'
import {
  type BackupThumbnail,
  MOST_THUMBNAIL_BYTES,
  makeRecipeBackupThumbnail,
} from '../media/recipeThumbnails'
import type { MediaResolver, ThumbnailResolver } from '../payload/buildPayload'
import { addPicture, type BackupBlobs, blobOf, digestOfReference } from './backupBlobs'

interface BackupThumbnails {
  blobs: BackupBlobs
  /** For the thumbnails that recipes have of their own. */
  resolveMedia: MediaResolver
  /** Counts a picture that has to be made first. */
  countMade<T>(making: Promise<T>): Promise<T>
}

/** Gives each recipe whose cover is in the backup a small picture: its own one, or else one made of the cover. */
export function createThumbnailResolver(thumbnails: BackupThumbnails): ThumbnailResolver {
  const { blobs, resolveMedia, countMade } = thumbnails
  // A photo takes some 50 MB while it is drawn.
  const drawInTurn = takeTurns()
  const shared = new Map<string, Promise<string | undefined>>()

  async function findOwn(own: string): Promise<string | undefined> {
    const reference = await resolveMedia(own)
    const blob = blobOf(blobs, reference)
    // An own thumbnail that is no image or is too large is passed over, and one made from the
    // cover takes its place.
    const fits = blob?.mimeType.startsWith('image/') && blob.sizeBytes <= MOST_THUMBNAIL_BYTES
    return fits ? reference : undefined
  }

  async function findOrMake(cover: string, coverSha256: string): Promise<string | undefined> {
    const key = recipeThumbnailCacheKey(mediaIdentity(cover))
    const known = readRecipeThumbnailDigestCache()[key]
    // The key comes from the cover's text alone, so a cover with new contents under the same name
    // could find the old thumbnail. Comparing the digests of the contents prevents that.
    const isOfCover = known?.sourceSha256 === coverSha256
    const thumbnail = (isOfCover && (await findMade(known))) || (await make(key, coverSha256))
    return thumbnail && addPicture(blobs, { ...thumbnail, mimeType: 'image/jpeg' })
  }

  async function make(key: string, coverSha256: string): Promise<BackupThumbnail | undefined> {
    const cover = blobs.get(coverSha256)
    const thumbnail =
      cover && (await countMade(drawInTurn(() => makeRecipeBackupThumbnail(cover, coverSha256))))
    if (!thumbnail) return undefined
    const { sha256: thumbnailSha256, contentMd5, sizeBytes, sourceUri: thumbnailUri } = thumbnail
    const made = { sourceSha256: coverSha256, thumbnailSha256, sizeBytes, contentMd5, thumbnailUri }
    readRecipeThumbnailDigestCache()[key] = made
    await noteDigestChange()
    return thumbnail
  }

  return async ({ image = '', thumbnailImage }, resolvedCover) => {
    const cover = image.trim()
    const coverSha256 = digestOfReference(resolvedCover)
    if (!cover || !coverSha256) return undefined
    const own = thumbnailImage && (await findOwn(thumbnailImage))
    if (own) return own
    const thumbnail = shared.get(cover) ?? findOrMake(cover, coverSha256)
    // Nothing is awaited between the lookup and this line, so recipes with the same cover that are
    // handled at once share one promise, and the cover is drawn no more than once for them.
    shared.set(cover, thumbnail)
    return thumbnail
  }
}

/** What an earlier backup made, while its file is there. */
async function findMade(made: RecipeThumbnailDigest): Promise<BackupThumbnail | undefined> {
  const { thumbnailSha256: sha256, sizeBytes, contentMd5, thumbnailUri } = made
  if (!sizeBytes || !contentMd5 || !thumbnailUri) return undefined
  // The documents folder may have moved since.
  for (const find of [() => thumbnailUri, () => repairLocalImageUri(thumbnailUri)]) {
    // The places are functions so that the repair runs only when the noted place has no file of
    // the right size.
    const sourceUri = await find()
    if ((await fileInfo(sourceUri)).size === sizeBytes) return { sha256, contentMd5, sizeBytes, sourceUri }
  }
  return undefined
}
