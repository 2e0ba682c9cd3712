import { type ComponentType, useEffect, useState, useSyncExternalStore } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useAuth } from '../backend/AuthProvider'
import CloudBackupWifiNoticeSheet from '../backup/CloudBackupWifiNoticeSheet'
import { useFieldBox } from '../frame/controls/FormField'
import { MainButton } from '../frame/controls/MainButton'
import { ThemedText } from '../frame/controls/ThemedText'
import { ThemedTextInput, type ThemedTextInputProps } from '../frame/controls/ThemedTextInput'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { createSignInForm, type SignInPurpose } from './signInForm'

interface LoginContentProps extends SignInPurpose {
  /** Inside another screen: without introduction and terms. */
  embedded?: boolean
  inputComponent?: ComponentType<ThemedTextInputProps>
}

const TERMS = '继续即表示你同意《用户协议》和《隐私政策》'

/** The one sign-in form. */
export default function LoginContent({
  embedded = false,
  inputComponent: Input = ThemedTextInput,
  isCloudBackupFlow = false,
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
  const colors = useThemeColors()
  const box = useFieldBox()

  const emailStep = step === 'email'
  const submit = () => (emailStep ? form.sendCode() : form.verify({ isCloudBackupFlow, onAuthenticated }))
  const inputStyle = [box, styles.input, { color: colors.text }]

  return (
    <View style={styles.form}>
      {!embedded && (
        <ThemedText style={[styles.introduction, { color: colors.text }]}>
          {isCloudBackupFlow
            ? '数据会加密保存到云端，换机或重装后也能找回。'
            : '登录后即可找回你的食谱、计划和记录。'}
        </ThemedText>
      )}
      <Input
        value={email}
        onChangeText={form.typeEmail}
        onSubmitEditing={submit}
        editable={emailStep && !busy}
        placeholder="请输入邮箱地址"
        placeholderTextColor={colors.textMuted}
        keyboardType="email-address"
        autoComplete="email"
        autoCapitalize="none"
        autoCorrect={false}
        style={[inputStyle, !emailStep && { color: colors.textSecondary }]}
      />
      {!emailStep && (
        <>
          <Input
            value={code}
            onChangeText={form.typeCode}
            onSubmitEditing={submit}
            placeholder="输入 6 位验证码"
            placeholderTextColor={colors.textMuted}
            keyboardType="number-pad"
            autoFocus
            style={inputStyle}
          />
          <Pressable
            role="button"
            disabled={busy || resendIn > 0}
            onPress={form.sendCode}
            hitSlop={8}
            style={styles.resend}
          >
            <ThemedText
              style={[styles.resendText, { color: resendIn > 0 ? colors.textSecondary : colors.primary }]}
            >
              {resendIn > 0 ? `${resendIn}秒后可重新发送` : '重新发送验证码'}
            </ThemedText>
          </Pressable>
        </>
      )}
      <MainButton
        label={emailStep ? '继续' : isCloudBackupFlow ? '完成并开启备份' : '登录'}
        isBusy={busy}
        onPress={submit}
        style={busy && styles.busy}
      />
      {!embedded && <ThemedText style={[styles.terms, { color: colors.textSecondary }]}>{TERMS}</ThemedText>}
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
  introduction: { marginBottom: 8, fontSize: 17, lineHeight: 24, fontWeight: '700' },
  input: { height: 46, paddingHorizontal: 14, fontSize: 15 },
  resend: { alignSelf: 'flex-end' },
  resendText: { fontSize: 14, lineHeight: 20 },
  busy: { opacity: 0.55 },
  terms: { fontSize: 12, lineHeight: 18, textAlign: 'center' },
})
