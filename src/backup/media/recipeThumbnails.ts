import { shrinkPicture } from '../../data/smallPictures'
import {
  cacheDirectory,
  deleteFile,
  documentsDirectory,
  makeDirectory,
  moveFile,
  writeInPieces,
} from '../../platform/files'
import { extensionFromMime } from '../package/mediaTexts'
import { type Digests, digestFile } from './digests'

/** Tried in turn until the picture is small enough. */
const SIZES = [
  { width: 320, quality: 0.64 },
  { width: 240, quality: 0.52 },
  { width: 160, quality: 0.42 },
]
export const MOST_THUMBNAIL_BYTES = 81_920

/** A cover as a file or in memory. */
export interface BackupCover {
  sourceUri?: string
  bytes?: Uint8Array
  mimeType: string
}

export interface BackupThumbnail extends Digests {
  sizeBytes: number
  /** Kept for the backups to come. */
  sourceUri: string
}

/** Makes the small picture of a cover that goes into the backup; nothing when it can't be made. */
export async function makeRecipeBackupThumbnail(
  { sourceUri, bytes, mimeType }: BackupCover,
  sha256: string,
): Promise<BackupThumbnail | undefined> {
  if (sourceUri) return drawThumbnail(sourceUri).catch(() => undefined)
  if (!bytes) return undefined
  const copy = `${cacheDirectory()}cloud-backup-thumbnail-source-${sha256}.${extensionFromMime(mimeType)}`
  try {
    await writeInPieces(copy, add => add(bytes))
    return await drawThumbnail(copy)
  } catch {
    return undefined
  } finally {
    await deleteFile(copy).catch(() => {})
  }
}

async function drawThumbnail(source: string): Promise<BackupThumbnail> {
  const small = await shrinkPicture(source, SIZES, MOST_THUMBNAIL_BYTES)
  try {
    const digests = await digestFile(small.uri, small.sizeBytes)
    const folder = `${documentsDirectory()}cloud_backup_media_v1/`
    const sourceUri = `${folder}recipe_thumb_${digests.sha256}.jpg`
    await makeDirectory(folder)
    await moveFile(small.uri, sourceUri)
    return { ...digests, sizeBytes: small.sizeBytes, sourceUri }
  } catch (error) {
    await deleteFile(small.uri).catch(() => {})
    throw error
  }
}
