import { useContext } from 'react'
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { FoodCategoryHeading } from '../FoodCategoryHeading'
import { PantrySheetContext } from '../sheets/PantrySheetContext'
import { CHIP_GAP, layChipRows } from './chipRows'
import { PendingIngredients } from './PendingIngredients'
import type { IngredientPicker } from './useIngredientPicker'

const FROM_SIDES = 16

/** The ingredients found, below those picked so far. */
export function IngredientChips(picker: IngredientPicker) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { width } = useWindowDimensions()
  const { List } = useContext(PantrySheetContext)
  const { visible, tab, pending, ownedNames, selectedNames, isBusy, press } = picker
  return (
    <List
      data={layChipRows(visible, width - 2 * FROM_SIDES)}
      keyExtractor={row => row.key}
      renderItem={({ item: { heading, entries } }) => (
        <View>
          {heading && tab === 'all' && (
            <View style={styles.heading}>
              <FoodCategoryHeading category={heading} />
            </View>
          )}
          <View style={styles.row}>
            {entries.map(entry => (
              <IngredientChip
                key={entry.canonicalName}
                name={entry.canonicalName}
                isOwned={ownedNames.has(entry.canonicalName)}
                isSelected={selectedNames.has(entry.canonicalName)}
                disabled={isBusy}
                onPress={() => press(entry)}
              />
            ))}
          </View>
        </View>
      )}
      ListHeaderComponent={pending.length > 0 ? <PendingIngredients {...picker} /> : null}
      ListEmptyComponent={
        <ThemedText style={[styles.nothing, { color: colors.textMuted }]}>
          {t('pantryInventory.noResults')}
        </ThemedText>
      }
      initialNumToRender={16}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      style={styles.list}
      contentContainerStyle={styles.rows}
    />
  )
}

interface IngredientChipProps {
  name: string
  isOwned: boolean
  isSelected: boolean
  disabled: boolean
  onPress: () => void
}

function IngredientChip({ name, isOwned, isSelected, disabled, onPress }: IngredientChipProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { chipStyle } = useThemeStyles()
  const isChecked = isOwned || isSelected
  return (
    <Pressable
      role="checkbox"
      aria-checked={isChecked}
      accessibilityLabel={isOwned ? `${name} · ${t('pantryInventory.alreadyOwned')}` : name}
      disabled={disabled || isOwned}
      onPress={onPress}
      style={({ pressed }) => [
        styles.chip,
        chipStyle,
        isChecked
          ? { backgroundColor: colors.primarySoft, borderColor: colors.primary }
          : { backgroundColor: colors.surface, borderColor: colors.border },
        pressed && styles.pressed,
        isOwned && styles.owned,
      ]}
    >
      <ThemedText style={[styles.name, { color: isChecked ? colors.primary : colors.text }]}>
        {name}
      </ThemedText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  rows: { gap: CHIP_GAP, paddingHorizontal: FROM_SIDES, paddingTop: 12, paddingBottom: 32 },
  heading: { paddingTop: 8, paddingBottom: 10 },
  row: { flexDirection: 'row', gap: CHIP_GAP },
  chip: {
    flexShrink: 1,
    minWidth: 44,
    minHeight: 42,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: 14,
  },
  name: { fontSize: 14, lineHeight: 20 },
  pressed: { opacity: 0.6 },
  owned: { opacity: 0.55 },
  nothing: { paddingHorizontal: 16, paddingVertical: 40, fontSize: 14, lineHeight: 20, textAlign: 'center' },
})
