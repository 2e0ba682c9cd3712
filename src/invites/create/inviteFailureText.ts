import type { TextKey, Translate } from '../../frame/texts'
import { failureText } from '../../frame/texts/failureText'

const WHAT_TO_DO: [code: RegExp, text: TextKey][] = [
  [/^INVITE_LOCAL_DATA_CHANGED/, 'invite.createDataChanged'],
  [/^INVITE_RECIPE_MISSING/, 'invite.createRecipeMissing'],
  [/^INVITE_BACKUP_COPY_NOT_READY/, 'invite.createBackupNotReady'],
  [/^INVITE_(IMAGE|RECIPE)_UPLOAD/, 'backEnd.uploadIncomplete'],
  [/^[A-Z]+_[A-Z_]+/, 'backEnd.tryLater'],
]

/** What to do now. A code comes last, for whoever is asked about it. */
export function inviteFailureText(t: Translate, error: unknown): string {
  const code = error instanceof Error ? error.message : ''
  const known = WHAT_TO_DO.find(([pattern]) => pattern.test(code))
  return known ? `${t(known[1])}\n(${code})` : failureText(t, error)
}
