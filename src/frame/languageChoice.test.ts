import { expect, test } from 'vitest'
import { createLanguageChoice, detectSystemLanguage, resolveLanguageFromLocale } from './languageChoice'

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

function phone(locale: string, stored: Promise<string | null>) {
  const done: string[] = []
  const surroundings = {
    locale,
    preferredLocales: () => [surroundings.locale],
    readStored: () => stored,
    store: async (value: string) => void done.push(`store ${value}`),
    markSettingsChanged: async () => void done.push('mark'),
  }
  return { choice: createLanguageChoice(surroundings), done, surroundings }
}

test('a language chosen while the stored one is still being read stays', async () => {
  const { choice, done } = phone('zh-CN', Promise.resolve('zh-Hant'))
  await Promise.all([choice.loadStored(), choice.choose('en')])
  expect(choice.read().language).toBe('en')
  expect(done).toEqual(['mark', 'store en'])
})

test.each([
  ['zh-Hant', 'zh-Hant'],
  ['fr', 'system'],
  ['ZH', 'system'],
  [null, 'system'],
])('a stored %j gives %j', async (stored, language) => {
  const { choice } = phone('en-US', Promise.resolve(stored))
  await choice.loadStored()
  expect(choice.read().language).toBe(language)
})

test('failing storage never fails the choice, and choosing "system" looks at the device again', async () => {
  const fail = () => Promise.reject(new Error('disk full'))
  const { choice, surroundings } = phone('zh-CN', fail())
  surroundings.markSettingsChanged = surroundings.store = fail
  await choice.loadStored()
  await choice.choose('zh')
  surroundings.locale = 'en-GB'
  await choice.choose('system')
  expect(choice.read()).toEqual({ language: 'system', systemLanguage: 'en' })
})
