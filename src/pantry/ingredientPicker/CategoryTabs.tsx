import { Pressable, ScrollView, StyleSheet } from 'react-native'
import { INGREDIENT_CATEGORY_ORDER, type IngredientCategory } from '../../domain/records'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { ingredientCategoryLabel } from '../../frame/texts/ingredientCategoryLabel'
import { useThemeColors } from '../../frame/theme/useThemeColors'

interface CategoryTabsProps {
  chosen: IngredientCategory | 'all'
  disabled: boolean
  onChoose: (tab: IngredientCategory | 'all') => void
}

export function CategoryTabs({ chosen, disabled, onChoose }: CategoryTabsProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <ScrollView
      horizontal
      role="tablist"
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      style={[styles.row, { borderColor: colors.border }]}
      contentContainerStyle={styles.tabs}
    >
      {(['all', ...INGREDIENT_CATEGORY_ORDER] as const).map(tab => {
        const isChosen = tab === chosen
        return (
          <Pressable
            key={tab}
            role="tab"
            aria-selected={isChosen}
            disabled={disabled}
            onPress={() => onChoose(tab)}
            style={[styles.tab, isChosen && { borderColor: colors.primary }]}
          >
            <ThemedText
              style={[
                styles.label,
                isChosen ? [styles.strong, { color: colors.primary }] : { color: colors.textSecondary },
              ]}
            >
              {tab === 'all' ? t('pantryInventory.all') : ingredientCategoryLabel(t, tab)}
            </ThemedText>
          </Pressable>
        )
      })}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  row: { flexGrow: 0, marginTop: 4, borderBottomWidth: StyleSheet.hairlineWidth },
  tabs: { paddingHorizontal: 8 },
  tab: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderBottomWidth: 2,
    borderColor: 'transparent',
  },
  label: { fontSize: 15, lineHeight: 21 },
  strong: { fontWeight: '700' },
})
