import { requireSignedIn } from '../../backend/accountApi'
import {
  type CloudBackupSession,
  type CloudBackupUploadGrant,
  createCloudBackupBlobUploadUrl,
} from '../../backend/cloudBackupApi'
import { sendFile } from '../../backend/sendFile'
import { clock } from '../../platform/clock'
import { cacheDirectory, deleteFile, writeInPieces } from '../../platform/files'
import type { BackupBlob } from './backupBlobs'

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
  grant: CloudBackupUploadGrant,
  { sha256, sourceUri, bytes }: BackupBlob,
): Promise<void> {
  if (grant.method !== 'PUT') throw new Error('CLOUD_BACKUP_UPLOAD_METHOD_INVALID')
  const send = (file: string) =>
    sendFile(file, grant, ({ status }) => new Error(`CLOUD_BACKUP_UPLOAD_FAILED_${status}`))
  if (sourceUri) return send(sourceUri)
  if (!bytes) throw new Error('CLOUD_BACKUP_BLOB_MISSING_BYTES')
  const file = `${cacheDirectory()}cloud-backup-${encodeURIComponent(backupId)}-${sha256}.blob`
  try {
    await writeInPieces(file, add => add(bytes))
    await send(file)
  } finally {
    await deleteFile(file).catch(() => {})
  }
}
