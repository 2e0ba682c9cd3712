import type { TextKey, Translate } from '../../frame/texts'
import { failureText } from '../../frame/texts/failureText'

const COPY_NOT_READY = /^INVITE_BACKUP_COPY_NOT_READY/

const WHAT_TO_DO: [code: RegExp, text: TextKey][] = [
  [/^INVITE_LOCAL_DATA_CHANGED/, 'invite.createDataChanged'],
  [/^INVITE_RECIPE_MISSING/, 'invite.createRecipeMissing'],
  [COPY_NOT_READY, 'invite.createBackupNotReady'],
  [/^INVITE_(IMAGE|RECIPE)_UPLOAD/, 'backEnd.uploadIncomplete'],
  [/^[A-Z]+_[A-Z_]+/, 'backEnd.tryLater'],
]

/** What to do now. A code comes last, for whoever is asked about it. */
export function inviteFailureText(t: Translate, error: unknown): string {
  const code = codeOf(error)
  const known = WHAT_TO_DO.find(([pattern]) => pattern.test(code))
  return known ? `${t(known[1])}\n(${code})` : failureText(t, error)
}

/** The backup that the phone relies on has gone: the next one brings the pictures back. */
export const needsNewBackup = (error: unknown): boolean => COPY_NOT_READY.test(codeOf(error))

const codeOf = (error: unknown): string => (error instanceof Error ? error.message : '')
