import { useState } from 'react'
import { ActivityIndicator, StyleSheet } from 'react-native'
import { useAuth } from '../backend/AuthProvider'
import { showAlert } from '../frame/alerts'
import { SheetTextInput } from '../frame/controls/SheetParts'
import { useLanguage } from '../frame/LanguageProvider'
import { askBeforeLoss } from '../frame/questions'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { useOneAtATime } from '../frame/useOneAtATime'
import LoginContent from '../signIn/LoginContent'
import { SettingItem } from './SettingItem'
import { SettingsSheet, useSettingsSheet } from './SettingsSheet'

/** Signs in, or out after a question. */
export function AccountSetting() {
  const { t } = useLanguage()
  const { primary } = useThemeColors()
  const { user, logout, refreshUser } = useAuth()
  const sheet = useSettingsSheet()
  const [isCodeSent, setIsCodeSent] = useState(false)
  const { run, isBusy } = useOneAtATime()

  async function signOut() {
    try {
      await logout()
    } catch {
      // The phone forgets the account also when the back end can't be told. Then the user has got what they wanted.
      if (await refreshUser())
        showAlert(t('settings.accountLogoutFailed'), t('settings.accountLogoutFailedBody'))
    }
  }

  async function openAccount() {
    if (isBusy) return
    if (!user) return sheet.open()
    const message = t('settings.accountLogoutBody', user.email ?? '')
    if (await askBeforeLoss(t, t('settings.account'), message, t('settings.accountLogout')))
      await run(signOut)
  }

  return (
    <>
      <SettingItem
        icon="account-circle"
        title={t('settings.account')}
        subtitle={user?.email || t('settings.accountLoginHint')}
        onPress={openAccount}
        trailing={isBusy ? <ActivityIndicator size="small" color={primary} /> : undefined}
      />
      <SettingsSheet
        sheet={sheet}
        title={t('settings.account')}
        hasCloseButton
        share={0.58}
        // Without the form the code can't be entered, and another one is sent only after a while.
        hasUnsavedInput={isCodeSent}
        onDismissed={() => setIsCodeSent(false)}
        contentStyle={styles.content}
      >
        <LoginContent
          embedded
          inputComponent={SheetTextInput}
          onCodeSent={() => setIsCodeSent(true)}
          onAuthenticated={sheet.close}
        />
      </SettingsSheet>
    </>
  )
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 18, paddingTop: 8, paddingBottom: 32 },
})
