import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { ListUnreadable } from '../../frame/controls/ListUnreadable'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'

interface NoRecipeProps {
  isGone: boolean
  hasFailed: boolean
  onRetry: () => void
}

/** While the recipe is being read, when that failed, or when there is none: it may have been deleted. */
export function NoRecipe({ isGone, hasFailed, onRetry }: NoRecipeProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  if (hasFailed) return <ListUnreadable onRetry={onRetry} />
  return (
    <View style={styles.place}>
      {isGone ? (
        <>
          <MaterialIcons name="no-meals" size={56} color={colors.borderStrong} />
          <ThemedText style={[styles.gone, { color: colors.text }]}>{t('recipes.gone')}</ThemedText>
        </>
      ) : (
        <ActivityIndicator size="large" color={colors.primary} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 24, paddingBottom: 80 },
  gone: { fontSize: 17, lineHeight: 24, fontWeight: '600', textAlign: 'center' },
})
