import { useIsFocused } from 'expo-router'
import { type ReactNode, useDeferredValue } from 'react'
import { LanguageContext, useLanguage } from '../frame/LanguageProvider'
import { ThemeContext, useTheme } from '../frame/theme/ThemeProvider'

/**
 * Around each screen. One that another screen covers follows a new language or look a moment later: the screen in
 * front changes at once, however much lies below it.
 */
export function LooksInTurn({ children }: { children: ReactNode }) {
  const isInFront = useIsFocused()
  const language = useLanguage()
  const theme = useTheme()
  const laterLanguage = useDeferredValue(language)
  const laterTheme = useDeferredValue(theme)
  return (
    <LanguageContext value={isInFront ? language : laterLanguage}>
      <ThemeContext value={isInFront ? theme : laterTheme}>{children}</ThemeContext>
    </LanguageContext>
  )
}
