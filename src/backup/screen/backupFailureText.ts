/*
 * Turns the stored error of a failed backup into a sentence: known patterns first, then bare
 * codes, then free text.
 */
import { CONNECTION_FAILURE } from '../../domain/connectionFailure'
import { STORAGE_FULL } from '../../domain/storageFull'
import type { TextKey, Translate } from '../../frame/texts'
import { failureText } from '../../frame/texts/failureText'

/**
 * The first match wins. CLOUD_BACKUP_UPLOAD_FAILED_503 passes by the patterns closed with $ and is
 * caught by the last one, which asks for the beginning alone.
 */
const REASONS: [pattern: RegExp, reason: TextKey][] = [
  [STORAGE_FULL, 'common.storageFull'],
  [CONNECTION_FAILURE, 'cloudBackup.networkFailed'],
  [/^CLOUD_BACKUP_TOO_LARGE$/, 'cloudBackup.failure.tooLarge'],
  [/^CLOUD_BACKUP_RESTORE_REQUIRED$/, 'cloudBackup.failure.emptyPhone'],
  [/^CLOUD_BACKUP_DEVICE_CONFLICT$/, 'cloudBackup.failure.otherDevice'],
  [/^CLOUD_BACKUP_VERSION_CONFLICT$/, 'cloudBackup.failure.cloudChanged'],
  [/^CLOUD_BACKUP_(SNAPSHOT|MEDIA_SIZE)_CHANGED$/, 'cloudBackup.failure.dataChanged'],
  [/^CLOUD_BACKUP_(UPLOAD|BLOB)_/, 'cloudBackup.failure.notSent'],
]

/** Why the last backup failed, in words; a code is left only where none of them fits. */
export function backupFailureText(t: Translate, errorCode: string | undefined): string {
  if (!errorCode) return t('cloudBackup.continueDetail')
  const known = REASONS.find(([pattern]) => pattern.test(errorCode))?.[1]
  if (known) return t('cloudBackup.failureReason', t(known))
  // Capitals, digits and underscores alone make a code, shown as it is. Anything else is taken for
  // a message and goes through failureText.
  const isCode = /^[A-Z\d_]+$/.test(errorCode)
  const reason = isCode
    ? t('cloudBackup.failure.unexpected', errorCode)
    : failureText(t, new Error(errorCode))
  return t('cloudBackup.failureReason', reason)
}
