import { StyleSheet, View } from 'react-native'
import { useDatabase } from '../data/DatabaseProvider'
import { type CategoryGroups, inDisplayOrder, type MergedIngredient } from '../domain/ingredientMerging'
import { TextButton } from '../frame/controls/TextButton'
import { ThemedText } from '../frame/controls/ThemedText'
import { useLanguage } from '../frame/LanguageProvider'
import { ingredientCategoryLabel } from '../frame/texts/ingredientCategoryLabel'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { RecipeLinks } from './RecipeLinks'
import { useIsLibraryUnread } from './useIsLibraryUnread'

interface IngredientGroupsProps {
  ingredients: CategoryGroups<MergedIngredient>
  onOpenRecipe: (recipeId: number) => void
}

/** Everything that planned dishes need, each with the dishes that need it. */
export function IngredientGroups({ ingredients, onOpenRecipe }: IngredientGroupsProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { isLoading, refreshAll } = useDatabase()
  const isUnread = useIsLibraryUnread()
  const groups = inDisplayOrder(ingredients)
  if (groups.length === 0 && isUnread) {
    return (
      <TextButton
        label={t(isLoading ? 'plan.loading' : 'recipes.curatedLoadMoreFailed')}
        isBusy={isLoading}
        onPress={() => void refreshAll()}
      />
    )
  }
  if (groups.length === 0) {
    return (
      <ThemedText style={[styles.none, { color: colors.textMuted }]}>{t('plan.noIngredients')}</ThemedText>
    )
  }
  return groups.map(([category, entries]) => (
    <View key={category}>
      <ThemedText role="heading" style={[styles.category, { color: colors.primary }]}>
        {ingredientCategoryLabel(t, category)}
      </ThemedText>
      {entries.map(({ name, text, recipes }, place) => (
        <View
          key={name}
          style={[styles.ingredient, place > 0 && [styles.divider, { borderColor: colors.border }]]}
        >
          <ThemedText numberOfLines={3} style={[styles.text, { color: colors.text }]}>
            {text}
          </ThemedText>
          <RecipeLinks recipes={recipes} onOpen={onOpenRecipe} style={styles.dishes} />
        </View>
      ))}
    </View>
  ))
}

const styles = StyleSheet.create({
  none: { fontSize: 14, lineHeight: 20, fontStyle: 'italic' },
  category: { marginBottom: 2, fontSize: 14, lineHeight: 20, fontWeight: '700' },
  ingredient: { flexDirection: 'row', gap: 12, paddingVertical: 10 },
  divider: { borderTopWidth: StyleSheet.hairlineWidth },
  text: { flex: 1, fontSize: 15, lineHeight: 21 },
  dishes: { maxWidth: '50%', justifyContent: 'flex-end' },
})
