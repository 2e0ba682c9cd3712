import { collectSnapshotMediaUris } from '../../data/snapshotMedia'
import type { Recipe } from '../../domain/records'
import { takePauses } from '../../platform/pauses'
import type { BackedUpRecipe } from '../matchingBackup'
import { digestBytesCooperatively } from '../media/digests'
import { keepOnlyDigestsOf, withIdentityCache } from '../media/identityCache'
import type { BackupPayload, ExportedRecipe } from '../payload/backupPayload'
import { buildQuorvelPayloadInternal } from '../payload/buildPayload'
import type { LocalDataSnapshot } from '../payload/localDataSnapshot'
import { type BackupBlob, blobOf } from './backupBlobs'
import { encodeSection } from './backupSections'
import {
  BACKUP_SECTION_NAMES,
  type BackupSectionName,
  type CloudBackupManifest,
  type SectionDigest,
} from './cloudBackupManifest'
import { collectPictures, type OnPicturesProgress } from './collectPictures'

/** Looking at a file is mostly waiting. */
const PICTURES_AT_ONCE = 4

/** A whole backup: what it is made of, and all that the back end may ask for. */
export interface CloudBackupBundle {
  manifest: CloudBackupManifest
  /** Each digest once. */
  blobs: BackupBlob[]
  totalBytes: number
  mediaCount: number
  /** Pictures that the backup has to do without. */
  externalMediaCount: number
  recipes: BackedUpRecipe[]
}

export interface BundleOptions {
  onProgress?: OnPicturesProgress
  /** Called once nobody else works with the pictures' digests any more. */
  onIdentityWorkStart?: () => void
}

/** Makes a cloud backup of the data. Equal data gives equal sections, whenever it is made. */
export function buildIncrementalCloudBackupBundle(
  snapshot: LocalDataSnapshot,
  { onProgress, onIdentityWorkStart }: BundleOptions = {},
): Promise<CloudBackupBundle> {
  return withIdentityCache(
    () => buildIncrementalCloudBackupBundleUnlocked(snapshot, onProgress),
    onIdentityWorkStart,
  )
}

async function buildIncrementalCloudBackupBundleUnlocked(
  snapshot: LocalDataSnapshot,
  onProgress?: OnPicturesProgress,
): Promise<CloudBackupBundle> {
  // Each step stops the app for a moment when there are thousands of recipes. It goes on between them.
  const pause = takePauses()
  const values = collectSnapshotMediaUris(snapshot)
  await pause()
  await keepOnlyDigestsOf(values)
  await pause()
  const { blobs, resolveMedia, resolveThumbnail, externalCount } = collectPictures(values.length, onProgress)
  const payload = await buildQuorvelPayloadInternal(
    snapshot,
    resolveMedia,
    PICTURES_AT_ONCE,
    resolveThumbnail,
  )
  await pause()
  // In the order of the data: the one in which they were found differs each time.
  const pictures = collectSnapshotMediaUris(payload).flatMap(value => blobOf(blobs, value) ?? [])
  await pause()
  const media = pictures.map(picture => ({ ...digestsOf(picture), mime_type: picture.mimeType }))
  const sections = await cutSections(payload)
  const pieces = [...new Map([...pictures, ...sections.values()].map(blob => [blob.sha256, blob])).values()]
  return {
    manifest: {
      format: payload.format,
      format_version: payload.version,
      exported_at: payload.exportedAt,
      sections: Object.fromEntries(
        [...sections].map(([name, section]) => [name, digestsOf(section)]),
      ) as CloudBackupManifest['sections'],
      media,
      item_counts: countItems(payload),
    },
    blobs: pieces,
    totalBytes: pieces.reduce((sum, { sizeBytes }) => sum + sizeBytes, 0),
    mediaCount: pictures.length,
    externalMediaCount: externalCount(),
    recipes: pairRecipes(snapshot.recipes, payload.recipes),
  }
}

/** A payload has the recipes in the order of the data. */
const pairRecipes = (onPhone: Recipe[], inBackup: ExportedRecipe[]): BackedUpRecipe[] =>
  onPhone.flatMap((recipe, place) => {
    const exported = inBackup[place]
    return exported ? [{ id: recipe.id, onPhone: recipe, inBackup: exported }] : []
  })

async function cutSections(payload: BackupPayload): Promise<Map<BackupSectionName, BackupBlob>> {
  const sections = new Map<BackupSectionName, BackupBlob>()
  for (const name of BACKUP_SECTION_NAMES) {
    const bytes = await encodeSection(payload[name])
    const digests = await digestBytesCooperatively(bytes)
    sections.set(name, {
      ...digests,
      sizeBytes: bytes.length,
      mimeType: 'application/json',
      kind: 'section',
      bytes,
    })
  }
  return sections
}

const digestsOf = ({ sha256, contentMd5, sizeBytes }: BackupBlob): SectionDigest => ({
  sha256,
  content_md5: contentMd5,
  size_bytes: sizeBytes,
})

const countItems = ({ recipes, plans, shoppingItems, cookRecords, pantryItems }: BackupPayload) => ({
  recipes: recipes.length,
  plans: plans?.length ?? 0,
  shoppingItems: shoppingItems?.length ?? 0,
  cookRecords: cookRecords?.length ?? 0,
  pantryItems: pantryItems?.length ?? 0,
})
