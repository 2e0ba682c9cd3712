import type { CloudBackupItem } from '../../backend/cloudBackupApi'
import type { AccountUser } from '../../backend/sessionStore'

/** What a start offers: nothing, signing in for backups, getting a backup back, or switching backups on. */
export type OnboardingMode = 'none' | 'login' | 'restore' | 'enable'

interface OnboardingInput {
  featureEnabled: boolean
  user: AccountUser | null
  /** What the account has answered so far, on whichever phone. */
  onboarding: AccountUser['cloud_backup_onboarding']
  autoEnabled: boolean
  backups: CloudBackupItem[]
  localHasData: boolean
  /** When somebody who isn't signed in may be asked again. */
  guestRemindAfter: Date | null
  now?: Date
}

const DECIDED: unknown[] = ['enabled', 'restored', 'dismissed']

export function resolveCloudBackupOnboarding({
  featureEnabled,
  user,
  onboarding,
  autoEnabled,
  backups,
  localHasData,
  guestRemindAfter,
  now = new Date(),
}: OnboardingInput): OnboardingMode {
  if (!featureEnabled) return 'none'
  if (!user) return guestRemindAfter && guestRemindAfter > now ? 'none' : 'login'
  // Whatever the account has answered: an empty phone is the moment that backups are made for.
  if (backups.length > 0 && !localHasData) return 'restore'
  if (autoEnabled || DECIDED.includes(onboarding?.state)) return 'none'
  const isPutOff = onboarding?.state === 'later' && new Date(onboarding.remind_after ?? '') > now
  return isPutOff ? 'none' : 'enable'
}
