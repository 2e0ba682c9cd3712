import { Redirect, usePathname, useRouter } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { IllustratedIcon } from '../frame/controls/IllustratedIcon'
import { MainButton } from '../frame/controls/MainButton'
import { ThemedText } from '../frame/controls/ThemedText'
import { useLanguage } from '../frame/LanguageProvider'
import { useThemeColors } from '../frame/theme/useThemeColors'

/** Where an address leads that names no screen. */
export function NotFound() {
  const router = useRouter()
  const pathname = usePathname()
  const { t } = useLanguage()
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  // Where the settings were long ago; systemPaths.ts sees to it on the phone.
  if (pathname === '/(tabs)/settings') return <Redirect href="/profile-settings" />
  return (
    <View style={[styles.screen, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
      <IllustratedIcon name="bowl" size={96} />
      <ThemedText variant="heading" style={[styles.title, { color: colors.text }]}>
        {t('common.noSuchPage')}
      </ThemedText>
      <ThemedText style={[styles.body, { color: colors.textSecondary }]}>
        {t('common.noSuchPageHint')}
      </ThemedText>
      <MainButton
        label={t('common.backToRecipes')}
        onPress={() => router.dismissTo('/(tabs)')}
        style={styles.home}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, paddingHorizontal: 32 },
  title: { marginTop: 12, fontSize: 20, lineHeight: 28, fontWeight: '700', textAlign: 'center' },
  body: { fontSize: 15, lineHeight: 22, textAlign: 'center' },
  home: { marginTop: 20, paddingHorizontal: 28 },
})
