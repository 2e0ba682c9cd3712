import { REQUEST_FAILED, requireSignedIn } from '../../backend/accountApi'
import {
  type CloudBackupSession,
  type CloudBackupUploadGrant,
  createCloudBackupBlobUploadUrl,
} from '../../backend/cloudBackupApi'
import { answerLimitFor } from '../../backend/request'
import { clock } from '../../platform/clock'
import { cacheDirectory, deleteFile, uploadFile, writeInPieces } from '../../platform/files'
import type { BackupBlob } from './buildBundle'

const UPLOADS_AT_ONCE = 2
/** An address with less time left than this is exchanged for a fresh one. */
const ADDRESS_MARGIN_SECONDS = 60

/**
 * Sends what the back end asks for, in its order. After a failure, or when the user has signed out, nothing further
 * is begun.
 */
export async function uploadMissingBlobs(
  userId: string,
  { backup, uploads }: CloudBackupSession,
  blobs: BackupBlob[],
  onUploaded: (blob: BackupBlob) => void,
): Promise<void> {
  const grantedAt = clock.now()
  const blobsByDigest = new Map(blobs.map(blob => [blob.sha256, blob]))
  const waiting = uploads.values()
  let hasFailed = false

  async function work() {
    for (const grant of waiting) {
      const blob = blobsByDigest.get(grant.blob_sha256)
      if (!blob) throw new Error('CLOUD_BACKUP_BLOB_MISSING')
      await requireSignedIn(userId)
      const secondsLeft = grant.expires_in - (clock.now() - grantedAt) / 1000
      const isFresh = secondsLeft >= ADDRESS_MARGIN_SECONDS
      const current = isFresh ? grant : await createCloudBackupBlobUploadUrl(backup.id, blob.sha256)
      if (!current.already_uploaded) await uploadIncrementalBlob(backup.id, current, blob)
      if (hasFailed) return
      onUploaded(blob)
    }
  }

  const workers = Array.from({ length: UPLOADS_AT_ONCE }, () =>
    work().catch(error => {
      hasFailed = true
      throw error
    }),
  )
  await Promise.all(workers)
}

/** A file is sent from where it lies; what is held in memory goes through a file that is gone afterwards. */
async function uploadIncrementalBlob(
  backupId: string,
  { url, method, headers }: CloudBackupUploadGrant,
  { sha256, sizeBytes, sourceUri, bytes }: BackupBlob,
): Promise<void> {
  const limit = AbortSignal.timeout(answerLimitFor(sizeBytes))
  if (sourceUri) return uploadBackupFile(url, method, headers, sourceUri, limit)
  if (!bytes) throw new Error('CLOUD_BACKUP_BLOB_MISSING_BYTES')
  const file = `${cacheDirectory()}cloud-backup-${encodeURIComponent(backupId)}-${sha256}.blob`
  try {
    await writeInPieces(file, add => add(bytes))
    await uploadBackupFile(url, method, headers, file, limit)
  } finally {
    await deleteFile(file).catch(() => {})
  }
}

async function uploadBackupFile(
  url: string,
  method: string,
  headers: Record<string, string>,
  file: string,
  signal: AbortSignal,
): Promise<void> {
  if (method !== 'PUT') throw new Error('CLOUD_BACKUP_UPLOAD_METHOD_INVALID')
  const { status } = await uploadFile(file, url, { method, headers, signal }).catch(cause => {
    throw new Error(REQUEST_FAILED, { cause })
  })
  if (status < 200 || status > 299) throw new Error(`CLOUD_BACKUP_UPLOAD_FAILED_${status}`)
}
