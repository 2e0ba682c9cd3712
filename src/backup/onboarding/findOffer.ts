import type { CloudBackupItem } from '../../backend/cloudBackupApi'
import type { AccountUser } from '../../backend/sessionStore'
import { settings } from '../../backend/settings'
import { clock } from '../../platform/clock'
import { readCloudBackupAutoEnabled } from '../cloud/autoBackupSwitch'
import { readCloudBackupLastSuccess } from '../cloud/backupRecords'
import { listCloudBackups } from '../cloud/completedBackups'
import { mayHoldData } from '../cloud/meaningfulData'
import { restoreUnderWay } from '../restore/restoreUnderWay'
import { readGuestCloudBackupRemindAfter } from './guestReminder'
import { type OnboardingMode, resolveCloudBackupOnboarding } from './resolveOnboarding'

export interface OnboardingOffer {
  mode: OnboardingMode
  /** The account's. */
  backups: CloudBackupItem[]
}

export const NO_OFFER: OnboardingOffer = { mode: 'none', backups: [] }

/** Whether this build offers cloud backup by itself. */
export const isCloudBackupOnboardingEnabled = (): boolean => settings.offersCloudBackup

/** What to offer the user now. `hasRecords` says whether any list of this phone holds something. */
export async function findOnboardingOffer(
  user: AccountUser | null,
  hasRecords: boolean,
): Promise<OnboardingOffer> {
  // The phone is empty only until then.
  if (restoreUnderWay.read().backupId !== null) return NO_OFFER
  const guest = {
    featureEnabled: isCloudBackupOnboardingEnabled(),
    user,
    onboarding: user?.cloud_backup_onboarding,
    autoEnabled: false,
    backups: [],
    localHasData: hasRecords,
    guestRemindAfter: null,
    now: new Date(clock.now()),
  }
  if (!user) {
    const guestRemindAfter = await readGuestCloudBackupRemindAfter()
    return { mode: resolveCloudBackupOnboarding({ ...guest, guestRemindAfter }), backups: [] }
  }
  const [autoEnabled, lastSuccess] = await Promise.all([
    readCloudBackupAutoEnabled(user.id),
    readCloudBackupLastSuccess(user.id),
  ])
  // What a phone that has backed up before lacks, its user has deleted.
  const known = { ...guest, autoEnabled, localHasData: hasRecords || lastSuccess !== null }
  // After most changes nothing is to be offered, and the back end needn't be asked.
  if (known.localHasData && resolveCloudBackupOnboarding(known) === 'none') return NO_OFFER
  const backups = (await listCloudBackups()).filter(mayHoldData)
  return { mode: resolveCloudBackupOnboarding({ ...known, backups }), backups }
}
