import type { TextKey, Translate } from '../../frame/texts'
import type { CloudBackupOutcome, CloudBackupProgressEvent } from '../cloud/cloudBackupProgress'
import { formatBytes } from '../formatBytes'

type Counters = Partial<
  Pick<CloudBackupProgressEvent, 'completedItems' | 'totalItems' | 'completedBytes' | 'totalBytes'>
>

interface FirstBackupStanding {
  autoEnabled: boolean
  backups: readonly unknown[]
  /** The last event. */
  progress: CloudBackupProgressEvent | null
  /** Of the last backup. */
  outcome: CloudBackupOutcome | null
}

/** What is done in whole percent: of the bytes where they are known, else of the pieces. */
export function transferPercent(counters: Counters): number {
  const { completedItems = 0, totalItems = 0, completedBytes = 0, totalBytes = 0 } = counters
  const share =
    totalBytes > 0 ? completedBytes / totalBytes : totalItems > 0 ? completedItems / totalItems : 0
  return Math.min(100, Math.round(share * 100))
}

/** As the texts take them: pieces, of how many, percent, size, of what size. */
function counterTexts(counters: Counters): (string | number)[] {
  const { completedItems = 0, totalItems = 0, completedBytes = 0, totalBytes = 0 } = counters
  const percent = transferPercent(counters)
  return [completedItems, totalItems, percent, formatBytes(completedBytes), formatBytes(totalBytes)]
}

export function progressText(t: Translate, event: CloudBackupProgressEvent): string {
  return t(progressKey(event), ...counterTexts(event))
}

function progressKey({ operation, stage }: CloudBackupProgressEvent): TextKey {
  if (operation === 'restore') {
    // All is here, and now goes into the user's data.
    const isCounted = stage === 'transferring' || stage === 'completed'
    return isCounted ? 'cloudBackup.progressRestoring' : 'cloudBackup.progressRestorePreparing'
  }
  if (stage === 'preparing') return 'cloudBackup.progressPreparing'
  if (stage === 'indexing') return 'cloudBackup.progressIndexing'
  return stage === 'transferring' ? 'cloudBackup.progressUploading' : 'cloudBackup.progressFinalizing'
}

/** How far a backup had come before it failed. */
export function savedProgressText(t: Translate, outcome: CloudBackupOutcome): string {
  // All but a little: "100%" would read as if the backup were there.
  if (transferPercent(outcome) === 100) return t('cloudBackup.savedProgressUnknown')
  if (outcome.totalBytes) return t('cloudBackup.savedProgressBytes', ...counterTexts(outcome))
  if (outcome.totalItems) return t('cloudBackup.savedProgressItems', ...counterTexts(outcome))
  return t('cloudBackup.savedProgressUnknown')
}

const ABOUT_TO_BEGIN: CloudBackupProgressEvent = {
  operation: 'backup',
  stage: 'preparing',
  completedItems: 0,
  totalItems: 0,
  completedBytes: 0,
  totalBytes: 0,
}

/** How far the first backup has come, from the moment that automatic backup is on; null when none is on its way. */
export function firstBackupProgress({
  autoEnabled,
  backups,
  progress,
  outcome,
}: FirstBackupStanding): CloudBackupProgressEvent | null {
  if (!autoEnabled || backups.length > 0) return null
  // Once it has been completed, the list of backups is still being asked for.
  if (progress?.operation === 'backup' && progress.stage !== 'failed') return progress
  return outcome?.status === 'failed' ? null : ABOUT_TO_BEGIN
}

/** How the backup has gone that ends with this event; null for any other event. */
export function outcomeOf(event: CloudBackupProgressEvent): CloudBackupOutcome | null {
  const { operation, stage, outcome, finishedAt = new Date().toISOString() } = event
  if (operation !== 'backup' || !outcome || (stage !== 'completed' && stage !== 'failed')) return null
  const { skippedMediaCount, errorCode, completedItems, totalItems, completedBytes, totalBytes } = event
  const counters = { completedItems, totalItems, completedBytes, totalBytes }
  return { status: outcome, finishedAt, skippedMediaCount, errorCode, ...counters }
}
