import { useState } from 'react'
import { CloudBackupPage } from '../backup/screen/CloudBackupPage'
import { SheetScrollView, SheetTextInput } from '../frame/controls/SheetParts'
import { useLanguage } from '../frame/LanguageProvider'
import { SettingItem } from './SettingItem'
import { SettingsSheet, useSettingsSheet } from './SettingsSheet'
import { trackSettingsEvent } from './settingsEvents'
import { useBackupSummary } from './useBackupSummary'

/** Tells how automatic backup stands, and opens its page in a sheet. */
export function CloudBackupSetting() {
  const { t } = useLanguage()
  const sheet = useSettingsSheet()
  const [isCodeAwaited, setIsCodeAwaited] = useState(false)

  function openCloudBackupSheet() {
    trackSettingsEvent('settings_open_cloud_backup')
    sheet.open()
  }

  return (
    <>
      <SettingItem
        icon="cloud"
        title={t('cloudBackup.title')}
        subtitle={useBackupSummary()}
        onPress={openCloudBackupSheet}
      />
      <SettingsSheet
        sheet={sheet}
        title={t('cloudBackup.title')}
        hasCloseButton
        share={0.8}
        scrolls={false}
        // Without the form the code can't be entered, and another one is sent only after a while.
        hasUnsavedInput={isCodeAwaited}
        onDismissed={() => setIsCodeAwaited(false)}
      >
        <CloudBackupPage
          embedded
          loginInputComponent={SheetTextInput}
          scrollComponent={SheetScrollView}
          onBeforeNavigate={sheet.close}
          onCodeAwaited={setIsCodeAwaited}
        />
      </SettingsSheet>
    </>
  )
}
