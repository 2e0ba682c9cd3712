import { repairLocalImageUri } from '../../data/pictureFiles'
import { fileInfo } from '../../platform/files'
import { takeTurns } from '../../platform/takeTurns'
import type { RecipeThumbnailDigest, RecipeThumbnailDigests } from '../media/identityCache'
import { mediaIdentity, recipeThumbnailCacheKey } from '../media/mediaIdentity'
import {
  MOST_THUMBNAIL_BYTES,
  makeRecipeBackupThumbnail,
  persistCloudBackupRecipeThumbnail,
} from '../media/recipeThumbnails'
import type { MediaResolver, ThumbnailResolver } from '../payload/buildPayload'
import { addPicture, type BackupBlobs, blobOf, digestOfReference } from './backupBlobs'

interface BackupThumbnails {
  blobs: BackupBlobs
  /** What earlier backups made, by cover. */
  known: RecipeThumbnailDigests
  /** Remembers a thumbnail for the next backups. */
  remember(key: string, thumbnail: RecipeThumbnailDigest): Promise<void>
  /** For the thumbnails that recipes have of their own. */
  resolveMedia: MediaResolver
  /** For one that this backup has made, and that nobody else will ask for. */
  resolveMade: MediaResolver
}

/** Gives each recipe whose cover is in the backup a small picture: its own one, or else one made of the cover. */
export function createThumbnailResolver(thumbnails: BackupThumbnails): ThumbnailResolver {
  const { blobs, known, remember, resolveMedia, resolveMade } = thumbnails
  // A photo takes some 50 MB while it is drawn.
  const drawInTurn = takeTurns()
  const shared = new Map<string, Promise<string | undefined>>()

  async function findOwn(own: string): Promise<string | undefined> {
    const reference = await resolveMedia(own)
    const blob = blobOf(blobs, reference)
    const fits = blob?.mimeType.startsWith('image/') && blob.sizeBytes <= MOST_THUMBNAIL_BYTES
    return fits ? reference : undefined
  }

  async function findMade(made: RecipeThumbnailDigest | undefined, coverSha256: string) {
    const { sourceSha256, thumbnailSha256: sha256, thumbnailUri, sizeBytes, contentMd5 } = made ?? {}
    if (sourceSha256 !== coverSha256 || !sha256 || !thumbnailUri || !sizeBytes || !contentMd5)
      return undefined
    const sourceUri = await findFile(thumbnailUri, sizeBytes)
    return (
      sourceUri && addPicture(blobs, { sha256, contentMd5, sizeBytes, mimeType: 'image/jpeg', sourceUri })
    )
  }

  async function make(coverSha256: string, key: string): Promise<string | undefined> {
    const cover = blobs.get(coverSha256)
    const made = cover && (await drawInTurn(() => makeRecipeBackupThumbnail(cover, coverSha256)))
    const reference = made && (await resolveMade(made))
    const thumbnail = reference && blobOf(blobs, reference)
    if (!thumbnail) return undefined
    const { sha256, sizeBytes, contentMd5, bytes } = thumbnail
    // From a file it needs no memory until it is sent.
    const file = bytes && (await persistCloudBackupRecipeThumbnail(sha256, bytes))
    if (file) Object.assign(thumbnail, { sourceUri: file, bytes: undefined })
    const thumbnailUri = thumbnail.sourceUri
    await remember(key, {
      sourceSha256: coverSha256,
      thumbnailSha256: sha256,
      sizeBytes,
      contentMd5,
      thumbnailUri,
    })
    return reference
  }

  async function findOrMake(cover: string, coverSha256: string): Promise<string | undefined> {
    const key = recipeThumbnailCacheKey(mediaIdentity(cover))
    return (await findMade(known[key], coverSha256)) ?? make(coverSha256, key)
  }

  return async ({ image = '', thumbnailImage }, resolvedCover) => {
    const cover = image.trim()
    const coverSha256 = digestOfReference(resolvedCover)
    if (!cover || !coverSha256) return undefined
    const own = thumbnailImage && (await findOwn(thumbnailImage))
    if (own) return own
    const thumbnail = shared.get(cover) ?? findOrMake(cover, coverSha256)
    shared.set(cover, thumbnail)
    return thumbnail
  }
}

/** Where a thumbnail lies now, although the documents folder may have moved. */
async function findFile(uri: string, sizeBytes: number): Promise<string | undefined> {
  for (const place of [() => uri, () => repairLocalImageUri(uri)]) {
    const file = await place()
    if ((await fileInfo(file)).size === sizeBytes) return file
  }
  return undefined
}
