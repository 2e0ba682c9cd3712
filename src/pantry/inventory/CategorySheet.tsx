import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { INGREDIENT_CATEGORY_ORDER } from '../../domain/records'
import { ChoiceChip } from '../../frame/controls/ChoiceChip'
import { Icon } from '../../frame/controls/Icon'
import { SheetScrollView } from '../../frame/controls/SheetParts'
import { TitleBar } from '../../frame/controls/TitleBar'
import { useLanguage } from '../../frame/LanguageProvider'
import { ingredientCategoryLabel } from '../../frame/texts/ingredientCategoryLabel'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { PantrySheet } from '../sheets/PantrySheet'
import type { PantryInventoryState } from './usePantryInventory'

/** Moves one food or all the marked ones into a category. */
export function CategorySheet(inventory: PantryInventoryState) {
  const { t } = useLanguage()
  return (
    <PantrySheet
      visible={inventory.isChoosingCategory}
      label={t('pantryMeal.category')}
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
  const insets = useSafeAreaInsets()
  const categories = new Set<string>(INGREDIENT_CATEGORY_ORDER)
  if (currentCategory) categories.add(currentCategory)
  return (
    <>
      <TitleBar title={t('pantryMeal.category')} />
      <SheetScrollView contentContainerStyle={[styles.chips, { paddingBottom: insets.bottom + 24 }]}>
        <View role="radiogroup" style={styles.group}>
          {[...categories].map(category => {
            const isCurrent = category === currentCategory
            return (
              <ChoiceChip
                key={category}
                role="radio"
                label={ingredientCategoryLabel(t, category)}
                isChosen={isCurrent}
                disabled={isLocked}
                onPress={() => chooseCategory(category)}
                style={isLocked && styles.locked}
              >
                {isCurrent && <Icon name="check" size={18} color={colors.primary} />}
              </ChoiceChip>
            )
          })}
        </View>
      </SheetScrollView>
    </>
  )
}

const styles = StyleSheet.create({
  chips: { paddingHorizontal: 16, paddingTop: 8 },
  group: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  locked: { opacity: 0.6 },
})
