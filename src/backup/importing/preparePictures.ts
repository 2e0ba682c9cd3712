import { persistKitchenAvatar } from '../../data/kitchenProfile'
import {
  downloadAndPersistImageUrl,
  isForeignFile,
  makePicture,
  persistDataUrlToLocalFile,
} from '../../data/pictureFiles'
import { withRecipePictures, withRecordPhotos } from '../../data/pictureReferences'
import { collectSnapshotMediaUris } from '../../data/snapshotMedia'
import { isWebAddress } from '../../domain/webAddresses'
import { deleteFile, writeInPieces } from '../../platform/files'
import { takePauses } from '../../platform/pauses'
import { ArchiveDamagedError, copyArchiveEntry, readArchiveDirectory } from '../package/archive'
import { extensionFromMime, guessMimeFromUri } from '../package/mediaTexts'
import { DOWNLOAD_LIMIT_MS, PACKAGE_ADDRESS } from '../package/packedPictures'
import type { BackupPayload, ExportedCookRecord } from '../payload/backupPayload'

const AT_ONCE = 4

export interface PreparedPayload {
  payload: BackupPayload
  /** The pictures that are damaged in the package, or not in it. The payload goes without them. */
  damagedPictures: number
  /** Deletes the pictures that were made, for when the import fails. */
  discard: () => Promise<void>
}

/**
 * Makes files of the app's own of all pictures that a payload holds or links to, and of those in its package. That
 * takes its time, and the disk may be full: it is done before a transaction begins. When it fails, nothing stays.
 */
export async function preparePictures(payload: BackupPayload, packageUri?: string): Promise<PreparedPayload> {
  const entries = packageUri === undefined ? undefined : await readArchiveDirectory(packageUri)
  const made: string[] = []
  let damagedPictures = 0
  const discard = async () => void (await Promise.allSettled(made.map(deleteFile)))

  async function prepare(reference: string): Promise<string> {
    const isPacked = reference.startsWith(PACKAGE_ADDRESS)
    const picture = await (isPacked ? unpack(reference) : resolveMediaForImport(reference))
    if (isPacked && !picture) damagedPictures++
    if (picture && picture !== reference) made.push(picture)
    return picture ?? ''
  }

  async function unpack(reference: string): Promise<string | undefined> {
    const entry = entries?.get(reference.slice(PACKAGE_ADDRESS.length))
    if (!entry || packageUri === undefined) return undefined
    return makePicture('import', extensionFromMime(guessMimeFromUri(reference)), file =>
      writeInPieces(file, write => copyArchiveEntry(packageUri, entry, write)),
    ).catch(error => {
      if (error instanceof ArchiveDamagedError) return undefined
      throw error
    })
  }

  /** Avatars have a folder of their own. */
  async function prepareAvatar(reference: string): Promise<string> {
    const picture = await prepare(reference)
    if (!picture || picture === reference) return picture
    const avatar = await persistKitchenAvatar(picture)
    made.push(avatar)
    await deleteFile(picture)
    return avatar
  }

  const { recipes, cookRecords = [], appSettings } = payload
  const pictures = new Map<string, string>()
  const references = collectSnapshotMediaUris({ recipes, cookRecords }).values()
  const pause = takePauses()
  const work = async () => {
    for (const reference of references) {
      pictures.set(reference, await prepare(reference))
      await pause()
    }
  }
  try {
    // Each that fails ends its work, and all have ended before anything is discarded.
    const outcomes = await Promise.allSettled(Array.from({ length: AT_ONCE }, work))
    for (const outcome of outcomes) if (outcome.status === 'rejected') throw outcome.reason
    const profile = appSettings?.kitchenProfile
    const avatarUri = profile?.avatarUri ? await prepareAvatar(profile.avatarUri.trim()) : null
    return {
      payload: {
        ...payload,
        recipes: recipes.map(recipe => withRecipePictures(recipe, pictures)),
        ...(payload.cookRecords && {
          cookRecords: cookRecords.map(record => withRecordPhotos(withPhotoList(record), pictures)),
        }),
        ...(appSettings &&
          profile && { appSettings: { ...appSettings, kitchenProfile: { ...profile, avatarUri } } }),
      },
      damagedPictures,
      discard,
    }
  } catch (error) {
    await discard()
    throw error
  }
}

/** Old records name their one photo only as the cover. */
const withPhotoList = (record: ExportedCookRecord): ExportedCookRecord =>
  record.images || !record.image ? record : { ...record, images: [record.image] }

/**
 * The picture as a file when it was embedded or on the web and could be had. Nothing for an empty value, and for one
 * that names something else on this phone: it would leave it with the user's next backup.
 */
export async function resolveMediaForImport(value: string | null | undefined): Promise<string | undefined> {
  const reference = (value ?? '').trim()
  if (reference.startsWith('data:')) return persistDataUrlToLocalFile(reference)
  if (isWebAddress(reference)) {
    return downloadAndPersistImageUrl(reference, AbortSignal.timeout(DOWNLOAD_LIMIT_MS))
  }
  return !reference || (await isForeignFile(reference)) ? undefined : reference
}
