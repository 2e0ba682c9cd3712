import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { IllustratedIcon } from '../../frame/controls/IllustratedIcon'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'

export function LibraryLoading() {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const searching = `${t('common.search')}...`
  return (
    <View style={styles.place}>
      <ActivityIndicator size="large" color={colors.primary} />
      <ThemedText style={[styles.hint, { color: colors.textMuted }]}>{searching}</ThemedText>
    </View>
  )
}

/** In place of the list when it has no rows. */
export function EmptyLibrary({ isFiltered }: { isFiltered: boolean }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <View style={styles.place}>
      <DishIcon />
      <ThemedText style={[styles.title, { color: colors.text }]}>
        {t(isFiltered ? 'recipes.notFound' : 'recipes.noRecipes')}
      </ThemedText>
      <ThemedText style={[styles.hint, { color: colors.textMuted }]}>
        {t(isFiltered ? 'recipes.notFoundDesc' : 'recipes.noRecipesDesc')}
      </ThemedText>
    </View>
  )
}

function DishIcon() {
  const colors = useThemeColors()
  const { illustrated } = useThemeStyles()
  if (illustrated) return <IllustratedIcon name="bowl" size={88} />
  return (
    <View style={[styles.dish, { backgroundColor: colors.surfaceMuted }]}>
      <MaterialIcons name="restaurant" size={40} color={colors.primary} />
    </View>
  )
}

const styles = StyleSheet.create({
  place: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 24,
    paddingBottom: 140,
  },
  dish: {
    width: 88,
    height: 88,
    marginBottom: 8,
    borderRadius: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { fontSize: 17, lineHeight: 24, fontWeight: '600', textAlign: 'center' },
  hint: { fontSize: 14, lineHeight: 20, textAlign: 'center' },
})
