import { createLiveState } from '../domain/liveState'

/** The three languages that the texts exist in. */
export type ResolvedLanguage = 'zh' | 'zh-Hant' | 'en'

/** What the user chose: one of the languages, or to follow the device. */
export type AppLanguage = 'system' | ResolvedLanguage

const APP_LANGUAGES: readonly unknown[] = ['system', 'zh', 'zh-Hant', 'en'] satisfies AppLanguage[]

export function isAppLanguage(value: unknown): value is AppLanguage {
  return APP_LANGUAGES.includes(value)
}

export function resolveLanguageFromLocale(tag: string | undefined): ResolvedLanguage {
  if (!tag || !/^zh([-_].+)?$/i.test(tag)) return 'en'
  return /(^|[-_])(hant|tw|hk|mo)([-_]|$)/i.test(tag) ? 'zh-Hant' : 'zh'
}

export function detectSystemLanguage(preferredLocales: () => string[]): ResolvedLanguage {
  try {
    return resolveLanguageFromLocale(preferredLocales()[0])
  } catch {
    return resolveLanguageFromLocale(new Intl.DateTimeFormat().resolvedOptions().locale)
  }
}

interface LanguageState {
  language: AppLanguage
  systemLanguage: ResolvedLanguage
}

interface LanguageSurroundings {
  preferredLocales: () => string[]
  readStored: () => Promise<string | null>
  store: (value: AppLanguage) => Promise<void>
  /** Tells the cloud backup that there is a changed setting to carry. */
  markSettingsChanged: () => Promise<unknown>
}

/** Holds the chosen language for one run of the app. */
export function createLanguageChoice(surroundings: LanguageSurroundings) {
  const detect = () => detectSystemLanguage(surroundings.preferredLocales)
  const state = createLiveState<LanguageState>({ language: 'system', systemLanguage: detect() })
  let chosenInThisRun = false

  return {
    read: state.read,
    subscribe: state.subscribe,

    async loadStored() {
      const stored = await surroundings.readStored().catch(() => null)
      // The user may have chosen while the stored value was still being read.
      if (!chosenInThisRun && isAppLanguage(stored)) state.change({ language: stored })
    },

    followDevice() {
      state.change({ systemLanguage: detect() })
    },

    /** Shows the language at once. A failed write costs the choice at the next start, never this run. */
    async choose(language: AppLanguage) {
      chosenInThisRun = true
      state.change(language === 'system' ? { language, systemLanguage: detect() } : { language })
      await surroundings.markSettingsChanged().catch(() => {})
      await surroundings.store(language).catch(() => {})
    },
  }
}
