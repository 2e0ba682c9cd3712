import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { MainButton } from '../../frame/controls/MainButton'
import { NothingHere } from '../../frame/controls/NothingHere'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'

export function CuratedLoading() {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <View style={styles.place}>
      <ActivityIndicator size="large" color={colors.primary} />
      <ThemedText style={[styles.hint, { color: colors.textSecondary }]}>
        {t('recipes.curatedLoading')}
      </ThemedText>
    </View>
  )
}

export function CuratedUnreadable({ onRetry }: { onRetry: () => void }) {
  const { t } = useLanguage()
  return (
    <NothingHere icon="cloud-off" title={t('recipes.curatedLoadFailed')}>
      <MainButton icon="refresh" label={t('recipes.curatedRetry')} onPress={onRetry} style={styles.retry} />
    </NothingHere>
  )
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, paddingBottom: 120 },
  hint: { fontSize: 14, lineHeight: 20 },
  retry: { marginTop: 12 },
})
