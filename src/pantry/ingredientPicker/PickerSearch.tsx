import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { useContext } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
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
  const { fieldStyle } = useThemeStyles()
  const { inSheet, Input } = useContext(PantrySheetContext)
  return (
    <View style={styles.search}>
      <View
        style={[styles.box, { backgroundColor: inSheet ? colors.surfaceAlt : colors.surface }, fieldStyle]}
      >
        <MaterialIcons name="search" size={20} color={colors.icon} />
        <Input
          value={searchText}
          onChangeText={setSearchText}
          editable={!isBusy}
          maxLength={60}
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="search"
          placeholder={t('pantryInventory.search')}
          placeholderTextColor={colors.textMuted}
          accessibilityLabel={t('pantryInventory.search')}
          style={[styles.input, { color: colors.text }]}
        />
      </View>
      {customEntry && (
        <Pressable
          role="button"
          disabled={isBusy}
          onPress={addCustom}
          style={({ pressed }) => [styles.custom, pressed && styles.pressed]}
        >
          <MaterialIcons name="add-circle-outline" size={20} color={colors.primary} />
          <ThemedText numberOfLines={2} style={[styles.customText, { color: colors.primary }]}>
            {t('pantryInventory.addCustom', customEntry.canonicalName)}
          </ThemedText>
        </Pressable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  search: { paddingHorizontal: 16 },
  box: { height: 46, flexDirection: 'row', alignItems: 'center', paddingLeft: 12, borderRadius: 14 },
  input: { flex: 1, minWidth: 0, height: '100%', paddingHorizontal: 8, fontSize: 16 },
  custom: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 6 },
  customText: { flexShrink: 1, fontSize: 15, lineHeight: 21, fontWeight: '600' },
  pressed: { opacity: 0.6 },
})
