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
