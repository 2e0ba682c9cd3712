import { createStoredChoice, oneOf } from '../data/storedChoice'
import { preferredLocales } from '../platform/locale'

/** The three languages that the texts exist in. */
export type ResolvedLanguage = 'zh' | 'zh-Hant' | 'en'

/** How names sort in each language. */
export const COLLATION_LOCALES: Record<ResolvedLanguage, string> = {
  zh: 'zh-Hans-CN',
  'zh-Hant': 'zh-Hant-TW',
  en: 'en',
}

/** What the user chose: one of the languages, or to follow the device. */
export type AppLanguage = 'system' | ResolvedLanguage

const APP_LANGUAGES: readonly AppLanguage[] = ['system', 'zh', 'zh-Hant', 'en']

export function isAppLanguage(value: unknown): value is AppLanguage {
  return APP_LANGUAGES.some(language => language === value)
}

export const languageChoice = createStoredChoice('app_language', 'system', oneOf(APP_LANGUAGES), {
  travelsInBackup: true,
})

export function resolveLanguageFromLocale(tag: string | undefined): ResolvedLanguage {
  if (!tag || !/^zh([-_].+)?$/i.test(tag)) return 'en'
  return /(^|[-_])(hant|tw|hk|mo)([-_]|$)/i.test(tag) ? 'zh-Hant' : 'zh'
}

export function detectSystemLanguage(locales = preferredLocales): ResolvedLanguage {
  try {
    return resolveLanguageFromLocale(locales()[0])
  } catch {
    return resolveLanguageFromLocale(new Intl.DateTimeFormat().resolvedOptions().locale)
  }
}

/** Today's, for work outside of the screens. */
export function currentLanguage(): ResolvedLanguage {
  const language = languageChoice.current()
  return language === 'system' ? detectSystemLanguage() : language
}
