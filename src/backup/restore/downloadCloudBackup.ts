import { AccountApiHttpError, answered } from '../../backend/accountApi'
import {
  type CloudBackupItem,
  type CloudBackupRestoreManifest,
  createCloudBackupDownloadUrl,
  createCloudBackupRestoreBlobDownloadUrl,
  createCloudBackupRestoreSession,
} from '../../backend/cloudBackupApi'
import { cacheDirectory, deleteFile, readPart } from '../../platform/files'
import { type CloudBackupProgressEvent, publishCloudBackupProgress } from '../cloud/cloudBackupProgress'
import { type PreparedPayload, preparePictures } from '../importing/preparePictures'
import { readQuorvelFile } from '../package/readPackage'
import type { ExportedRecipe } from '../payload/backupPayload'
import { hydrateIncrementalCloudBackupPayload } from '../payload/rebuildCloudPayload'
import { digestInName, downloadCloudBackupFileToTarget, type ExpectedContent } from './checkedDownload'
import { logRestoreFailure } from './restoreFailure'
import { restoreMedia } from './restoreMedia'

type Backup = Pick<CloudBackupItem, 'id' | 'size_bytes'>
type Counters = Pick<
  CloudBackupProgressEvent,
  'completedItems' | 'totalItems' | 'completedBytes' | 'totalBytes'
>
/** Gets the recipes as the cloud has them, with "blob://…" for pictures. */
type OnSectionsReady = (recipes: ExportedRecipe[], manifest: CloudBackupRestoreManifest) => void

const NOTHING_DONE: Counters = { completedItems: 0, totalItems: 0, completedBytes: 0, totalBytes: 0 }

const publish = (stage: CloudBackupProgressEvent['stage'], counters: Counters) =>
  publishCloudBackupProgress({ operation: 'restore', stage, ...counters })

/**
 * Brings a backup from the cloud, whole and checked, with its pictures as files on this phone. The user's data is not
 * touched yet. A restore that goes on after a broken one takes the pictures that are here already.
 */
export async function downloadCloudBackupPayload(
  backup: Backup,
  onSectionsReady?: OnSectionsReady,
): Promise<PreparedPayload> {
  publish('preparing', NOTHING_DONE)
  try {
    return await runDownloadCloudBackupPayload(backup.id, onSectionsReady).catch(error => {
      // So the back end answers for a backup that it keeps as one package.
      if (error instanceof AccountApiHttpError && error.status === 404) return downloadCloudBackup(backup)
      throw error
    })
  } catch (error) {
    publish('failed', NOTHING_DONE)
    throw error
  }
}

async function runDownloadCloudBackupPayload(
  backupId: string,
  onSectionsReady?: OnSectionsReady,
): Promise<PreparedPayload> {
  const { manifest } = await createCloudBackupRestoreSession(backupId)
  const { sections, media } = answered(manifest)
  const content = [...Object.values(sections), ...media]
  const counters = {
    ...NOTHING_DONE,
    totalItems: content.length,
    totalBytes: content.reduce((sum, { size_bytes }) => sum + size_bytes, 0),
  }
  publish('preparing', counters)
  function count({ size_bytes }: ExpectedContent) {
    counters.completedItems++
    counters.completedBytes += size_bytes
    publish('transferring', counters)
  }

  const parsed: Record<string, unknown> = {}
  for (const [name, section] of Object.entries(sections)) {
    parsed[name] = await downloadSection(backupId, section).catch(error => {
      logRestoreFailure(backupId, `section-${name}`, error)
      throw error
    })
    count(section)
  }
  const files = await restoreMedia(backupId, media, count)
  publish('finalizing', counters)
  const payload = hydrateIncrementalCloudBackupPayload(manifest, parsed, files)
  // Only now it is known that they are recipes.
  onSectionsReady?.(parsed.recipes as ExportedRecipe[], manifest)
  const prepared = await preparePictures(payload)
  publish('completed', counters)
  return prepared
}

async function downloadSection(backupId: string, { sha256 }: ExpectedContent): Promise<unknown> {
  const { download, size_bytes } = await createCloudBackupRestoreBlobDownloadUrl(backupId, sha256)
  return throughCache(`${digestInName(sha256)}.blob`, async file => {
    await downloadCloudBackupFileToTarget(download, file, { sha256, size_bytes })
    const text = new TextDecoder().decode(await readPart(file, 0, size_bytes))
    try {
      return JSON.parse(text)
    } catch {
      throw new Error('CLOUD_BACKUP_RESTORE_SECTION_INVALID')
    }
  })
}

/** A backup of the old kind, read from its file: it may be too large for the memory. */
async function downloadCloudBackup({ id, size_bytes }: Backup): Promise<PreparedPayload> {
  const { backup, download } = await createCloudBackupDownloadUrl(id)
  return throughCache(`${digestInName(backup.sha256)}.quorvel`, async file => {
    await downloadCloudBackupFileToTarget(download, file, backup)
    const result = await readQuorvelFile(file)
    if (!result.ok) throw new Error(`CLOUD_BACKUP_LEGACY_${result.code}`)
    const prepared = await preparePictures(result.payload, file)
    const whole = { completedItems: 1, totalItems: 1, completedBytes: size_bytes, totalBytes: size_bytes }
    publish('completed', whole)
    return prepared
  })
}

/** Lends a file in the folder that the system may empty. */
async function throughCache<Result>(name: string, work: (file: string) => Promise<Result>): Promise<Result> {
  const file = `${cacheDirectory()}cloud-restore-${name}`
  try {
    return await work(file)
  } finally {
    await deleteFile(file).catch(() => {})
  }
}
