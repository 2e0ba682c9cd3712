/*
 * Provides the language on screen, and the translate function that belongs to it, to everything
 * below. The stored choice and the device's language are held apart and combined on each render,
 * so a change of either reaches the users of the context. The page is told whenever the result
 * changes.
 */
import { createContext, type ReactNode, useContext, useEffect, useState } from 'react'
import { useStoredChoice } from '../data/storedChoice'
import { subscribeAppActive } from '../platform/appState'
import { tellPageLanguage } from '../platform/pageLanguage'
import {
  type AppLanguage,
  detectSystemLanguage,
  languageChoice,
  type ResolvedLanguage,
} from './languageChoice'
import { type Translate, translators } from './texts'

interface LanguageContextValue {
  /** What the user chose; "system" follows the device. */
  language: AppLanguage
  /** The language on screen. */
  resolvedLanguage: ResolvedLanguage
  setLanguage: (language: AppLanguage) => Promise<void>
  t: Translate
}

/**
 * Null marks a missing provider, which useLanguage turns into an error.
 */
export const LanguageContext = createContext<LanguageContextValue | null>(null)

export function LanguageProvider({ children }: { children: ReactNode }) {
  const language = useStoredChoice(languageChoice)
  const [systemLanguage, setSystemLanguage] = useState(() => detectSystemLanguage())
  const resolvedLanguage = language === 'system' ? systemLanguage : language

  useEffect(() => {
    // The device's language can change while the app is in the background, so it is detected again
    // on each return.
    return subscribeAppActive(active => {
      if (active) setSystemLanguage(detectSystemLanguage())
    })
  }, [])

  useEffect(() => tellPageLanguage(resolvedLanguage), [resolvedLanguage])

  /** Shows the language at once. A failed write costs the choice at the next start, never this run. */
  async function setLanguage(next: AppLanguage) {
    // Detected before the write, so that "system" doesn't first show a device language found
    // earlier.
    if (next === 'system') setSystemLanguage(detectSystemLanguage())
    await languageChoice.write(next).catch(() => {})
  }

  return (
    <LanguageContext.Provider
      value={{ language, resolvedLanguage, setLanguage, t: translators[resolvedLanguage] }}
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
