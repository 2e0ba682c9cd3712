import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { INGREDIENT_CATEGORY_ORDER } from '../../domain/records'
import { SheetScrollView } from '../../frame/controls/SheetParts'
import { ThemedText } from '../../frame/controls/ThemedText'
import { ThemeHeading } from '../../frame/controls/ThemeHeading'
import { useLanguage } from '../../frame/LanguageProvider'
import { ingredientCategoryLabel } from '../../frame/texts/ingredientCategoryLabel'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { PantrySheet } from '../sheets/PantrySheet'
import type { PantryInventoryState } from './usePantryInventory'

/** Moves one food or all the marked ones into a category. */
export function CategorySheet(inventory: PantryInventoryState) {
  return (
    <PantrySheet
      visible={inventory.isChoosingCategory}
      busy={inventory.isWriting}
      onClose={inventory.closeCategories}
    >
      <Categories {...inventory} />
    </PantrySheet>
  )
}

function Categories({ currentCategory, isLocked, chooseCategory }: PantryInventoryState) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { chipStyle } = useThemeStyles()
  const insets = useSafeAreaInsets()
  const categories = new Set<string>(INGREDIENT_CATEGORY_ORDER)
  if (currentCategory) categories.add(currentCategory)
  return (
    <>
      <ThemeHeading role="heading" style={[styles.title, { color: colors.text }]}>
        {t('pantryMeal.category')}
      </ThemeHeading>
      <SheetScrollView contentContainerStyle={[styles.chips, { paddingBottom: insets.bottom + 24 }]}>
        <View role="radiogroup" style={styles.group}>
          {[...categories].map(category => {
            const isCurrent = category === currentCategory
            return (
              <Pressable
                key={category}
                role="radio"
                aria-checked={isCurrent}
                disabled={isLocked}
                onPress={() => chooseCategory(category)}
                style={({ pressed }) => [
                  styles.chip,
                  chipStyle,
                  isCurrent
                    ? { backgroundColor: colors.primarySoft, borderColor: colors.primary }
                    : { backgroundColor: colors.surface, borderColor: colors.border },
                  (pressed || isLocked) && styles.dimmed,
                ]}
              >
                <ThemedText style={[styles.name, { color: isCurrent ? colors.primary : colors.text }]}>
                  {ingredientCategoryLabel(t, category)}
                </ThemedText>
                {isCurrent && <MaterialIcons name="check" size={18} color={colors.primary} />}
              </Pressable>
            )
          })}
        </View>
      </SheetScrollView>
    </>
  )
}

const styles = StyleSheet.create({
  title: { paddingHorizontal: 16, paddingVertical: 8, fontSize: 18, lineHeight: 25, fontWeight: '700' },
  chips: { paddingHorizontal: 16, paddingTop: 8 },
  group: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  chip: {
    minHeight: 46,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 18,
    borderWidth: 1,
    borderRadius: 14,
  },
  name: { flexShrink: 1, fontSize: 15, lineHeight: 21 },
  dimmed: { opacity: 0.6 },
})
