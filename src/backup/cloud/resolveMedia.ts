/*
 * Turns a picture value into a blob reference, choosing the way by how its text begins. Embedded
 * pictures are decoded and digested in memory, while file and web pictures end as a local file
 * with its digests, which addFile hands to addPicture. Both of those ways share the digest cache,
 * which spares unchanged pictures a new digest or download and also holds the marks of pictures
 * that were out of reach. A fresh mark is checked first and gives undefined.
 */
import { downloadPicture, repairLocalImageUri } from '../../data/pictureFiles'
import { isWebAddress } from '../../domain/webAddresses'
import { clock } from '../../platform/clock'
import { cacheDirectory, fileInfo, readPart } from '../../platform/files'
import { digestBytesCooperatively, digestFile, sha256Hex } from '../media/digests'
import { type BackupMediaDigest, noteDigestChange, readMediaDigestCache } from '../media/identityCache'
import { imageTypeOf, SIGNATURE_BYTES } from '../media/imageSignatures'
import {
  hasReusableMediaDigest,
  type ReusableMediaDigest,
  resolveReusableAppOwnedMediaSource,
  validatedManagedMedia,
} from '../media/knownMedia'
import { managedLocator, mediaIdentity } from '../media/mediaIdentity'
import { base64ToUint8Array, getDataUrlParts, guessMimeFromUri } from '../package/mediaTexts'
import { DOWNLOAD_LIMIT_MS } from '../package/packedPictures'
import { addPicture, type BackupBlobs } from './backupBlobs'

/** How long a picture that was missing or out of reach is left alone. */
const UNAVAILABLE_FOR_MS = 3_600_000

/** Makes a picture a blob and gives its reference; undefined when the backup has to do without it. */
export async function resolveMediaValue(blobs: BackupBlobs, value: string): Promise<string | undefined> {
  if (value.startsWith('data:')) return resolveEmbedded(blobs, value)
  if (value.startsWith('file://')) return resolveFile(blobs, value)
  if (isWebAddress(value)) return resolveWebPicture(blobs, value)
  // Any other text goes back as it came, so a result need not be a blob reference.
  return value
}

async function resolveEmbedded(blobs: BackupBlobs, value: string): Promise<string> {
  const parts = getDataUrlParts(value)
  if (!parts) return value
  const bytes = base64ToUint8Array(parts.base64)
  // There is no file behind this blob, so it carries its bytes; uploadIncrementalBlob writes them
  // to a temporary file for sending.
  return addPicture(blobs, {
    ...(await digestBytesCooperatively(bytes)),
    sizeBytes: bytes.length,
    mimeType: parts.mime,
    bytes,
  })
}

type DigestedFile = ReusableMediaDigest & { sourceUri: string }

const addFile = (
  blobs: BackupBlobs,
  { sha256, contentMd5, size, mimeType, sourceUri }: DigestedFile,
): string => addPicture(blobs, { sha256, contentMd5, sizeBytes: size, mimeType, sourceUri })

async function remember<Digest extends BackupMediaDigest>(identity: string, digest: Digest): Promise<Digest> {
  // The whole entry is replaced, so a picture digested after a fresh look loses its earlier mark
  // of being unavailable.
  readMediaDigestCache()[identity] = digest
  await noteDigestChange()
  return digest
}

async function resolveFile(blobs: BackupBlobs, value: string): Promise<string | undefined> {
  if (isLeftAlone(readMediaDigestCache()[mediaIdentity(value)])) return undefined
  const file = (await findKnownFile(value)) ?? (await digestFoundFile(value))
  return file && addFile(blobs, file)
}

async function findKnownFile(value: string): Promise<DigestedFile | undefined> {
  const digest = await validatedManagedMedia(value, readMediaDigestCache())
  if (!hasReusableMediaDigest(digest)) return undefined
  const sourceUri =
    managedLocator(value) ?? (await resolveReusableAppOwnedMediaSource(value, digest))?.sourceUri
  if (!sourceUri) return undefined
  // Nothing is written while the file lies where the entry says; otherwise the entry keeps its
  // digests and gets the new place.
  if (sourceUri === digest.sourceUri) return { ...digest, sourceUri }
  return remember(mediaIdentity(value), { ...digest, sourceUri })
}

