/*
 * Puts invite failures and the question before a deletion to the user. The texts are looked up at
 * each call, so code outside of components can use both.
 */
import { showAlert } from '../frame/alerts'
import { currentTexts } from '../frame/currentTexts'
import { askBeforeLoss } from '../frame/questions'
import type { TextKey } from '../frame/texts'
import { failureText } from '../frame/texts/failureText'

export function tellInviteFailure(title: TextKey, error: unknown): void {
  const t = currentTexts()
  showAlert(t(title), failureText(t, error))
}

export function askToDeleteInvite(): Promise<boolean> {
  const t = currentTexts()
  return askBeforeLoss(t, t('invite.deleteTitle'), t('invite.deleteMessage'))
}
