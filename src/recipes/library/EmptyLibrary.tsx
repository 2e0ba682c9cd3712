/*
 * Holds what stands in the place of the recipe list while there are no rows to show: a spinner
 * with a line of text, or a notice that the list is empty. Both only draw what they are given;
 * which of them appears, and when, is up to the caller.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { NothingHere } from '../../frame/controls/NothingHere'
import { SoftButton } from '../../frame/controls/SoftButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'

export function LibraryLoading() {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const searching = `${t('common.search')}...`
  return (
    <View style={styles.place}>
      <ActivityIndicator size="large" color={colors.primary} />
      <ThemedText style={[styles.hint, { color: colors.textSecondary }]}>{searching}</ThemedText>
    </View>
  )
}

interface EmptyLibraryProps {
  /**
   * Picks the texts alone: true says that nothing was found, false that there are no recipes yet.
   * The button for the booklets depends on its own prop, not on this one.
   */
  isFiltered: boolean
  /** Absent when the user wants to see none. */
  onOpenBooklets?: () => void
}

/** In place of the list when it has no rows. */
export function EmptyLibrary({ isFiltered, onOpenBooklets }: EmptyLibraryProps) {
  const { t } = useLanguage()
  return (
    <NothingHere
      icon="restaurant"
      drawing="bowl"
      title={t(isFiltered ? 'recipes.notFound' : 'recipes.noRecipes')}
      hint={t(isFiltered ? 'recipes.notFoundDesc' : 'recipes.noRecipesDesc')}
    >
      {onOpenBooklets && (
        // The hint speaks of the button that adds a recipe.
        <View style={styles.booklets}>
          <SoftButton icon="menu-book" label={t('recipes.openBooklets')} onPress={onOpenBooklets} />
        </View>
      )}
    </NothingHere>
  )
}

/**
 * The bottom padding of 120 counts within the height being centred, so the spinner and its text
 * stand 60 above the true middle.
 */
const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, paddingBottom: 120 },
  booklets: { marginTop: 16 },
  hint: { fontSize: 14, lineHeight: 20 },
})
