import { showAlert } from './alerts'
import type { Translate } from './texts'

/**
 * Asks before something is lost: deleted, replaced or left unsaved. Tells whether to go on, for which the button
 * says "Delete" if nothing else.
 */
export function askBeforeLoss(
  t: Translate,
  title: string,
  message: string,
  confirm = t('common.delete'),
): Promise<boolean> {
  return new Promise(answer =>
    showAlert(title, message, [
      { text: t('common.cancel'), style: 'cancel', onPress: () => answer(false) },
      { text: confirm, style: 'destructive', onPress: () => answer(true) },
    ]),
  )
}

/** Asks before something that was entered and not saved is dropped. */
export const askToDiscard = (t: Translate): Promise<boolean> =>
  askBeforeLoss(t, t('common.unsavedTitle'), t('common.unsavedMessage'), t('common.discard'))
