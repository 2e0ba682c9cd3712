import { createContext, type ReactNode, useContext, useEffect, useState, useSyncExternalStore } from 'react'
import { markCloudBackupSettingsChanged } from '../data/database'
import { subscribeAppActive } from '../platform/appState'
import { preferredLocales } from '../platform/locale'
import { storage } from '../platform/storage'
import { type AppLanguage, createLanguageChoice, type ResolvedLanguage } from './languageChoice'
import { type Translate, translators } from './texts'

const STORAGE_KEY = 'app_language'

interface LanguageContextValue {
  /** What the user chose; "system" follows the device. */
  language: AppLanguage
  /** The language on screen. */
  resolvedLanguage: ResolvedLanguage
  setLanguage: (language: AppLanguage) => Promise<void>
  t: Translate
}

const LanguageContext = createContext<LanguageContextValue | null>(null)

function openLanguageChoice() {
  return createLanguageChoice({
    preferredLocales,
    readStored: () => storage.getItem(STORAGE_KEY),
    store: language => storage.setItem(STORAGE_KEY, language),
    markSettingsChanged: markCloudBackupSettingsChanged,
  })
}

export function LanguageProvider({ children }: { children: ReactNode }) {
  const [choice] = useState(openLanguageChoice)
  const { language, systemLanguage } = useSyncExternalStore(choice.subscribe, choice.read, choice.read)
  const resolvedLanguage = language === 'system' ? systemLanguage : language

  useEffect(() => {
    choice.loadStored()
    return subscribeAppActive(active => {
      if (active) choice.followDevice()
    })
  }, [choice])

  return (
    <LanguageContext.Provider
      value={{ language, resolvedLanguage, setLanguage: choice.choose, t: translators[resolvedLanguage] }}
    >
      {children}
    </LanguageContext.Provider>
  )
}

export function useLanguage(): LanguageContextValue {
  const value = useContext(LanguageContext)
  if (!value) throw new Error('useLanguage must be used within a LanguageProvider')
  return value
}
