import { StyleSheet } from 'react-native'
import { useAuth } from '../backend/AuthProvider'
import { showAlert } from '../frame/alerts'
import { SheetTextInput } from '../frame/controls/SheetParts'
import { useLanguage } from '../frame/LanguageProvider'
import { askBeforeLoss } from '../frame/questions'
import LoginContent from '../signIn/LoginContent'
import { SettingItem } from './SettingItem'
import { SettingsSheet, useSettingsSheet } from './SettingsSheet'

/** Signs in, or out after a question. */
export function AccountSetting() {
  const { t } = useLanguage()
  const { user, logout } = useAuth()
  const sheet = useSettingsSheet()

  async function signOut() {
    try {
      await logout()
    } catch {
      showAlert(t('settings.accountLogoutFailed'), t('settings.accountLogoutFailedBody'))
    }
  }

  async function openAccount() {
    if (!user) return sheet.open()
    const message = t('settings.accountLogoutBody', user.email ?? '')
    if (await askBeforeLoss(t, t('settings.account'), message, t('settings.accountLogout'))) await signOut()
  }

  return (
    <>
      <SettingItem
        icon="account-circle"
        title={t('settings.account')}
        subtitle={user?.email || t('settings.accountLoginHint')}
        onPress={openAccount}
      />
      <SettingsSheet
        sheet={sheet}
        title={t('settings.account')}
        hasCloseButton
        share={0.58}
        contentStyle={styles.content}
      >
        <LoginContent embedded inputComponent={SheetTextInput} onAuthenticated={sheet.close} />
      </SettingsSheet>
    </>
  )
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 18, paddingTop: 8, paddingBottom: 32 },
})
