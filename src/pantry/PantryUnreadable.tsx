import { Pressable, StyleSheet, View } from 'react-native'
import { ThemedText } from '../frame/controls/ThemedText'
import { useLanguage } from '../frame/LanguageProvider'
import { useThemeColors } from '../frame/theme/useThemeColors'

/** The pantry couldn't be read: what is shown may be old or missing. */
export function PantryUnreadable({ onRetry }: { onRetry: () => void }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <View role="alert" style={styles.notice}>
      <ThemedText style={[styles.text, { color: colors.danger }]}>
        {t('pantryMeal.pantryReadFailed')}
      </ThemedText>
      <Pressable
        role="button"
        onPress={onRetry}
        style={({ pressed }) => [styles.retry, pressed && styles.pressed]}
      >
        <ThemedText style={[styles.retryText, { color: colors.primary }]}>{t('pantryMeal.retry')}</ThemedText>
      </Pressable>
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
  retry: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 8 },
  retryText: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
  pressed: { opacity: 0.6 },
})
