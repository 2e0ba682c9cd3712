import { createLiveState } from '../../domain/liveState'

export type ThemePreference = 'system' | 'light' | 'dark'
export type ThemeStyle = 'classic' | 'handdrawn' | 'illustrated'

export const THEME_STYLES: readonly ThemeStyle[] = ['classic', 'handdrawn', 'illustrated']
const THEME_STORAGE_KEY = 'app_theme'
export const THEME_STYLE_STORAGE_KEY = 'app_theme_style'

export function isAppThemeStyle(value: unknown): value is ThemeStyle {
  return THEME_STYLES.includes(value as ThemeStyle)
}

function isThemePreference(value: unknown): value is ThemePreference {
  return value === 'system' || value === 'light' || value === 'dark'
}

export interface ThemeState {
  theme: ThemePreference
  themeStyle: ThemeStyle
  /** False until the stored choice has been read, or could not be read. */
  isLoaded: boolean
}

interface Surroundings {
  read: (key: string) => Promise<string | null>
  write: (key: string, value: string) => Promise<void>
  /** Tells the backup that a setting changed. */
  settingsChanged: () => Promise<unknown>
  /** Makes the system's own controls follow the choice. */
  applyAppearance: (theme: ThemePreference) => void
}

/** The user's colour scheme and theme style: shown at once, then stored. */
export function createThemePreferences({ read, write, settingsChanged, applyAppearance }: Surroundings) {
  const state = createLiveState<ThemeState>({ theme: 'system', themeStyle: 'classic', isLoaded: false })
  let themeChosen = false
  let styleCalls = 0
  let lastWrittenStyle: ThemeStyle = 'classic'
  let lastStyleWrite: Promise<unknown> = Promise.resolve()

  /** Reads the stored choice; nothing changes once the signal says that nobody waits for it any more. */
  async function load(signal?: AbortSignal): Promise<void> {
    const [theme, style] = await Promise.all([read(THEME_STORAGE_KEY), read(THEME_STYLE_STORAGE_KEY)]).catch(
      () => [null, null],
    )
    if (signal?.aborted) return
    const loaded: Partial<ThemeState> = { isLoaded: true }
    // What the user chose while the read was under way stands.
    if (!themeChosen && isThemePreference(theme)) {
      loaded.theme = theme
      applyAppearance(theme)
    }
    if (styleCalls === 0 && isAppThemeStyle(style)) {
      loaded.themeStyle = style
      lastWrittenStyle = style
    }
    state.change(loaded)
  }

  /** Never fails: a choice that could not be stored lasts for this run. */
  async function setTheme(theme: ThemePreference): Promise<void> {
    themeChosen = true
    state.change({ theme })
    applyAppearance(theme)
    await settingsChanged().catch(() => {})
    await write(THEME_STORAGE_KEY, theme).catch(() => {})
  }

  /** Fails when the style could not be stored; the last stored style then shows again. */
  async function setThemeStyle(style: ThemeStyle): Promise<void> {
    styleCalls += 1
    const call = styleCalls
    state.change({ themeStyle: style })
    const stored = lastStyleWrite.then(async () => {
      await write(THEME_STYLE_STORAGE_KEY, style)
      lastWrittenStyle = style
    })
    lastStyleWrite = stored.catch(() => {})
    try {
      await stored
    } catch (error) {
      // A newer choice is not undone by an older one's failure.
      if (call === styleCalls) state.change({ themeStyle: lastWrittenStyle })
      throw error
    }
    await settingsChanged().catch(() => {})
  }

  return { read: state.read, subscribe: state.subscribe, load, setTheme, setThemeStyle }
}
