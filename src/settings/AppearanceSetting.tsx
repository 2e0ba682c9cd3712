/*
 * Shows the theme in use on a settings line and lets the user pick another in a dialog. One list
 * of pairs, each a code and its label, serves both: the line looks up its subtitle there, and the
 * dialog offers the whole list. A choice is tracked first, then handed to the theme provider, and
 * the dialog closes after that.
 */
import { useState } from 'react'
import { useLanguage } from '../frame/LanguageProvider'
import { useTheme } from '../frame/theme/ThemeProvider'
import type { ThemePreference } from '../frame/theme/themePreferences'
import { SettingChoiceDialog } from './SettingChoiceDialog'
import { SettingItem } from './SettingItem'
import { trackSettingsEvent } from './settingsEvents'

/** Light, dark, or as the phone has it. */
export function AppearanceSetting() {
  const { t } = useLanguage()
  const { theme, setTheme } = useTheme()
  const [isChoosing, setIsChoosing] = useState(false)
  const choices: [ThemePreference, string][] = [
    ['system', t('settings.themeSystem')],
    ['light', t('settings.themeLight')],
    ['dark', t('settings.themeDark')],
  ]

  async function handleThemeChange(code: ThemePreference) {
    trackSettingsEvent('settings_change_theme', { theme: code })
    // Awaited, so the dialog stays up until the provider's promise has resolved.
    await setTheme(code)
    setIsChoosing(false)
  }

  return (
    <>
      <SettingItem
        icon="brightness-6"
        title={t('settings.appearance')}
        subtitle={choices.find(([code]) => code === theme)?.[1]}
        onPress={() => setIsChoosing(true)}
      />
      <SettingChoiceDialog
        visible={isChoosing}
        title={t('settings.selectAppearance')}
        choices={choices}
        chosen={theme}
        onChoose={handleThemeChange}
        onClose={() => setIsChoosing(false)}
      />
    </>
  )
}
