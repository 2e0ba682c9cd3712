import { StyleSheet, View } from 'react-native'
import { TextButton } from '../frame/controls/TextButton'
import { ThemedText } from '../frame/controls/ThemedText'
import { useLanguage } from '../frame/LanguageProvider'
import { useThemeColors } from '../frame/theme/useThemeColors'

/** The pantry couldn't be read: what is shown may be old or missing. */
export function PantryUnreadable({ onRetry }: { onRetry: () => void }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <View style={styles.notice}>
      <ThemedText role="alert" style={[styles.text, { color: colors.danger }]}>
        {t('pantryMeal.pantryReadFailed')}
      </ThemedText>
      <TextButton label={t('pantryMeal.retry')} onPress={onRetry} />
    </View>
  )
}

const styles = StyleSheet.create({
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    paddingHorizontal: 16,
  },
  text: { flexShrink: 1, fontSize: 14, lineHeight: 20 },
})
