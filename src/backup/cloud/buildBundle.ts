import { collectSnapshotMediaUris } from '../../data/snapshotMedia'
import { digestBytesCooperatively } from '../media/digests'
import { keepOnlyDigestsOf, withIdentityCache } from '../media/identityCache'
import type { BackupPayload } from '../payload/backupPayload'
import { buildQuorvelPayloadInternal } from '../payload/buildPayload'
import type { LocalDataSnapshot } from '../payload/localDataSnapshot'
import type { BackupBlob, BackupBlobs } from './backupBlobs'
import { encodeSection } from './backupSections'
import {
  BACKUP_SECTION_NAMES,
  type BackupSectionName,
  type CloudBackupManifest,
  type SectionDigest,
} from './cloudBackupManifest'
import { collectPictures, type OnPicturesProgress } from './collectPictures'

export type { BackupBlob }

/** A whole backup: what it is made of, and all that the back end may ask for. */
export interface CloudBackupBundle {
  manifest: CloudBackupManifest
  /** Each digest once. */
  blobs: BackupBlob[]
  totalBytes: number
  mediaCount: number
  /** Pictures that the backup has to do without. */
  externalMediaCount: number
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
  const values = collectSnapshotMediaUris(snapshot)
  await keepOnlyDigestsOf(values)
  const { blobs, resolveMedia, resolveThumbnail, externalCount } = collectPictures(values.length, onProgress)
  const payload = await buildQuorvelPayloadInternal(snapshot, resolveMedia, 1, resolveThumbnail)
  const media = [...blobs.values()].map(({ sha256, contentMd5, sizeBytes, mimeType }) => ({
    sha256,
    content_md5: contentMd5,
    size_bytes: sizeBytes,
    mime_type: mimeType,
  }))
  const manifest: CloudBackupManifest = {
    format: payload.format,
    format_version: payload.version,
    exported_at: payload.exportedAt,
    sections: await cutSections(payload, blobs),
    media,
    item_counts: countItems(payload),
  }
  const all = [...blobs.values()]
  return {
    manifest,
    blobs: all,
    totalBytes: all.reduce((sum, { sizeBytes }) => sum + sizeBytes, 0),
    mediaCount: media.length,
    externalMediaCount: externalCount(),
  }
}

async function cutSections(
  payload: BackupPayload,
  blobs: BackupBlobs,
): Promise<Record<BackupSectionName, SectionDigest>> {
  const sections: Partial<Record<BackupSectionName, SectionDigest>> = {}
  for (const name of BACKUP_SECTION_NAMES) {
    const bytes = await encodeSection(payload[name])
    const { sha256, contentMd5 } = await digestBytesCooperatively(bytes)
    const sizeBytes = bytes.length
    sections[name] = { sha256, content_md5: contentMd5, size_bytes: sizeBytes }
    if (!blobs.has(sha256)) {
      blobs.set(sha256, {
        sha256,
        contentMd5,
        sizeBytes,
        mimeType: 'application/json',
        kind: 'section',
        bytes,
      })
    }
  }
  return sections as Record<BackupSectionName, SectionDigest>
}

const countItems = ({ recipes, plans, shoppingItems, cookRecords, pantryItems }: BackupPayload) => ({
  recipes: recipes.length,
  plans: plans?.length ?? 0,
  shoppingItems: shoppingItems?.length ?? 0,
  cookRecords: cookRecords?.length ?? 0,
  pantryItems: pantryItems?.length ?? 0,
})
