import { isStorageFull } from '../domain/storageFull'
import { showAlert } from './alerts'
import { currentLanguage } from './languageChoice'
import { type TextKey, type Translate, translators } from './texts'

/**
 * The texts in today's language, for work that takes long and tells its end outside of the screens: the user may have
 * changed the language meanwhile, or a restore may have brought it.
 */
export const currentTexts = (): Translate => translators[currentLanguage()]

/** Tells the user how such work has ended. */
export function tellInCurrentLanguage(title: TextKey, message: TextKey, ...values: number[]): void {
  const t = currentTexts()
  showAlert(t(title), t(message, ...values))
}

/** Tells why a picture doesn't come that was picked. Whatever else may have failed, the user sees and picks again. */
export function tellIfStorageFull(error: unknown): void {
  if (isStorageFull(error)) tellInCurrentLanguage('common.error', 'common.storageFull')
}
