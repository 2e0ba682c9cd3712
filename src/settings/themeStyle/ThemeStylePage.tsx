import { useRouter } from 'expo-router'
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { showAlert } from '../../frame/alerts'
import { IconButton } from '../../frame/controls/IconButton'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { TextButton } from '../../frame/controls/TextButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { TitleBar } from '../../frame/controls/TitleBar'
import { useLanguage } from '../../frame/LanguageProvider'
import { storingFailure } from '../../frame/texts/failureText'
import { THEME_STYLES, type ThemeStyle } from '../../frame/theme/styles'
import { useTheme } from '../../frame/theme/ThemeProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { ThemePreview } from './ThemePreview'
import { ThemeStyleOption } from './ThemeStyleOption'

/** Offers the looks of the app. A choice shows at once, here and everywhere. */
export function ThemeStylePage() {
  const router = useRouter()
  const { t } = useLanguage()
  const { themeStyle, setThemeStyle } = useTheme()
  const colors = useThemeColors()
  const [isSaving, setIsSaving] = useState(false)

  async function selectTheme(style: ThemeStyle) {
    if (isSaving || style === themeStyle) return
    setIsSaving(true)
    // What could not be stored has been taken back already.
    await setThemeStyle(style).catch(error =>
      showAlert(t('common.error'), t(storingFailure(error, 'settings.themeStyleSaveFailed'))),
    )
    setIsSaving(false)
  }

  const goBack = () => router.back()
  const label = [styles.label, { color: colors.textMuted }]
  return (
    <SafeAreaView edges={['top', 'bottom']} style={[styles.screen, { backgroundColor: colors.background }]}>
      <TitleBar
        title={t('settings.themeStyle')}
        left={
          <IconButton icon="chevron-left" label={t('common.back')} color={colors.text} onPress={goBack} />
        }
        right={<TextButton label={t('common.done')} onPress={goBack} />}
      />
      <SoftEdge />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <ThemedText style={label}>{t('settings.themeStylePreview')}</ThemedText>
        <ThemePreview />
        <ThemedText style={[label, styles.secondLabel]}>{t('settings.themeStyleChoose')}</ThemedText>
        <View role="radiogroup" aria-label={t('settings.themeStyleChoose')} style={styles.options}>
          {THEME_STYLES.map(style => (
            <ThemeStyleOption key={style} style={style} disabled={isSaving} onSelect={selectTheme} />
          ))}
        </View>
      </ScrollView>
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { paddingHorizontal: 16, paddingTop: SOFT_EDGE, paddingBottom: 24 },
  label: { marginBottom: 8, paddingHorizontal: 4, fontSize: 13, lineHeight: 19, fontWeight: '600' },
  secondLabel: { marginTop: 24 },
  options: { gap: 10 },
})
