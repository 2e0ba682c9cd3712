import { expect, test } from 'vitest'
import { createThemePreferences } from './themePreferences'

/** Storage whose next writes can be made to fail, and a diary of what happened in which order. */
function start(stored: Record<string, string> = {}) {
  const diary: string[] = []
  const failures: boolean[] = []
  const preferences = createThemePreferences({
    read: async key => stored[key] ?? null,
    write: async (key, value) => {
      if (failures.shift()) throw new Error('disk full')
      stored[key] = value
      diary.push(`stored ${value}`)
    },
    settingsChanged: async () => diary.push('backup told'),
    applyAppearance: theme => diary.push(`appearance ${theme}`),
  })
  const failWrites = (...next: boolean[]) => failures.push(...next)
  return { preferences, stored, diary, failWrites }
}

test('takes what was stored, and the defaults for anything it does not know', async () => {
  const known = start({ app_theme: 'dark', app_theme_style: 'handdrawn' })
  await known.preferences.load()
  expect(known.preferences.read()).toEqual({ theme: 'dark', themeStyle: 'handdrawn', isLoaded: true })
  expect(known.diary).toEqual(['appearance dark'])

  const unknown = start({ app_theme: 'Dark', app_theme_style: 'HANDDRAWN' })
  await unknown.preferences.load()
  expect(unknown.preferences.read()).toEqual({ theme: 'system', themeStyle: 'classic', isLoaded: true })
})

test('a choice made while the stored one is being read stands', async () => {
  const { preferences } = start({ app_theme: 'dark', app_theme_style: 'handdrawn' })
  const loading = preferences.load()
  await Promise.all([preferences.setTheme('light'), preferences.setThemeStyle('illustrated'), loading])
  expect(preferences.read()).toEqual({ theme: 'light', themeStyle: 'illustrated', isLoaded: true })
})

test('the backup hears of a scheme before it is stored, and of a style only once it is', async () => {
  const { preferences, diary, failWrites } = start()
  await preferences.setTheme('dark')
  await preferences.setThemeStyle('illustrated')
  expect(diary).toEqual([
    'appearance dark',
    'backup told',
    'stored dark',
    'stored illustrated',
    'backup told',
  ])

  failWrites(true)
  await preferences.setTheme('light')
  expect(preferences.read().theme).toBe('light')
})

test('a style that cannot be stored gives way to the last one that was', async () => {
  const { preferences, diary, failWrites } = start({ app_theme_style: 'handdrawn' })
  await preferences.load()
  failWrites(true)
  const change = preferences.setThemeStyle('illustrated')
  expect(preferences.read().themeStyle).toBe('illustrated')
  await expect(change).rejects.toThrow('disk full')
  expect(preferences.read().themeStyle).toBe('handdrawn')
  expect(diary).toEqual([])
})

test('an earlier failure neither undoes nor blocks a later choice', async () => {
  const { preferences, stored, failWrites } = start()
  failWrites(true, false)
  const first = preferences.setThemeStyle('handdrawn')
  const second = preferences.setThemeStyle('illustrated')
  await expect(first).rejects.toThrow('disk full')
  expect(preferences.read().themeStyle).toBe('illustrated')
  await second
  expect(preferences.read().themeStyle).toBe('illustrated')
  expect(stored.app_theme_style).toBe('illustrated')
})
