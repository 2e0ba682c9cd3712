import { useContext } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '../../frame/controls/Icon'
import { SearchField } from '../../frame/controls/SearchField'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { PantrySheetContext } from '../sheets/PantrySheetContext'
import type { IngredientPicker } from './useIngredientPicker'

/** Searches the ingredients, and offers to add what none of them is called. */
export function PickerSearch({
  searchText,
  setSearchText,
  customEntry,
  addCustom,
  isBusy,
}: IngredientPicker) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { inSheet, Input } = useContext(PantrySheetContext)
  return (
    <View>
      <SearchField
        text={searchText}
        onType={setSearchText}
        hint={t('pantryInventory.search')}
        editable={!isBusy}
        maxLength={60}
        Input={Input}
        style={!inSheet && { backgroundColor: colors.surface }}
      />
      {customEntry && (
        <Pressable
          role="button"
          disabled={isBusy}
          onPress={addCustom}
          style={({ pressed }) => [styles.custom, pressed && styles.pressed]}
        >
          <Icon name="add-circle-outline" size={20} color={colors.primary} />
          <ThemedText numberOfLines={2} style={[styles.customText, { color: colors.primary }]}>
            {t('pantryInventory.addCustom', customEntry.canonicalName)}
          </ThemedText>
        </Pressable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  custom: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 6,
  },
  customText: { flexShrink: 1, fontSize: 15, lineHeight: 21, fontWeight: '600' },
  pressed: { opacity: 0.6 },
})
