import { type ComponentType, useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useAuth } from '../backend/AuthProvider'
import CloudBackupWifiNoticeSheet from '../backup/CloudBackupWifiNoticeSheet'
import { useFieldBox } from '../frame/controls/FormField'
import { MainButton } from '../frame/controls/MainButton'
import { ThemedText } from '../frame/controls/ThemedText'
import { ThemedTextInput, type ThemedTextInputProps } from '../frame/controls/ThemedTextInput'
import { useLanguage } from '../frame/LanguageProvider'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { createSignInForm, type SignInPurpose } from './signInForm'

interface LoginContentProps extends SignInPurpose {
  /** Inside another screen: without introduction and terms. */
  embedded?: boolean
  inputComponent?: ComponentType<ThemedTextInputProps>
  /** From now on the form waits for the code. */
  onCodeSent?: () => void
}

/** The one sign-in form. */
export default function LoginContent({
  embedded = false,
  inputComponent: Input = ThemedTextInput,
  isCloudBackupFlow = false,
  onCodeSent,
  onAuthenticated,
}: LoginContentProps) {
  const { sendCode, verifyCode } = useAuth()
  const [form] = useState(() => createSignInForm({ sendCode, verifyCode }))
  const { step, email, code, busy, resendIn, askingFirstBackup } = useSyncExternalStore(
    form.subscribe,
    form.read,
    form.read,
  )
  useEffect(() => form.show(), [form])
  const { t } = useLanguage()
  const colors = useThemeColors()
  const box = useFieldBox({ onCard: true })

  const emailStep = step === 'email'
  const tellCodeSent = useEffectEvent(() => onCodeSent?.())
  useEffect(() => {
    if (!emailStep) tellCodeSent()
  }, [emailStep])
  const submit = () => (emailStep ? form.sendCode(t) : form.verify(t, { isCloudBackupFlow, onAuthenticated }))
  const inputStyle = [box, styles.input, { color: colors.text }]

  return (
    <View style={styles.form}>
      {!embedded && (
        <ThemedText style={[styles.introduction, { color: colors.textSecondary }]}>
          {t(isCloudBackupFlow ? 'signIn.backupIntroduction' : 'signIn.introduction')}
        </ThemedText>
      )}
      <Input
        value={email}
        onChangeText={form.typeEmail}
        onSubmitEditing={submit}
        editable={!busy}
        placeholder={t('signIn.email')}
        placeholderTextColor={colors.textMuted}
        keyboardType="email-address"
        autoComplete="email"
        autoCapitalize="none"
        autoCorrect={false}
        style={inputStyle}
      />
      {!emailStep && (
        <>
          <Input
            value={code}
            onChangeText={form.typeCode}
            onSubmitEditing={submit}
            placeholder={t('signIn.code')}
            placeholderTextColor={colors.textMuted}
            keyboardType="number-pad"
            autoFocus
            style={inputStyle}
          />
          <Pressable
            role="button"
            disabled={busy || resendIn > 0}
            onPress={() => form.sendCode(t)}
            hitSlop={8}
            style={styles.resend}
          >
            <ThemedText
              style={[styles.resendText, { color: resendIn > 0 ? colors.textSecondary : colors.primary }]}
            >
              {resendIn > 0 ? t('signIn.sendAgainIn', resendIn) : t('signIn.sendAgain')}
            </ThemedText>
          </Pressable>
        </>
      )}
      <MainButton
        label={t(
          emailStep ? 'signIn.continue' : isCloudBackupFlow ? 'signIn.finishWithBackup' : 'signIn.finish',
        )}
        isBusy={busy}
        onPress={submit}
        style={busy && styles.busy}
      />
      {!embedded && (
        <ThemedText style={[styles.terms, { color: colors.textSecondary }]}>{t('signIn.terms')}</ThemedText>
      )}
      <CloudBackupWifiNoticeSheet
        visible={askingFirstBackup}
        onContinue={() => form.answerFirstBackup(true)}
        onLater={() => form.answerFirstBackup(false)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  form: { gap: 14 },
  introduction: { marginBottom: 10, fontSize: 15, lineHeight: 22, textAlign: 'center' },
  input: { height: 46, paddingHorizontal: 14, fontSize: 15 },
  resend: { alignSelf: 'flex-end' },
  resendText: { fontSize: 14, lineHeight: 20 },
  busy: { opacity: 0.55 },
  terms: { fontSize: 12, lineHeight: 18, textAlign: 'center' },
})
