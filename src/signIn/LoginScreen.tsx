import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { useNavigation, useRouter } from 'expo-router'
import { useEffect } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { trackScreenView } from '../backend/usageEvents'
import { AppTextInput } from '../frame/controls/AppTextInput'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { FormScrollView } from '../platform/keyboard'
import LoginContent from './LoginContent'

export function LoginScreen({ source }: { source?: string }) {
  const router = useRouter()
  const navigation = useNavigation()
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
        <Pressable
          role="button"
          aria-label="返回"
          onPress={goBack}
          style={[styles.back, { backgroundColor: colors.surface }]}
        >
          <MaterialIcons name="arrow-back-ios-new" size={18} color={colors.text} />
        </Pressable>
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
  content: { paddingHorizontal: 24, paddingTop: 12, paddingBottom: 32 },
  back: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 32,
  },
})
