import { AccountApiHttpError } from '../../backend/accountApi'
import { clock } from '../../platform/clock'
import { activeAttempt, activeUpload } from './activeRuns'
import { readCloudBackupLastOutcome, writeCloudBackupLastOutcome } from './backupRecords'
import {
  type CloudBackupOutcome,
  type CloudBackupProgressEvent,
  isUnderWay,
  lastCloudBackupProgress,
  publishCloudBackupProgress,
} from './cloudBackupProgress'

/** What failed: finding out which phone this is, finding out whether there is anything to send, or sending it. */
type FailureScope = 'identity' | 'preflight' | 'upload'

/** For a screen that could not even begin a backup. `isCurrent` says whether the failure still matters. */
export function publishCloudBackupFailure(
  userId: string,
  error: unknown,
  isCurrent?: () => boolean,
): Promise<void> {
  return publishOwnedCloudBackupFailure(userId, error, 'identity', isCurrent)
}

/**
 * Keeps and tells how a backup failed, and how far it had come. A late failure says nothing when something else has
 * begun since. Never fails.
 */
export async function publishOwnedCloudBackupFailure(
  userId: string,
  error: unknown,
  scope: FailureScope,
  isCurrent: () => boolean = () => true,
): Promise<void> {
  const errorCode = cloudBackupErrorCode(error)
  if (errorCode === 'CLOUD_BACKUP_BUSY') return
  const upload = activeUpload.userId
  const attempt = activeAttempt.userId
  const lastEvent = lastCloudBackupProgress()
  const isOwned = {
    identity: !upload && !attempt && !isUnderWay(lastEvent),
    preflight: attempt === userId && !upload && !isUnderWay(lastEvent),
    upload:
      upload === userId &&
      (!attempt || attempt === userId) &&
      (!isUnderWay(lastEvent) || isBackupOf(userId, lastEvent)),
  }[scope]
  const mayGoOn = () =>
    isOwned &&
    isCurrent() &&
    activeUpload.userId === upload &&
    activeAttempt.userId === attempt &&
    lastCloudBackupProgress() === lastEvent

  if (!mayGoOn()) return
  const before = await readCloudBackupLastOutcome(userId)
  if (!mayGoOn()) return
  const finishedAt = new Date(clock.now()).toISOString()
  const progress = progressMade(userId, lastEvent, before)
  await writeCloudBackupLastOutcome(userId, { status: 'failed', finishedAt, errorCode, ...progress }).catch(
    () => {},
  )
  if (!mayGoOn()) return
  publishCloudBackupProgress({
    operation: 'backup',
    userId,
    stage: 'failed',
    completedItems: progress?.completedItems ?? 0,
    totalItems: progress?.totalItems ?? 0,
    completedBytes: progress?.completedBytes ?? 0,
    totalBytes: progress?.totalBytes ?? 0,
    outcome: 'failed',
    errorCode,
    finishedAt,
  })
}

/** What the back end or the app calls the failure; without a code the message stands for it. */
export function cloudBackupErrorCode(error: unknown): string {
  const code = error instanceof AccountApiHttpError && error.code
  return code || (error instanceof Error && error.message) || 'CLOUD_BACKUP_FAILED'
}

const isBackupOf = (userId: string, event?: CloudBackupProgressEvent) =>
  event?.operation === 'backup' && event.userId === userId

/** How far the transfer had come: this one, or the one before it when this one never began. */
function progressMade(
  userId: string,
  event: CloudBackupProgressEvent | undefined,
  before: CloudBackupOutcome | null,
) {
  const isTransfer = event?.stage === 'transferring' || event?.stage === 'finalizing'
  const source = isTransfer && isBackupOf(userId, event) ? event : before?.status === 'failed' ? before : null
  if (!source) return undefined
  const { completedItems, totalItems, completedBytes, totalBytes } = source
  return { completedItems, totalItems, completedBytes, totalBytes }
}
