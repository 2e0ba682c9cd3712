import { CONNECTION_FAILURE } from '../../domain/connectionFailure'
import { STORAGE_FULL } from '../../domain/storageFull'
import { type TextKey, type Translate, translators } from '../../frame/texts'
import { failureText } from '../../frame/texts/failureText'
import { importStepTexts } from '../../frame/texts/importSteps'
import { messageOfRefusal } from '../../frame/texts/refusals'

const STEPS = new Map(Object.entries(importStepTexts).map(([key, { zh }]) => [zh as string, key as TextKey]))

/** What an import is doing, for the reader of `t`. */
export function importStepText(t: Translate, stepLabel: string): string {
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
  [/^(未能从输入中|未找到有效视频链接|链接格式不正确|仅支持 http)/, 'importFailures.linkInvalid'],
  [/^获取失败: HTTP (404|410)$/, 'importFailures.pageGone'],
  [/^获取频率过高|访问验证|^获取失败: HTTP 4/, 'importFailures.siteRefuses'],
  [/^(获取失败|暂时无法获取)/, 'backEnd.siteNotReached'],
  [/^未能从小红书/, 'importFailures.noteUnreadable'],
  [/^无法获取有效内容|is too large$/, 'importFailures.pageWithoutRecipe'],
  [/Bilibili|^(无法获取|未能提取到)视频文案/, 'backEnd.videoWithoutText'],
  [/^识别任务/, 'importFailures.interrupted'],
  [/^AI (未)?返回|^无法解析 AI|^未识别到有效食谱/, 'importFailures.noRecipe'],
  [CONNECTION_FAILURE, 'importFailures.connection'],
]

/** Why an import has failed and what to do now, for the reader of `t`. */
export function importErrorText(t: Translate, error: string | null): string {
  if (!error) return t('recipes.importFailed')
  const reason = REASONS.find(([message]) => message.test(error))?.[1]
  if (reason) return t(reason)
  const message = messageOfRefusal(error)
  // Messages for people come in Chinese, or in the reader's language from the screen itself.
  const isForPeople = /\p{Script=Han}/u.test(message) || message === t('recipes.saveFailed')
  return isForPeople ? failureText(t, new Error(message)) : t('importFailures.unexpected')
}
