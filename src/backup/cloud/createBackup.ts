import { AccountApiHttpError, requireSignedIn } from '../../backend/accountApi'
import {
  type CloudBackupDeviceStatus,
  type CloudBackupItem,
  type CloudBackupSession,
  completeCloudBackupUpload,
  createIncrementalCloudBackupSession,
  fetchCloudBackups,
} from '../../backend/cloudBackupApi'
import { clock } from '../../platform/clock'
import { publishMatchingBackup } from '../matchingBackup'
import type { LocalDataSnapshot } from '../payload/localDataSnapshot'
import { activeUpload } from './activeRuns'
import { writeCloudBackupAutoEnabled } from './autoBackupSwitch'
import { publishOwnedCloudBackupFailure } from './backupFailure'
import {
  readCloudBackupLastOutcome,
  writeCloudBackupLastOutcome,
  writeCloudBackupLastSuccess,
} from './backupRecords'
import { buildIncrementalCloudBackupBundle, type CloudBackupBundle } from './buildBundle'
import { type CloudBackupProgressEvent, publishCloudBackupProgress } from './cloudBackupProgress'
import { publishCompletedCloudBackup } from './completedBackups'
import {
  CloudBackupDeviceConflictError,
  isCloudBackupDeviceConflict,
  lastCloudBackupDeviceStatus,
  publishCloudBackupDeviceStatus,
  readCloudBackupDeviceStatus,
  requireActiveCloudBackupDevice,
} from './deviceRole'
import { hasMeaningfulLocalBackupData, mayHoldData } from './meaningfulData'
import { uploadMissingBlobs } from './uploadBlobs'

/**
 * Backs a snapshot up, sending only what the back end doesn't hold yet. One runs at a time: a second call for the
 * same user gets its result. A failure is published before it reaches the caller.
 */
export function createCloudBackup(
  snapshot: LocalDataSnapshot,
  userId: string,
  deviceId: string,
  deviceStatus: CloudBackupDeviceStatus | undefined,
  revision: number,
): Promise<CloudBackupItem> {
  return activeUpload.start(userId, async () => {
    const continuation = (await readCloudBackupLastOutcome(userId))?.status === 'failed'
    let hasEnded = false
    const run: BackupRun = {
      snapshot,
      userId,
      deviceId,
      revision,
      report(stage, progress) {
        // What still goes on of a failed run has nothing more to tell.
        if (hasEnded) return
        const event = {
          operation: 'backup',
          userId,
          stage,
          ...NO_PROGRESS,
          ...progress,
          continuation,
        } as const
        publishCloudBackupProgress(event)
      },
    }
    try {
      return await runCloudBackup(run, deviceStatus)
    } catch (error) {
      hasEnded = true
      await publishOwnedCloudBackupFailure(userId, error, 'upload')
      throw error
    }
  })
}

interface BackupRun {
  snapshot: LocalDataSnapshot
  userId: string
  deviceId: string
  /** The local revision of the snapshot. */
  revision: number
  report(stage: CloudBackupProgressEvent['stage'], progress?: Partial<CloudBackupProgressEvent>): void
}

const NO_PROGRESS = { completedItems: 0, totalItems: 0, completedBytes: 0, totalBytes: 0 }

async function runCloudBackup(
  run: BackupRun,
  deviceStatus: CloudBackupDeviceStatus | undefined,
): Promise<CloudBackupItem> {
  const { snapshot, userId, deviceId, report } = run
  report('preparing')
  await requireSignedIn(userId)
  // An empty phone must not take the place of what another one has saved.
  if (!hasMeaningfulLocalBackupData(snapshot) && (await fetchCloudBackups()).some(mayHoldData)) {
    throw new Error('CLOUD_BACKUP_RESTORE_REQUIRED')
  }
  const isActive = deviceStatus?.role === 'active' && deviceStatus.device_id === deviceId
  const [bundle, status] = await Promise.all([
    buildIncrementalCloudBackupBundle(snapshot, {
      onProgress: ({ completedMedia, totalMedia }) =>
        report('indexing', { completedItems: completedMedia, totalItems: totalMedia }),
    }),
    isActive ? deviceStatus : requireActiveCloudBackupDevice(userId, deviceId),
  ])

  const session = await openUpload(run, bundle, lastCloudBackupDeviceStatus(userId) ?? status)
  if (session.unchanged) return finish(run, bundle, session.backup, 'up-to-date')
  await sendBlobs(run, bundle, session)
  const completed = await completeUpload(run, session.backup.id)
  return finish(run, bundle, completed, 'success')
}

