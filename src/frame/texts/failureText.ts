import { Failure } from '../../domain/failure'
import { isStorageFull } from '../../domain/storageFull'
import { type TextKey, type Translate, translators } from '.'
import { findRefusalText, messageOfRefusal } from './refusals'

/**
 * What went wrong, for people. The app's own failures know their text. Where the back end says something that has none,
 * readers of another language learn at least what to do now.
 */
export function failureText(t: Translate, error: unknown): string {
  if (error instanceof Failure && error.key) return t(error.key)
  if (isStorageFull(error)) return t('common.storageFull')
  if (!(error instanceof Error)) return t('backEnd.tryLater')
  const text = findRefusalText(error)
  if (text) return t(...text)
  const message = messageOfRefusal(error.message)
  const isReadable = t === translators.zh || !/\p{Script=Han}/u.test(message)
  return isReadable ? message : t('backEnd.tryLater')
}

/** What to say when something couldn't be stored. On a full phone it is no use to try again. */
export const storingFailure = (error: unknown, otherwise: TextKey): TextKey =>
  isStorageFull(error) ? 'common.storageFull' : otherwise
