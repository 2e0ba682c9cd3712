import type { CloudBackupDeviceStatus } from '../../backend/cloudBackupApi'
import { getCloudBackupLocalRevision } from '../../data/database'
import { clock } from '../../platform/clock'
import { storage } from '../../platform/storage'
import { activeAttempt, type BackupAttemptResult } from './activeRuns'
import { readCloudBackupAutoEnabled } from './autoBackupSwitch'
import { publishOwnedCloudBackupFailure } from './backupFailure'
import {
  readCloudBackupConfirmedRevision,
  readCloudBackupLastOutcome,
  writeCloudBackupConfirmedRevision,
  writeCloudBackupLastOutcome,
} from './backupRecords'
import { type CapturedSnapshot, captureCurrentCloudBackupSnapshot } from './captureSnapshot'
import { publishCloudBackupProgress } from './cloudBackupProgress'
import { createCloudBackup } from './createBackup'
import { readCloudBackupDeviceStatus } from './deviceRole'

export interface BackupAttemptOptions {
  userId: string
  deviceId: string
  /** What the user chose, such as "system". */
  language: string
  theme: string
  /** When the caller has one already. */
  deviceStatus?: CloudBackupDeviceStatus
}

/** What a backup holds. When that changes, an update of the app backs everything up anew. */
const PAYLOAD_SCHEMA = 'preferences-and-avatar-v3-structured-recipe-ingredients'
const schemaKey = (userId: string) => `cloud_backup_payload_schema_v1_${userId}`

/**
 * Backs up when automatic backup is on and the cloud lacks anything. One attempt runs at a time: a second call for
 * the same user gets its result. A failure is published before it reaches the caller.
 */
export function performCloudBackupIfNeeded(options: BackupAttemptOptions): Promise<BackupAttemptResult> {
  return activeAttempt.start(options.userId, () => runAutomaticCloudBackupAttempt(options))
}

async function runAutomaticCloudBackupAttempt(options: BackupAttemptOptions): Promise<BackupAttemptResult> {
  const { userId, deviceId } = options
  const found = await findDataToSend(options).catch(async error => {
    await publishOwnedCloudBackupFailure(userId, error, 'preflight')
    throw error
  })
  if ('status' in found) return found

  const { revision, snapshot, deviceStatus } = found
  const backup = await createCloudBackup(snapshot, userId, deviceId, deviceStatus, revision)
  await writeCloudBackupConfirmedRevision(userId, revision)
  await storage.setItem(schemaKey(userId), PAYLOAD_SCHEMA)
  return { status: 'completed', revision, backup }
}

interface DataToSend extends CapturedSnapshot {
  deviceStatus?: CloudBackupDeviceStatus
}

/** The data that the cloud lacks, or the result when there is none. */
async function findDataToSend({
  userId,
  deviceId,
  language,
  theme,
  ...options
}: BackupAttemptOptions): Promise<DataToSend | BackupAttemptResult> {
  const [isOn, revision] = await Promise.all([
    readCloudBackupAutoEnabled(userId),
    getCloudBackupLocalRevision(),
  ])
  if (!isOn) return { status: 'disabled', revision }

  const confirmed = await readCloudBackupConfirmedRevision(userId)
  const hasSameSchema = (await storage.getItem(schemaKey(userId))) === PAYLOAD_SCHEMA
  const isKnown = (revision: number) => hasSameSchema && revision <= confirmed
  const deviceStatus =
    options.deviceStatus ??
    (isKnown(revision) ? await readCloudBackupDeviceStatus(userId, deviceId) : undefined)
  const isCloudEmpty = deviceStatus?.latest_backup_id === null
  if (isKnown(revision) && !isCloudEmpty) return upToDate(userId, revision)

  const captured = await captureCurrentCloudBackupSnapshot(language, theme)
  if (isKnown(captured.revision) && !isCloudEmpty) return upToDate(userId, captured.revision)
  return { ...captured, deviceStatus }
}

async function upToDate(userId: string, revision: number): Promise<BackupAttemptResult> {
  await reconcileFailedOutcomeAsUpToDate(userId, revision)
  return { status: 'up-to-date', revision }
}

/** After a failed backup nothing is left to send: the user should not read of the failure any longer. */
async function reconcileFailedOutcomeAsUpToDate(userId: string, revision: number): Promise<void> {
  if ((await readCloudBackupLastOutcome(userId))?.status !== 'failed') return
  const finishedAt = new Date(clock.now()).toISOString()
  await writeCloudBackupLastOutcome(userId, { status: 'up-to-date', finishedAt })
  publishCloudBackupProgress({
    operation: 'backup',
    userId,
    stage: 'completed',
    completedItems: 0,
    totalItems: 0,
    completedBytes: 0,
    totalBytes: 0,
    outcome: 'up-to-date',
    finishedAt,
  })
  await writeCloudBackupConfirmedRevision(userId, revision)
}
