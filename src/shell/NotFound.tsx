import { Redirect, usePathname, useRouter } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { IllustratedIcon } from '../frame/controls/IllustratedIcon'
import { MainButton } from '../frame/controls/MainButton'
import { ThemedText } from '../frame/controls/ThemedText'
import { useLanguage } from '../frame/LanguageProvider'
import { useThemeColors } from '../frame/theme/useThemeColors'

const TEXTS = {
  zh: { title: '没有找到这个页面', body: '链接可能已失效，或者输入有误。', home: '回到食谱' },
  'zh-Hant': { title: '沒有找到這個頁面', body: '連結可能已失效，或者輸入有誤。', home: '回到食譜' },
  en: {
    title: 'There is nothing here',
    body: 'The link may have expired or been mistyped.',
    home: 'Back to recipes',
  },
}

/** Where an address leads that names no screen. */
export function NotFound() {
  const router = useRouter()
  const pathname = usePathname()
  const { resolvedLanguage } = useLanguage()
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  const texts = TEXTS[resolvedLanguage]
  if (pathname === '/(tabs)/settings') return <Redirect href="/profile-settings" />
  return (
    <View style={[styles.screen, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
      <IllustratedIcon name="bowl" size={96} />
      <ThemedText variant="heading" style={[styles.title, { color: colors.text }]}>
        {texts.title}
      </ThemedText>
      <ThemedText style={[styles.body, { color: colors.textSecondary }]}>{texts.body}</ThemedText>
      <MainButton label={texts.home} onPress={() => router.dismissTo('/(tabs)')} style={styles.home} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, paddingHorizontal: 32 },
  title: { marginTop: 12, fontSize: 20, lineHeight: 28, fontWeight: '700', textAlign: 'center' },
  body: { fontSize: 15, lineHeight: 22, textAlign: 'center' },
  home: { marginTop: 20, paddingHorizontal: 28 },
})
