import {
  type CloudBackupRestoreManifest,
  createCloudBackupRestoreBlobDownloadUrl,
} from '../../backend/cloudBackupApi'
import { clock } from '../../platform/clock'
import { documentsDirectory, fileInfo, makeDirectory, moveFile } from '../../platform/files'
import { digestFile } from '../media/digests'
import { type RestoredMediaDigest, rememberCloudBackupMediaDigests } from '../media/identityCache'
import { extensionFromMime } from '../package/mediaTexts'
import { digestInName, downloadCloudBackupFileToTarget } from './checkedDownload'
import {
  isCloudBackupRestoreVerificationCurrent,
  readRestoreMediaVerification,
  type VerifiedFiles,
  writeRestoreMediaVerification,
} from './mediaVerification'
import { logRestoreFailure } from './restoreFailure'

type MediaEntry = CloudBackupRestoreManifest['media'][number]

interface RestoredFile {
  uri: string
  modificationTime: number
  /** Its digest was taken just now, and not by an earlier attempt. */
  isNewlyVerified: boolean
}

const FOLDER = 'cloud_backup_media_v1'
const WORKERS = 4
const FILES_A_RECORD = 50
/** So many fail in a row only when the line is cut. Trying thousands of others would take hours. */
const FAILURES_OF_A_CUT_LINE = 12

/**
 * Brings the pictures of a backup to this phone and gives their addresses by digest. One that fails keeps none of the
 * others from coming, so that the next attempt has less to do; the first failure is raised at the end.
 */
export async function restoreMedia(
  backupId: string,
  media: MediaEntry[],
  onRestored: (entry: MediaEntry) => void,
): Promise<Map<string, string>> {
  const verification = await readRestoreMediaVerification(backupId)
  const files = new Map<string, string>()
  const digests: RestoredMediaDigest[] = []
  const failures: unknown[] = []
  let failuresInARow = 0
  let newlyVerified = 0
  let recorded = Promise.resolve()
  function record() {
    recorded = recorded.then(() => writeRestoreMediaVerification(backupId, verification))
  }

  const waiting = media.values()
  async function work() {
    for (const entry of waiting) {
      if (failuresInARow >= FAILURES_OF_A_CUT_LINE) return
      const { sha256, size_bytes: size, content_md5: contentMd5, mime_type: mimeType } = entry
      try {
        const { uri, modificationTime, isNewlyVerified } = await retryCloudBackupRestoreStep(() =>
          downloadRestoreMediaFile(backupId, entry, verification),
        )
        failuresInARow = 0
        files.set(sha256.toLowerCase(), uri)
        digests.push({ uri, size, modificationTime, sha256: sha256.toLowerCase(), contentMd5, mimeType })
        if (isNewlyVerified && ++newlyVerified % FILES_A_RECORD === 0) record()
        onRestored(entry)
      } catch (error) {
        failuresInARow++
        failures.push(error)
        logRestoreFailure(backupId, `media-${sha256.slice(0, 12)}`, error)
      }
    }
  }
  await Promise.all(Array.from({ length: WORKERS }, work))
  if (newlyVerified > 0) record()
  await recorded
  // Otherwise the next backup takes them again.
  await rememberCloudBackupMediaDigests(digests).catch(() => {})
  if (failures.length > 0) throw failures[0]
  return files
}

/** Runs a step again when it fails, after waits that grow; raises the last failure. */
export async function retryCloudBackupRestoreStep<Result>(
  step: () => Promise<Result>,
  { attempts = 3, delayMs = 400 } = {},
): Promise<Result> {
  for (let attempt = 1; ; attempt++) {
    try {
      return await step()
    } catch (error) {
      if (attempt >= attempts) throw error
      await new Promise<void>(resolve => clock.after(delayMs * attempt, resolve))
    }
  }
}

async function downloadRestoreMediaFile(
  backupId: string,
  { sha256: digest, size_bytes, mime_type }: MediaEntry,
  verification: VerifiedFiles,
): Promise<RestoredFile> {
  const documents = documentsDirectory()
  if (!documents) throw new Error('CLOUD_BACKUP_STREAMING_RESTORE_UNAVAILABLE')
  const folder = `${documents}${FOLDER}/`
  const sha256 = digestInName(digest)
  const uri = `${folder}cloud_${sha256}.${extensionFromMime(mime_type)}`

  const present = await fileInfo(uri)
  if (isCloudBackupRestoreVerificationCurrent(verification.get(sha256), present, size_bytes)) {
    return { uri, modificationTime: present.modificationTime ?? 0, isNewlyVerified: false }
  }
  const isThere = present.size === size_bytes && (await digestFile(uri, size_bytes)).sha256 === sha256
  if (!isThere) {
    const { download, size_bytes: offered } = await createCloudBackupRestoreBlobDownloadUrl(backupId, digest)
    if (offered !== size_bytes) throw new Error('CLOUD_BACKUP_SIZE_MISMATCH')
    await makeDirectory(folder)
    // A damaged picture gives way only to a sound one.
    const partial = `${uri}.partial`
    await downloadCloudBackupFileToTarget(download, partial, { sha256, size_bytes })
    await moveFile(partial, uri)
  }

  const { modificationTime = 0 } = await fileInfo(uri)
  if (modificationTime <= 0) throw new Error('CLOUD_BACKUP_MEDIA_MTIME_UNAVAILABLE')
  verification.set(sha256, { sizeBytes: size_bytes, modificationTime })
  return { uri, modificationTime, isNewlyVerified: true }
}
