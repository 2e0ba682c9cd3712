import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { Pressable, StyleSheet, View } from 'react-native'
import { type CategoryGroups, inDisplayOrder, type MergedIngredient } from '../../domain/ingredientMerging'
import { ThemedSurface } from '../../frame/controls/ThemedSurface'
import { ThemedText } from '../../frame/controls/ThemedText'
import { ThemeHeading } from '../../frame/controls/ThemeHeading'
import { useLanguage } from '../../frame/LanguageProvider'
import { ingredientCategoryLabel } from '../../frame/texts/ingredientCategoryLabel'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { RecipeLinks } from '../RecipeLinks'

interface DayIngredientsProps {
  ingredients: CategoryGroups<MergedIngredient>
  onAddToShopping: () => void
  onOpenRecipe: (recipeId: number) => void
}

/** Everything that the day's dishes need, each with the dishes that need it. */
export function DayIngredients({ ingredients, onAddToShopping, onOpenRecipe }: DayIngredientsProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { cardStyle, buttonStyle } = useThemeStyles()
  const groups = inDisplayOrder(ingredients)
  return (
    <ThemedSurface style={[styles.card, { backgroundColor: colors.surface }, cardStyle]}>
      <View style={styles.header}>
        <ThemeHeading section role="heading" style={[styles.title, { color: colors.text }]}>
          {t('plan.ingredientList')}
        </ThemeHeading>
        <Pressable
          role="button"
          onPress={onAddToShopping}
          style={({ pressed }) => [
            styles.add,
            { backgroundColor: colors.primarySoft },
            buttonStyle,
            pressed && styles.pressed,
          ]}
        >
          <MaterialIcons name="add-shopping-cart" size={18} color={colors.primary} />
          <ThemedText numberOfLines={1} style={[styles.addText, { color: colors.primary }]}>
            {t('plan.addToShoppingList')}
          </ThemedText>
        </Pressable>
      </View>
      {groups.length === 0 && (
        <ThemedText style={[styles.none, { color: colors.textMuted }]}>{t('plan.noIngredients')}</ThemedText>
      )}
      {groups.map(([category, entries]) => (
        <View key={category}>
          <ThemedText role="heading" style={[styles.category, { color: colors.primary }]}>
            {ingredientCategoryLabel(t, category)}
          </ThemedText>
          {entries.map(({ name, text, recipes }, place) => (
            <View
              key={name}
              style={[styles.ingredient, place > 0 && [styles.divider, { borderColor: colors.border }]]}
            >
              <ThemedText style={[styles.text, { color: colors.text }]}>{text}</ThemedText>
              <RecipeLinks recipes={recipes} onOpen={onOpenRecipe} style={styles.recipes} />
            </View>
          ))}
        </View>
      ))}
    </ThemedSurface>
  )
}

const styles = StyleSheet.create({
  card: { gap: 16, padding: 16, borderRadius: 16 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  title: { flexShrink: 1, fontSize: 17, lineHeight: 24, fontWeight: '700' },
  add: {
    flexShrink: 0,
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderRadius: 14,
  },
  addText: { fontSize: 13, lineHeight: 18, fontWeight: '600' },
  pressed: { opacity: 0.6 },
  none: { fontSize: 14, lineHeight: 20, fontStyle: 'italic' },
  category: { marginBottom: 2, fontSize: 14, lineHeight: 20, fontWeight: '700' },
  ingredient: { gap: 2, paddingVertical: 9 },
  divider: { borderTopWidth: StyleSheet.hairlineWidth },
  text: { fontSize: 15, lineHeight: 21 },
  recipes: { fontSize: 12, lineHeight: 20 },
})
