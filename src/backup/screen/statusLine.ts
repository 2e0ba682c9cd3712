import type { CloudBackupDeviceStatus } from '../../backend/cloudBackupApi'
import type { IconName } from '../../frame/controls/Icon'
import type { Translate } from '../../frame/texts'
import type { CloudBackupOutcome } from '../cloud/cloudBackupProgress'
import { savedProgressText } from './transferProgress'

/** What decides how automatic backup stands. */
export interface BackupStanding {
  autoEnabled: boolean
  deviceStatus: Pick<CloudBackupDeviceStatus, 'role'> | null
  isCheckingDevice: boolean
  isContinuing: boolean
  /** Of the last backup. */
  outcome: CloudBackupOutcome | null
  backups: readonly unknown[]
}

export interface StatusLine {
  icon: IconName
  text: string
  /** There is nothing left to do or to wait for. */
  isSettled?: boolean
}

/** Another phone makes the account's backups. */
export const isSecondary = ({ deviceStatus }: Pick<BackupStanding, 'deviceStatus'>): boolean =>
  deviceStatus?.role === 'secondary'

/** How automatic backup stands, in one line: what matters most to the user comes first. */
export function statusLine(t: Translate, standing: BackupStanding): StatusLine {
  const line = standingLine(t, standing)
  return standing.isCheckingDevice ? { ...line, text: t('cloudBackup.deviceCheckingBody') } : line
}

function standingLine(t: Translate, standing: BackupStanding): StatusLine {
  const { autoEnabled, isContinuing, outcome, backups } = standing
  if (isSecondary(standing)) return { icon: 'devices', text: t('cloudBackup.deviceSecondaryBody') }
  if (isContinuing) return { icon: 'cloud-upload', text: t('cloudBackup.continuingBody') }
  if (!autoEnabled) return { icon: 'pause-circle-outline', text: t('cloudBackup.autoDisabledBody') }
  if (outcome?.status === 'failed') return { icon: 'schedule', text: savedProgressText(t, outcome) }
  if (!outcome || backups.length === 0) return { icon: 'schedule', text: t('cloudBackup.autoBody') }
  const text = outcome.status === 'up-to-date' ? 'cloudBackup.upToDateBody' : 'cloudBackup.completedBody'
  return { icon: 'check-circle-outline', text: t(text), isSettled: true }
}
