/*
 * Checks that the failures and steps of an import reach each reader as a sentence, not as the raw
 * text that was stored.
 */
import { expect, test } from 'vitest'
import { translators } from '../../frame/texts'
import { importErrorText, importStepText } from './importTexts'

test.each([
  ['RECIPE_IMPORT_UPLOAD_UNAVAILABLE', 'The service is busy. Please try again later.'],
  ['TypeError: Failed to fetch', 'The connection broke. Check it and try again.'],
  ['503: {"detail":"服务器繁忙，请稍后重试"}', 'The service is busy. Please try again later.'],
  ['视频识别任务创建失败: 500 - 这句话没有人翻译过', 'Please try again later.'],
  ['500: <html>Bad gateway</html>', 'This did not work. Please try again.'],
  [null, 'Import failed'],
])('a reader of English is told of %s: %s', (error, shown) => {
  // No errorKey is passed, so each answer has to come from the text in `error` alone.
  expect(importErrorText(translators.en, { error })).toBe(shown)
})

test('each reader sees what an import does', () => {
  const steps = ['正在抓取页面…', '一个新步骤', '']
  const readBy = (language: keyof typeof translators) =>
    steps.map(step => importStepText(translators[language], step))
  // The made-up step has no translation, so a reader of English gets the general word. A reader of
  // Chinese can read the step itself and loses only the empty one to that word.
  expect(readBy('en')).toEqual(['Opening the page…', 'Processing...', 'Processing...'])
  expect(readBy('zh')).toEqual(['正在抓取页面…', '一个新步骤', '识别中…'])
})
