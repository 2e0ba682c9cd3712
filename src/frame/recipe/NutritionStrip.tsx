import { StyleSheet, View } from 'react-native'
import type { RecipeNutrition } from '../../domain/records'
import { ThemedText } from '../controls/ThemedText'
import { useLanguage } from '../LanguageProvider'
import { useThemeColors } from '../theme/useThemeColors'
import { listNutritionItems } from './nutritionItems'

/** The totals of the whole recipe side by side; nothing for a recipe that has none. */
export function NutritionStrip({ nutrition }: { nutrition: RecipeNutrition }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const items = listNutritionItems(nutrition, t)
  if (items.length === 0) return null
  return (
    <View style={recipeNutritionStyles.nutrition}>
      <View style={recipeNutritionStyles.nutritionStrip}>
        {items.map(({ name, value, unit, spoken }) => (
          <View key={name} accessible aria-label={spoken} style={recipeNutritionStyles.nutritionItem}>
            {value === undefined ? (
              <ThemedText style={[recipeNutritionStyles.nutritionValue, { color: colors.textMuted }]}>
                —
              </ThemedText>
            ) : (
              <ThemedText style={[recipeNutritionStyles.nutritionValue, { color: colors.text }]}>
                {value}
                <ThemedText
                  style={[recipeNutritionStyles.nutritionUnit, { color: colors.textSecondary }]}
                >{` ${unit}`}</ThemedText>
              </ThemedText>
            )}
            <ThemedText style={[recipeNutritionStyles.nutritionName, { color: colors.textSecondary }]}>
              {name}
            </ThemedText>
          </View>
        ))}
      </View>
      {/* Each total says so itself to a screen reader. */}
      <ThemedText aria-hidden style={[recipeNutritionStyles.nutritionWhole, { color: colors.textSecondary }]}>
        {t('recipes.nutritionWholeRecipe')}
      </ThemedText>
    </View>
  )
}

/** The strip's shape, for every screen that shows a recipe's totals. */
export const recipeNutritionStyles = StyleSheet.create({
  nutrition: { gap: 8 },
  nutritionStrip: { flexDirection: 'row', gap: 8 },
  nutritionItem: { flex: 1, minWidth: 0, alignItems: 'center', gap: 4 },
  nutritionValue: { width: '100%', fontSize: 16, lineHeight: 22, fontWeight: '600', textAlign: 'center' },
  nutritionUnit: { fontSize: 12, lineHeight: 16, fontWeight: '400' },
  nutritionName: { width: '100%', fontSize: 12, lineHeight: 17, textAlign: 'center' },
  nutritionWhole: { fontSize: 12, lineHeight: 17, textAlign: 'center' },
})
