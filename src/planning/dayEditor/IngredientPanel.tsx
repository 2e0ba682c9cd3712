import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { Easing } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { inDisplayOrder } from '../../domain/ingredientMerging'
import type { MealPlans, Recipe } from '../../domain/records'
import { BottomPanel } from '../../frame/controls/BottomPanel'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { ingredientCategoryLabel } from '../../frame/texts/ingredientCategoryLabel'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { RecipeLinks } from '../RecipeLinks'
import { mergePlanIngredients } from '../shopping/planIngredients'

const OPENING = { duration: 700, easing: Easing.out(Easing.cubic) }
const CLOSING = { duration: 400 }

interface DayIngredientsProps {
  mealPlans: MealPlans
  recipes: Recipe[]
  onOpenRecipe: (id: number) => void
}

interface IngredientPanelProps extends DayIngredientsProps {
  visible: boolean
  onClose: () => void
}

export function IngredientPanel({ visible, onClose, ...day }: IngredientPanelProps) {
  const { t } = useLanguage()
  const { height: windowHeight } = useWindowDimensions()
  const height = windowHeight * 0.6
  return (
    <BottomPanel
      visible={visible}
      onClose={onClose}
      label={t('plan.ingredientList')}
      motion={{ from: height, opening: OPENING, closing: CLOSING }}
      draggable
      style={{ height }}
    >
      <DayIngredients {...day} />
    </BottomPanel>
  )
}

/** Everything that the day's dishes need, each with the dishes that need it. */
function DayIngredients({ mealPlans, recipes, onOpenRecipe }: DayIngredientsProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  const groups = inDisplayOrder(mergePlanIngredients([mealPlans], recipes))
  return (
    <ScrollView contentContainerStyle={[styles.content, { paddingBottom: insets.bottom + 16 }]}>
      {groups.length === 0 && (
        <ThemedText style={[styles.none, { color: colors.textMuted }]}>{t('plan.noIngredients')}</ThemedText>
      )}
      {groups.map(([category, entries]) => (
        <View key={category}>
          <ThemedText role="heading" style={[styles.category, { color: colors.primary }]}>
            {ingredientCategoryLabel(t, category)}
          </ThemedText>
          {entries.map(({ name, text, recipes: users }) => (
            <View key={name} style={[styles.ingredient, { borderColor: colors.border }]}>
              <ThemedText numberOfLines={3} style={[styles.text, { color: colors.text }]}>
                {text}
              </ThemedText>
              <RecipeLinks recipes={users} onOpen={onOpenRecipe} style={styles.users} />
            </View>
          ))}
        </View>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  content: { gap: 16, paddingHorizontal: 16 },
  none: { paddingVertical: 32, fontSize: 14, lineHeight: 20, textAlign: 'center' },
  category: { marginBottom: 2, fontSize: 14, lineHeight: 20, fontWeight: '700' },
  ingredient: {
    flexDirection: 'row',
    gap: 12,
    paddingVertical: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  text: { flex: 1, fontSize: 15, lineHeight: 21 },
  users: { maxWidth: '50%', justifyContent: 'flex-end' },
})
