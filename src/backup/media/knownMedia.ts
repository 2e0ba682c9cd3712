import { repairLocalImageUri } from '../../data/pictureFiles'
import { fileInfo, readPart } from '../../platform/files'
import { digestFile, isSha256 } from './digests'
import { type BackupMediaDigest, type MediaDigests, noteDigestChange } from './identityCache'
import { imageTypeOf, SIGNATURE_BYTES } from './imageSignatures'
import {
  isImmutableAppOwnedMediaUri,
  isInCurrentDocumentDirectory,
  managedLocator,
  mediaIdentity,
} from './mediaIdentity'

/**
 * What the cache knows of a picture, true to its file: a file of the app is digested again when it has changed, and
 * gives nothing when it is none that every browser shows any more. Only inside the cache's lock.
 */
export async function validatedManagedMedia(
  value: string,
  media: MediaDigests,
): Promise<BackupMediaDigest | undefined> {
  const identity = mediaIdentity(value)
  const [entry, locator] = [media[identity], managedLocator(value)]
  if (!entry || !locator) return entry
  const now = await inspect(locator, entry).catch(() => undefined)
  if (!now || now === entry) return now
  media[identity] = now
  await noteDigestChange()
  return now
}

async function inspect(locator: string, entry: BackupMediaDigest): Promise<BackupMediaDigest | undefined> {
  const { exists, isDirectory, size = 0, modificationTime = 0 } = await fileInfo(locator)
  if (!exists || isDirectory || size <= 0) return undefined
  const mimeType = imageTypeOf(await readPart(locator, 0, SIGNATURE_BYTES))
  if (!mimeType) return undefined
  const isUnchanged =
    entry.size === size &&
    modificationTime > 0 &&
    entry.modificationTime === modificationTime &&
    entry.mimeType === mimeType &&
    isSha256(entry.sha256)
  if (isUnchanged) return entry
  const digests = await digestFile(locator, size)
  const after = await fileInfo(locator)
  const hasChanged = after.size !== size || (after.modificationTime ?? 0) !== modificationTime
  if (hasChanged) return undefined
  const { unavailableCheckedAt: _, ...known } = entry
  return { ...known, size, modificationTime, mimeType, ...digests, sourceUri: locator }
}

/** What is known of a picture whose file need not be read again. */
export type ReusableMediaDigest = BackupMediaDigest & { contentMd5: string }

export const hasReusableMediaDigest = (entry: BackupMediaDigest | undefined): entry is ReusableMediaDigest =>
  !!entry &&
  /^[0-9a-f]{64}$/i.test(entry.sha256) &&
  !!entry.contentMd5 &&
  entry.size >= 0 &&
  !entry.unavailableCheckedAt

/** Where a picture with a known digest can be read now, although the documents folder may have moved. */
export async function resolveReusableAppOwnedMediaSource(
  value: string,
  entry: BackupMediaDigest | undefined,
): Promise<{ sourceUri: string; relocated: boolean } | undefined> {
  if (!isImmutableAppOwnedMediaUri(value) || !hasReusableMediaDigest(entry)) return undefined
  const candidate = entry.sourceUri ?? value
  const sourceUri = await repairLocalImageUri(candidate)
  if (!isInCurrentDocumentDirectory(sourceUri)) return undefined
  const { exists, size } = await fileInfo(sourceUri)
  return exists && size === entry.size ? { sourceUri, relocated: sourceUri !== candidate } : undefined
}
