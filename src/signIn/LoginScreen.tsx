import { useNavigation, useRouter } from 'expo-router'
import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { trackScreenView } from '../backend/usageEvents'
import { AppTextInput } from '../frame/controls/AppTextInput'
import { IconButton } from '../frame/controls/IconButton'
import { useLanguage } from '../frame/LanguageProvider'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { FormScrollView } from '../platform/keyboard'
import LoginContent from './LoginContent'

export function LoginScreen({ source }: { source?: string }) {
  const router = useRouter()
  const navigation = useNavigation()
  const { t } = useLanguage()
  const colors = useThemeColors()
  useEffect(() => {
    trackScreenView('/login').catch(() => {})
  }, [])

  function goBack() {
    if (router.canGoBack()) router.back()
    else router.replace('/(tabs)')
  }

  return (
    <SafeAreaView style={[styles.screen, { backgroundColor: colors.background }]}>
      <FormScrollView contentContainerStyle={styles.content}>
        <IconButton
          icon="arrow-back-ios-new"
          label={t('common.back')}
          color={colors.text}
          disc="onScreen"
          onPress={goBack}
        />
        <LoginContent
          inputComponent={AppTextInput}
          isCloudBackupFlow={source === 'cloud_backup'}
          onAuthenticated={() => {
            // The user may have gone back already while the back end answered.
            if (navigation.isFocused()) goBack()
          }}
        />
      </FormScrollView>
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { gap: 32, paddingHorizontal: 16, paddingTop: 8, paddingBottom: 32 },
})
