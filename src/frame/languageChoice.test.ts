import { expect, test } from 'vitest'
import { detectSystemLanguage, resolveLanguageFromLocale } from './languageChoice'

test.each([
  ['zh-Hant', ['zh-Hant-TW', 'zh-TW', 'zh_HK', 'zh-MO', 'ZH-hant', 'zh-Hans-HK']],
  ['zh', ['zh', 'zh-CN', 'zh-Hans-CN', 'zh-SG']],
  ['en', ['en-US', 'ja-JP', 'zho', 'zh-', 'yue-Hant-HK', 'en-CN', '', undefined]],
])('%s is shown for %j', (language, tags) => {
  expect(tags.map(resolveLanguageFromLocale)).toEqual(tags.map(() => language))
})

test('the formatting locale decides when the device does not tell its languages', () => {
  const unreadable = () => {
    throw new Error('no locales')
  }
  const formatting = resolveLanguageFromLocale(new Intl.DateTimeFormat().resolvedOptions().locale)
  expect(detectSystemLanguage(unreadable)).toBe(formatting)
})
