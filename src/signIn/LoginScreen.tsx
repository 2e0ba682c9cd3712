import { useNavigation, useRouter } from 'expo-router'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { trackScreenView } from '../backend/usageEvents'
import { AppTextInput } from '../frame/controls/AppTextInput'
import { Card } from '../frame/controls/Card'
import { IconButton } from '../frame/controls/IconButton'
import { KitchenAvatar } from '../frame/controls/KitchenAvatar'
import { ThemeHeading } from '../frame/controls/ThemeHeading'
import { useLanguage } from '../frame/LanguageProvider'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { useGoBack } from '../frame/useGoBack'
import { useKitchenProfile } from '../frame/useKitchenProfile'
import { FormScrollView } from '../platform/keyboard'
import LoginContent from './LoginContent'

/** Signing in, for the kitchen whose picture and name head the form. `next` names a screen to go on to. */
export function LoginScreen({ source, next }: { source?: string; next?: string }) {
  const router = useRouter()
  const navigation = useNavigation()
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { name, avatarUri } = useKitchenProfile()
  useEffect(() => {
    trackScreenView('/login').catch(() => {})
  }, [])

  const goBack = useGoBack('/(tabs)')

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
        <Card style={styles.card}>
          <View style={[styles.avatar, { borderColor: colors.surface, backgroundColor: colors.surface }]}>
            <KitchenAvatar avatarUri={avatarUri} style={styles.picture} />
          </View>
          <ThemeHeading role="heading" numberOfLines={2} style={[styles.name, { color: colors.text }]}>
            {name || t('recipes.sourceMine')}
          </ThemeHeading>
          <LoginContent
            inputComponent={AppTextInput}
            isCloudBackupFlow={source === 'cloud_backup'}
            onAuthenticated={() => {
              // The user may have gone back already while the back end answered.
              if (!navigation.isFocused()) return
              if (/^\/?cloud-backup$/.test(next ?? '')) router.dismissTo('/cloud-backup')
              else goBack()
            }}
          />
        </Card>
      </FormScrollView>
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { gap: 112, paddingHorizontal: 16, paddingTop: 8, paddingBottom: 32 },
  card: { paddingHorizontal: 20, paddingBottom: 24, borderRadius: 24 },
  // Half above the card.
  avatar: { alignSelf: 'center', marginTop: -72, borderWidth: 6, borderRadius: 62, overflow: 'hidden' },
  picture: { width: 112, height: 112, borderRadius: 56 },
  name: { marginVertical: 8, fontSize: 24, lineHeight: 34, fontWeight: '800', textAlign: 'center' },
})
