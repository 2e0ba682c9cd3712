/*
 * Turns the step label and the error stored with an import into words for its reader. Steps are
 * looked up by their exact Chinese wording, errors by the first pattern that fits. What isn't
 * recognised ends in a general sentence, unless its Chinese can be shown or passed on.
 */
import { CONNECTION_FAILURE } from '../../domain/connectionFailure'
import { STORAGE_FULL } from '../../domain/storageFull'
import { type TextKey, type Translate, translators } from '../../frame/texts'
import { failureText } from '../../frame/texts/failureText'
import { importStepTexts } from '../../frame/texts/importSteps'
import { messageOfRefusal } from '../../frame/texts/refusals'
import type { RecipeImportEntry } from './importEntry'

const STEPS = new Map(Object.entries(importStepTexts).map(([key, { zh }]) => [zh as string, key as TextKey]))

/** What an import is doing, for the reader of `t`. */
export function importStepText(t: Translate, stepLabel: string): string {
  // The match is letter for letter: '正在抓取页面…' finds its key, but with three dots in place of '…'
  // it would not.
  const key = STEPS.get(stepLabel)
  if (key) return t(key)
  return t === translators.zh && stepLabel ? stepLabel : t('importSheet.processing')
}

/** The first that fits counts. */
const REASONS: [message: RegExp, reason: TextKey][] = [
  [STORAGE_FULL, 'common.storageFull'],
  [/^RECIPE_IMPORT_INPUT_EMPTY$/, 'importFailures.nothingEntered'],
  [/^RECIPE_IMPORT_TEXT_TOO_LONG$/, 'importFailures.textTooLong'],
  [/^RECIPE_IMPORT_IMAGE_COUNT_INVALID$/, 'importFailures.tooManyPhotos'],
  [/^RECIPE_IMPORT_IMAGE_TOO_LARGE$/, 'importFailures.photoTooLarge'],
  [/^RECIPE_IMPORT_IMAGE_/, 'importFailures.photoUnreadable'],
  [/^RECIPE_IMPORT_UPLOAD_(RATE_LIMITED|UNAVAILABLE)$/, 'backEnd.busy'],
  [/^RECIPE_IMPORT_UPLOAD_/, 'importFailures.photosNotSent'],
  [/is too large$/, 'importFailures.pageWithoutRecipe'],
  [CONNECTION_FAILURE, 'importFailures.connection'],
]

/** Why an import has failed and what to do now, for the reader of `t`. */
export function importErrorText(
  t: Translate,
  { error, errorKey }: Pick<RecipeImportEntry, 'error' | 'errorKey'>,
): string {
  // A key outranks the text: an import given up after too many restarts carries both.
  if (errorKey) return t(errorKey)
  if (!error) return t('recipes.importFailed')
  // Order matters here: RECIPE_IMPORT_IMAGE_TOO_LARGE also fits the broader RECIPE_IMPORT_IMAGE_
  // pattern that comes after it.
  const reason = REASONS.find(([message]) => message.test(error))?.[1]
  if (reason) return t(reason)
  const message = messageOfRefusal(error)
  // Chinese characters mark a message as written for people. '500: <html>Bad gateway</html>' has
  // none, so its reader gets the general sentence.
  const isForPeople = /\p{Script=Han}/u.test(message)
  return isForPeople ? failureText(t, new Error(message)) : t('importFailures.unexpected')
}
