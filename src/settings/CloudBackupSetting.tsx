/*
 * Shows the state of the signed-in user's backup on a settings line and opens the backup page in a
 * sheet. The line is kept current by a subscription to the summary. The page gets its sign-in form
 * from here, and that form reports back when a code is on its way, which makes the sheet count as
 * holding unsaved input.
 */
import { useEffect, useState } from 'react'
import { useAuth } from '../backend/AuthProvider'
import { CloudBackupPage } from '../backup/screen/CloudBackupPage'
import { SheetScrollView, SheetTextInput } from '../frame/controls/SheetParts'
import { useLanguage } from '../frame/LanguageProvider'
import LoginContent from '../signIn/LoginContent'
import { type BackupSummary, followBackupSummary, summaryText } from './backupSummary'
import { SettingItem } from './SettingItem'
import { SettingsSheet, useSettingsSheet } from './SettingsSheet'
import { trackSettingsEvent } from './settingsEvents'

/** Tells how automatic backup stands, and opens its page in a sheet. */
export function CloudBackupSetting() {
  const { t, resolvedLanguage } = useLanguage()
  const userId = useAuth().user?.id
  const [summary, setSummary] = useState<BackupSummary | null>(null)
  // What followBackupSummary returns becomes the effect's cleanup, so following one account ends
  // before the next begins. Depending on the id alone, the effect doesn't start over when the same
  // user comes as a new object.
  useEffect(() => {
    if (userId) return followBackupSummary(userId, setSummary)
  }, [userId])
  const sheet = useSettingsSheet()
  // True from the sending of a code until the user is signed in or the sheet is dismissed.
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
        subtitle={summaryText(t, resolvedLanguage, summary)}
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
          signInForm={onDone => (
            <LoginContent
              embedded
              inputComponent={SheetTextInput}
              isCloudBackupFlow
              onCodeSent={() => setIsCodeAwaited(true)}
              onAuthenticated={() => {
                // Cleared before onDone, as the code has served its purpose and the sheet holds
                // nothing to lose.
                setIsCodeAwaited(false)
                onDone()
              }}
            />
          )}
          scrollComponent={SheetScrollView}
          onBeforeNavigate={sheet.close}
        />
      </SettingsSheet>
    </>
  )
}
