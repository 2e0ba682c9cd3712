import {
  cacheDirectory,
  deleteFile,
  documentsDirectory,
  fileInfo,
  makeDirectory,
  readBase64,
  writeInPieces,
} from '../../platform/files'
import { resizePicture } from '../../platform/pictures'
import { base64ToUint8Array, extensionFromMime } from '../package/mediaTexts'

/** Tried in turn until the picture is small enough. */
const LADDER = [
  { width: 320, quality: 0.64 },
  { width: 240, quality: 0.52 },
  { width: 160, quality: 0.42 },
]
export const MOST_THUMBNAIL_BYTES = 81_920

/** A cover as a file or in memory. */
export interface CoverSource {
  sourceUri?: string
  bytes?: Uint8Array
  mimeType: string
}

/** Makes the small picture of a cover that goes into the backup, as an embedded picture; nothing when it can't be made. */
export async function makeRecipeBackupThumbnail(
  { sourceUri, bytes, mimeType }: CoverSource,
  sha256: string,
): Promise<string | undefined> {
  if (sourceUri) return drawSmall(sourceUri)
  const cache = cacheDirectory()
  if (!bytes?.length || !cache) return undefined
  const copy = `${cache}cloud-backup-thumbnail-source-${sha256}.${extensionFromMime(mimeType)}`
  try {
    await writeInPieces(copy, add => add(bytes))
    return await drawSmall(copy)
  } catch {
    return undefined
  } finally {
    await deleteFile(copy).catch(() => {})
  }
}

async function drawSmall(source: string): Promise<string | undefined> {
  for (const size of LADDER) {
    const base64 = await drawAsBase64(source, size).catch(() => '')
    if (base64 && base64ToUint8Array(base64).length <= MOST_THUMBNAIL_BYTES) {
      return `data:image/jpeg;base64,${base64}`
    }
  }
  return undefined
}

async function drawAsBase64(source: string, size: { width: number; quality: number }): Promise<string> {
  const { uri, base64 } = await resizePicture(source, { ...size, base64: true })
  try {
    return (base64?.trim() || (await readBase64(uri))).trim()
  } finally {
    await deleteFile(uri).catch(() => {})
  }
}

/** Keeps a made thumbnail for the next backups and gives its file; nothing when it can't be kept. */
export async function persistCloudBackupRecipeThumbnail(
  sha256: string,
  bytes: Uint8Array,
): Promise<string | undefined> {
  const documents = documentsDirectory()
  if (!documents || bytes.length === 0) return undefined
  const folder = `${documents}cloud_backup_media_v1/`
  const file = `${folder}recipe_thumb_${sha256}.jpg`
  try {
    await makeDirectory(folder)
    if ((await fileInfo(file)).size !== bytes.length) await writeInPieces(file, add => add(bytes))
    return file
  } catch {
    return undefined
  }
}
