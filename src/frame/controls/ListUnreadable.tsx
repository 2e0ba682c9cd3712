import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { Pressable, StyleSheet } from 'react-native'
import { useLanguage } from '../LanguageProvider'
import { useThemeColors } from '../theme/useThemeColors'
import { ThemedText } from './ThemedText'

/** In place of what could not be read: it must not look as if there were nothing. */
export function ListUnreadable({ onRetry }: { onRetry: () => void }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <Pressable role="button" onPress={onRetry} style={styles.place}>
      <MaterialIcons name="refresh" size={56} color={colors.primary} />
      <ThemedText style={[styles.title, { color: colors.text }]}>
        {t('recipes.curatedLoadMoreFailed')}
      </ThemedText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 24, paddingBottom: 120 },
  title: { fontSize: 17, lineHeight: 24, fontWeight: '600', textAlign: 'center' },
})