async function openUpload(
  { userId, deviceId }: BackupRun,
  { manifest, totalBytes }: CloudBackupBundle,
  { latest_backup_id, generation }: CloudBackupDeviceStatus,
): Promise<CloudBackupSession> {
  await requireSignedIn(userId)
  const session = await createIncrementalCloudBackupSession({
    manifest,
    device_id: deviceId,
    base_backup_id: latest_backup_id,
    base_generation: generation,
  }).catch(error => handleCloudBackupUploadError(error, userId, deviceId))
  publishCloudBackupDeviceStatus(userId, session.device_status)
  if (!isCloudBackupWithinServerLimit(totalBytes, session.max_bytes))
    throw new Error('CLOUD_BACKUP_TOO_LARGE')
  return session
}

async function sendBlobs(
  { userId, report }: BackupRun,
  { blobs, totalBytes }: CloudBackupBundle,
  session: CloudBackupSession,
): Promise<void> {
  const asked = new Set(session.uploads.map(upload => upload.blob_sha256))
  const pending = blobs.filter(({ sha256 }) => asked.has(sha256))
  let completedItems = Math.max(0, blobs.length - session.uploads.length)
  let completedBytes = Math.max(0, totalBytes - pending.reduce((sum, { sizeBytes }) => sum + sizeBytes, 0))
  const progress = () => ({ completedItems, totalItems: blobs.length, completedBytes, totalBytes })
  report('transferring', progress())
  await uploadMissingBlobs(userId, session, blobs, ({ sizeBytes }) => {
    completedItems += 1
    completedBytes += sizeBytes
    report('transferring', progress())
  })
  report('finalizing', progress())
}

async function completeUpload({ userId, deviceId }: BackupRun, backupId: string): Promise<CloudBackupItem> {
  await requireSignedIn(userId)
  const { backup, device_status } = await completeCloudBackupUpload(backupId).catch(error =>
    handleCloudBackupUploadError(error, userId, deviceId),
  )
  publishCloudBackupDeviceStatus(userId, device_status)
  return backup
}

async function finish(
  run: BackupRun,
  bundle: CloudBackupBundle,
  backup: CloudBackupItem,
  result: 'up-to-date' | 'success',
): Promise<CloudBackupItem> {
  const { userId, deviceId, revision, report } = run
  const { blobs, totalBytes, externalMediaCount, recipes, manifest } = bundle
  await publishMatchingBackup({ userId, deviceId, revision, backup, recipes, media: manifest.media })
  const finishedAt = new Date(clock.now()).toISOString()
  const isWhole = externalMediaCount === 0
  const status = isWhole ? result : 'success-with-warnings'
  const skippedMediaCount = isWhole ? undefined : externalMediaCount
  await Promise.all([
    writeCloudBackupLastSuccess(userId, finishedAt),
    writeCloudBackupLastOutcome(userId, { status, finishedAt, skippedMediaCount }),
  ])
  publishCompletedCloudBackup(userId, backup)
  report('completed', {
    completedItems: blobs.length,
    totalItems: blobs.length,
    completedBytes: totalBytes,
    totalBytes,
    outcome: status,
    skippedMediaCount: externalMediaCount,
    finishedAt,
  })
  return backup
}

/** Passes the error on, after this phone has learned what the back end has that it didn't know of. */
async function handleCloudBackupUploadError(
  error: unknown,
  userId: string,
  deviceId: string,
): Promise<never> {
  const isStale = error instanceof AccountApiHttpError && error.code === 'CLOUD_BACKUP_VERSION_CONFLICT'
  const hasLostRole = isCloudBackupDeviceConflict(error)
  if (!isStale && !hasLostRole) throw error
  const status = await readCloudBackupDeviceStatus(userId, deviceId).catch(() => null)
  if (isStale) throw error
  await writeCloudBackupAutoEnabled(userId, false)
  throw new CloudBackupDeviceConflictError(status)
}

/** An account without a limit has none or 0. */
export function isCloudBackupWithinServerLimit(totalBytes: number, limit: unknown): boolean {
  return !Number.isFinite(limit) || Number(limit) <= 0 || totalBytes <= Number(limit)
}
