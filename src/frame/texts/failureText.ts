import { isStorageFull } from '../../domain/storageFull'
import { type TextKey, type Translate, translators } from '.'
import { backEndTexts } from './backEnd'
import { messageOfRefusal } from './refusals'

const KNOWN_MESSAGES = Object.entries(backEndTexts).map(([key, { zh }]) => ({
  key: key as TextKey,
  pattern: new RegExp(`^${zh.replace('{0}', '(\\d+)')}$`),
}))

/**
 * What went wrong, for people. Errors of the back end bring a message in Simplified Chinese; readers of another
 * language get theirs, or at least what to do now.
 */
export function failureText(t: Translate, error: unknown): string {
  if (isStorageFull(error)) return t('common.storageFull')
  if (!(error instanceof Error)) return t('backEnd.tryLater')
  const message = messageOfRefusal(error.message)
  for (const { key, pattern } of KNOWN_MESSAGES) {
    const found = pattern.exec(message)
    if (found) return t(key, ...found.slice(1))
  }
  const isReadable = t === translators.zh || !/\p{Script=Han}/u.test(message)
  return isReadable ? message : t('backEnd.tryLater')
}

/** What to say when something couldn't be stored. On a full phone it is no use to try again. */
export const storingFailure = (error: unknown, otherwise: TextKey): TextKey =>
  isStorageFull(error) ? 'common.storageFull' : otherwise
