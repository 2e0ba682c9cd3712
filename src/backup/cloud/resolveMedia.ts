import { repairLocalImageUri } from '../../data/pictureFiles'
import { clock } from '../../platform/clock'
import { cacheDirectory, fileInfo, readPart, writeInPieces } from '../../platform/files'
import { digestBytesCooperatively, digestFile } from '../media/digests'
import type { BackupMediaDigest, MediaDigests } from '../media/identityCache'
import { imageTypeOf, SIGNATURE_BYTES } from '../media/imageSignatures'
import {
  hasReusableMediaDigest,
  resolveReusableAppOwnedMediaSource,
  validatedManagedMedia,
} from '../media/knownMedia'
import { managedLocator, mediaIdentity } from '../media/mediaIdentity'
import { fetchPicture } from '../media/webPictures'
import {
  base64ToUint8Array,
  extensionFromMime,
  getDataUrlParts,
  guessMimeFromUri,
} from '../package/mediaTexts'
import { addPicture, type BackupBlobs } from './backupBlobs'

/** How long a picture that was missing or out of reach is left alone. */
const UNAVAILABLE_FOR_MS = 3_600_000

export interface BackupPictures {
  blobs: BackupBlobs
  /** What is known of the pictures, from earlier backups too. */
  known: MediaDigests
  /** Remembers something new of a picture for the next backups. */
  remember(identity: string, digest: BackupMediaDigest): Promise<void>
}

/** Makes a picture a blob and gives its reference; undefined when the backup has to do without it. */
export async function resolveMediaValue(
  pictures: BackupPictures,
  value: string,
): Promise<string | undefined> {
  if (value.startsWith('data:')) return resolveEmbedded(pictures, value)
  if (value.startsWith('file://')) return resolveFile(pictures, value)
  if (isWebAddress(value)) return resolveWebPicture(pictures, value)
  return value
}

export const isWebAddress = (value: string): boolean => /^https?:\/\//.test(value)

async function resolveEmbedded({ blobs }: BackupPictures, value: string): Promise<string> {
  const parts = getDataUrlParts(value)
  if (!parts) return value
  const bytes = base64ToUint8Array(parts.base64)
  return addPicture(blobs, {
    ...(await digestBytesCooperatively(bytes)),
    sizeBytes: bytes.length,
    mimeType: parts.mime,
    bytes,
  })
}

type DigestedFile = BackupMediaDigest & { contentMd5: string; sourceUri: string }

async function resolveFile(pictures: BackupPictures, value: string): Promise<string | undefined> {
  if (isLeftAlone(pictures.known[mediaIdentity(value)])) return undefined
  const file = (await findKnownFile(pictures, value)) ?? (await digestFoundFile(pictures, value))
  return file && addFile(pictures.blobs, file)
}

const addFile = (
  blobs: BackupBlobs,
  { sha256, contentMd5, size, mimeType, sourceUri }: DigestedFile,
): string => addPicture(blobs, { sha256, contentMd5, sizeBytes: size, mimeType, sourceUri })

const isLeftAlone = (digest: BackupMediaDigest | undefined): boolean =>
  clock.now() - (digest?.unavailableCheckedAt ?? 0) < UNAVAILABLE_FOR_MS

async function findKnownFile(
  { known, remember }: BackupPictures,
  value: string,
): Promise<DigestedFile | undefined> {
  const digest = await validatedManagedMedia(value, known)
  if (!hasReusableMediaDigest(digest)) return undefined
  const sourceUri =
    managedLocator(value) ?? (await resolveReusableAppOwnedMediaSource(value, digest))?.sourceUri
  if (!sourceUri) return undefined
  const file = { ...digest, sourceUri }
  if (sourceUri !== digest.sourceUri) await remember(mediaIdentity(value), file)
  return file
}

async function digestFoundFile(
  { known, remember }: BackupPictures,
  value: string,
): Promise<DigestedFile | undefined> {
  const identity = mediaIdentity(value)
  const sourceUri = managedLocator(value) ?? (await repairLocalImageUri(value))
  const { exists, isDirectory, size = 0, modificationTime = 0 } = await fileInfo(sourceUri)
  if (!exists || isDirectory) {
    await remember(identity, unavailable(value))
    return undefined
  }
  const mimeType = imageTypeOf(await readPart(sourceUri, 0, SIGNATURE_BYTES)) ?? guessMimeFromUri(value)
  const digest = known[identity]
  const isUnchanged =
    hasReusableMediaDigest(digest) &&
    digest.size === size &&
    modificationTime > 0 &&
    digest.modificationTime === modificationTime &&
    digest.mimeType === mimeType
  if (isUnchanged) return { ...digest, sourceUri }
  const digests = await digestFile(sourceUri, size)
  const file = { size, modificationTime, mimeType, ...digests, sourceUri }
  await remember(identity, file)
  return file
}

async function resolveWebPicture(pictures: BackupPictures, address: string): Promise<string | undefined> {
  const { blobs, known, remember } = pictures
  const digest = known[address]
  if (isLeftAlone(digest)) return undefined
  if (hasReusableMediaDigest(digest) && digest.sourceUri?.startsWith('file://')) {
    const copy = await fileInfo(digest.sourceUri)
    if (copy.exists && copy.size === digest.size)
      return addFile(blobs, { ...digest, sourceUri: digest.sourceUri })
  }
  const picture = await fetchPicture(address)
  if (!picture) {
    await remember(address, unavailable(address))
    return undefined
  }
  const { mimeType, bytes } = picture
  const digests = await digestBytesCooperatively(bytes)
  const copy = `${cacheDirectory()}cloud-backup-remote-${digests.sha256}.${extensionFromMime(mimeType)}`
  const isKept = await writeInPieces(copy, add => add(bytes)).then(
    () => true,
    () => false,
  )
  if (isKept) {
    const file = { size: bytes.length, modificationTime: 0, mimeType, ...digests, sourceUri: copy }
    await remember(address, file)
  }
  return addPicture(blobs, { ...digests, sizeBytes: bytes.length, mimeType, bytes })
}

const unavailable = (value: string): BackupMediaDigest => ({
  size: 0,
  modificationTime: 0,
  mimeType: guessMimeFromUri(value),
  sha256: '',
  sourceUri: value,
  unavailableCheckedAt: clock.now(),
})
