import { formatShortTime } from '../backup/backupTime'
import { readCloudBackupAutoEnabled, subscribeCloudBackupAutoEnabled } from '../backup/cloud/autoBackupSwitch'
import { readCloudBackupLastOutcome, readCloudBackupLastSuccess } from '../backup/cloud/backupRecords'
import { subscribeCloudBackupProgress } from '../backup/cloud/cloudBackupProgress'
import type { ResolvedLanguage } from '../frame/languageChoice'
import type { Translate } from '../frame/texts'
import { subscribeAppActive } from '../platform/appState'

export interface BackupSummary {
  autoEnabled: boolean
  lastSuccess: Date | null
  /** The last backup has failed, and another one will be tried. */
  isRetrying: boolean
}

/** Tells how a user's backup stands, now and after each change, until the returned function is called. */
export function followBackupSummary(
  userId: string,
  show: (summary: BackupSummary | null) => void,
): () => void {
  let reading = 0
  async function read() {
    const thisReading = ++reading
    const [autoEnabled, lastSuccess, outcome] = await Promise.all([
      readCloudBackupAutoEnabled(userId),
      readCloudBackupLastSuccess(userId),
      readCloudBackupLastOutcome(userId),
    ])
    if (thisReading !== reading) return
    show({ autoEnabled, lastSuccess, isRetrying: outcome?.status === 'failed' })
  }
  const readAgain = () => void read().catch(() => {})

  // Each change is stored before it is told.
  const ends = [
    subscribeAppActive(isActive => isActive && readAgain()),
    subscribeCloudBackupAutoEnabled(readAgain),
    subscribeCloudBackupProgress(({ stage }) => {
      if (stage === 'completed' || stage === 'failed') readAgain()
    }),
  ]
  readAgain()
  return () => {
    reading++
    for (const end of ends) end()
    show(null)
  }
}

/** Without one nobody is signed in, or it isn't known yet. */
export function summaryText(t: Translate, language: ResolvedLanguage, summary: BackupSummary | null): string {
  if (!summary) return t('cloudBackup.settingsSubtitle')
  const { autoEnabled, lastSuccess, isRetrying } = summary
  if (!lastSuccess) {
    if (!autoEnabled) return t('cloudBackup.autoDisabledBody')
    return t(isRetrying ? 'cloudBackup.settingsRetrying' : 'cloudBackup.settingsWaitingFirstBackup')
  }
  const time = formatShortTime(lastSuccess, language)
  if (!autoEnabled) return t('cloudBackup.settingsDisabledLastBackup', time)
  return t(
    isRetrying ? 'cloudBackup.settingsRetryingLastBackup' : 'cloudBackup.settingsEnabledLastBackup',
    time,
  )
}
