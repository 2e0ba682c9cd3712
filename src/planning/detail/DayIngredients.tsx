import { StyleSheet, View } from 'react-native'
import { type CategoryGroups, inDisplayOrder, type MergedIngredient } from '../../domain/ingredientMerging'
import { Card } from '../../frame/controls/Card'
import { SectionHeading } from '../../frame/controls/SectionHeading'
import { SoftButton } from '../../frame/controls/SoftButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { ingredientCategoryLabel } from '../../frame/texts/ingredientCategoryLabel'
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
  const groups = inDisplayOrder(ingredients)
  return (
    <Card style={styles.card}>
      <View style={styles.header}>
        <SectionHeading>{t('plan.ingredientList')}</SectionHeading>
        <SoftButton icon="add-shopping-cart" label={t('plan.addToShoppingList')} onPress={onAddToShopping} />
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
              <RecipeLinks recipes={recipes} onOpen={onOpenRecipe} />
            </View>
          ))}
        </View>
      ))}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { gap: 16 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  none: { fontSize: 14, lineHeight: 20, fontStyle: 'italic' },
  category: { marginBottom: 2, fontSize: 14, lineHeight: 20, fontWeight: '700' },
  ingredient: { gap: 2, paddingVertical: 9 },
  divider: { borderTopWidth: StyleSheet.hairlineWidth },
  text: { fontSize: 15, lineHeight: 21 },
})
