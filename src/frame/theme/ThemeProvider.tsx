import { createContext, type ReactNode, use, useEffect, useState, useSyncExternalStore } from 'react'
import { useColorScheme } from 'react-native'
import { markCloudBackupSettingsChanged } from '../../data/database'
import { overrideAppearance } from '../../platform/appearance'
import { storage } from '../../platform/storage'
import { createThemePreferences, type ThemePreference, type ThemeStyle } from './themePreferences'

export interface ThemeContextValue {
  theme: ThemePreference
  /** Never fails. */
  setTheme: (preference: ThemePreference) => Promise<void>
  themeStyle: ThemeStyle
  /** Fails when the choice could not be stored. */
  setThemeStyle: (style: ThemeStyle) => Promise<void>
  /** What to draw in now. */
  colorScheme: 'light' | 'dark'
  isLoaded: boolean
}

const ThemeContext = createContext<ThemeContextValue | null>(null)

export function ThemeProvider({ children }: { children: ReactNode }) {
  const deviceScheme = useColorScheme()
  const [preferences] = useState(() =>
    createThemePreferences({
      read: storage.getItem,
      write: storage.setItem,
      settingsChanged: markCloudBackupSettingsChanged,
      applyAppearance: overrideAppearance,
    }),
  )
  const { theme, themeStyle, isLoaded } = useSyncExternalStore(
    preferences.subscribe,
    preferences.read,
    preferences.read,
  )
  useEffect(() => {
    const mounted = new AbortController()
    void preferences.load(mounted.signal)
    return () => mounted.abort()
  }, [preferences])

  const { setTheme, setThemeStyle } = preferences
  const colorScheme = theme === 'system' ? (deviceScheme === 'dark' ? 'dark' : 'light') : theme
  return (
    <ThemeContext value={{ theme, setTheme, themeStyle, setThemeStyle, colorScheme, isLoaded }}>
      {children}
    </ThemeContext>
  )
}

export function useTheme(): ThemeContextValue {
  const value = use(ThemeContext)
  if (!value) throw new Error('useTheme must be used within a ThemeProvider')
  return value
}