async function digestFoundFile(value: string): Promise<DigestedFile | undefined> {
  const identity = mediaIdentity(value)
  const sourceUri = managedLocator(value) ?? (await repairLocalImageUri(value))
  const { exists, isDirectory, size = 0, modificationTime = 0 } = await fileInfo(sourceUri)
  if (!exists || isDirectory) return leaveAlone(identity, value)
  const mimeType = await typeOfFile(sourceUri, value)
  const known = readMediaDigestCache()[identity]
  // Size, time and type must all agree with the entry. A time of 0 is the default when fileInfo
  // gives none, and two zeros would agree without proving anything, so such a file is digested
  // again. An entry of 5,000 bytes at time 700 doesn't hold for 5,000 bytes at time 900.
  const isUnchanged =
    hasReusableMediaDigest(known) &&
    known.size === size &&
    modificationTime > 0 &&
    known.modificationTime === modificationTime &&
    known.mimeType === mimeType
  if (isUnchanged) return { ...known, sourceUri }
  const digests = await digestFile(sourceUri, size)
  return remember(identity, { size, modificationTime, mimeType, ...digests, sourceUri })
}

async function resolveWebPicture(blobs: BackupBlobs, address: string): Promise<string | undefined> {
  const known = readMediaDigestCache()[address]
  if (isLeftAlone(known)) return undefined
  const picture = (await findCopy(known)) ?? (await download(address))
  return picture && addFile(blobs, picture)
}

/** What an earlier download left in the cache folder, unless the system has emptied that. */
async function findCopy(known: BackupMediaDigest | undefined): Promise<DigestedFile | undefined> {
  if (!hasReusableMediaDigest(known) || !known.sourceUri?.startsWith('file://')) return undefined
  const { size } = await fileInfo(known.sourceUri)
  // Only the size is compared: a copy noted with 8,000 bytes that now has 3,000 is passed over,
  // and the picture is downloaded again.
  return size === known.size ? { ...known, sourceUri: known.sourceUri } : undefined
}

async function download(address: string): Promise<DigestedFile | undefined> {
  // The digest gives a file name of fixed length without the slashes of the address, and the same
  // address gets the same file each time.
  const name = sha256Hex(new TextEncoder().encode(address))
  const sourceUri = `${cacheDirectory()}cloud-backup-remote-${name}`
  try {
    await downloadPicture(address, sourceUri, AbortSignal.timeout(DOWNLOAD_LIMIT_MS))
  } catch {
    // A download that fails or takes too long isn't thrown on: the address is marked and the
    // picture left out.
    return leaveAlone(address, address)
  }
  const { size = 0, modificationTime = 0 } = await fileInfo(sourceUri)
  const mimeType = await typeOfFile(sourceUri, address)
  const digests = await digestFile(sourceUri, size)
  return remember(address, { size, modificationTime, mimeType, ...digests, sourceUri })
}

/** What its first bytes tell, or else its name. */
const typeOfFile = async (file: string, name: string): Promise<string> =>
  imageTypeOf(await readPart(file, 0, SIGNATURE_BYTES)) ?? guessMimeFromUri(name)

/**
 * Without a mark the time counts as 0, which is far more than an hour ago. With a mark at
 * 10,000,000 the picture is skipped until the clock reaches 13,600,000.
 */
const isLeftAlone = (digest: BackupMediaDigest | undefined): boolean =>
  clock.now() - (digest?.unavailableCheckedAt ?? 0) < UNAVAILABLE_FOR_MS

async function leaveAlone(identity: string, value: string): Promise<undefined> {
  await remember(identity, {
    size: 0,
    modificationTime: 0,
    mimeType: guessMimeFromUri(value),
    sha256: '',
    sourceUri: value,
    unavailableCheckedAt: clock.now(),
  })
}
