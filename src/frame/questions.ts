import { showAlert } from './alerts'
import type { Translate } from './texts'

interface Loss {
  title: string
  message: string
  /** What the button says that goes on; "Delete" when left out. */
  confirm?: string
}

/** Asks before something is lost: deleted, replaced or left unsaved. Tells whether to go on. */
export function askBeforeLoss(
  t: Translate,
  { title, message, confirm = t('common.delete') }: Loss,
): Promise<boolean> {
  return new Promise(answer =>
    showAlert(title, message, [
      { text: t('common.cancel'), style: 'cancel', onPress: () => answer(false) },
      { text: confirm, style: 'destructive', onPress: () => answer(true) },
    ]),
  )
}
