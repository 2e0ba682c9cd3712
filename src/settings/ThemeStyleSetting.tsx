import { useRouter } from 'expo-router'
import { useLanguage } from '../frame/LanguageProvider'
import { useTheme } from '../frame/theme/ThemeProvider'
import { SettingItem } from './SettingItem'
import { LOOKS } from './themeStyle/ThemeStyleOption'

/** Leads to the page where the looks of the app are compared. */
export function ThemeStyleSetting() {
  const router = useRouter()
  const { t } = useLanguage()
  const { themeStyle } = useTheme()
  return (
    <SettingItem
      icon="palette"
      title={t('settings.themeStyle')}
      subtitle={t(LOOKS[themeStyle].name)}
      onPress={() => router.navigate('/theme-style')}
    />
  )
}
