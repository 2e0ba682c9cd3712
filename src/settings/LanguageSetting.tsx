/*
 * Shows the chosen language on a settings line and offers the others in a dialog. As with the
 * theme, a single list of codes and labels supplies both the subtitle and the choices.
 */
import { useState } from 'react'
import { useLanguage } from '../frame/LanguageProvider'
import type { AppLanguage } from '../frame/languageChoice'
import { SettingChoiceDialog } from './SettingChoiceDialog'
import { SettingItem } from './SettingItem'
import { trackSettingsEvent } from './settingsEvents'

/**
 * Works with the language as chosen, which may be 'system', and not with the one it resolves to.
 * Otherwise the dialog would mark a language that the user never picked.
 */
export function LanguageSetting() {
  const { t, language, setLanguage } = useLanguage()
  const [isChoosing, setIsChoosing] = useState(false)
  // Whoever can't read the language on the screen still finds their own.
  const choices: [AppLanguage, string][] = [
    ['system', t('settings.languageSystem')],
    ['zh', '中文'],
    ['zh-Hant', '繁體中文'],
    ['en', 'English'],
  ]

  function handleLanguageChange(code: AppLanguage) {
    trackSettingsEvent('settings_change_language', { language: code })
    // Not awaited, so the dialog closes at once, however long the change takes.
    void setLanguage(code)
    setIsChoosing(false)
  }

  return (
    <>
      <SettingItem
        icon="language"
        title={t('settings.language')}
        subtitle={choices.find(([code]) => code === language)?.[1]}
        onPress={() => setIsChoosing(true)}
      />
      <SettingChoiceDialog
        visible={isChoosing}
        title={t('settings.selectLanguage')}
        choices={choices}
        chosen={language}
        onChoose={handleLanguageChange}
        onClose={() => setIsChoosing(false)}
      />
    </>
  )
}
