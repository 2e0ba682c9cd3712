import { Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '../../frame/controls/Icon'
import { TabTitle } from '../../frame/controls/TabScreen'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { PantryInventoryState } from './usePantryInventory'

/** Stays above the list, so that many items can be marked over many screens. */
export function InventoryToolbar(inventory: PantryInventoryState) {
  const { t } = useLanguage()
  const { selection, selectedIds, isEmpty, pantryError, isWriting, isLocked } = inventory
  if (!selection) {
    return (
      // Two toolbars, or the keys would stay on the button that became another.
      <View key="resting" style={styles.toolbar}>
        <View style={styles.title}>
          <TabTitle icon="bowl">{t('tabs.pantry')}</TabTitle>
        </View>
        {!isEmpty && !pantryError && (
          <ToolbarButton
            icon="checklist"
            label={t('pantryInventory.bulkEdit')}
            disabled={isWriting}
            onPress={inventory.startSelecting}
          />
        )}
      </View>
    )
  }
  const count = selectedIds.length
  const isBlocked = isLocked || count === 0
  return (
    <View key="selecting" style={styles.toolbar}>
      <ToolbarButton label={t('common.done')} disabled={isWriting} onPress={inventory.stopSelecting} />
      <ToolbarButton
        label={t('pantryMeal.category')}
        disabled={isBlocked}
        onPress={() => inventory.openCategories()}
      />
      <ToolbarButton
        danger
        label={count > 0 ? `${t('common.delete')} (${count})` : t('common.delete')}
        disabled={isBlocked}
        onPress={inventory.removeSelected}
      />
    </View>
  )
}

interface ToolbarButtonProps {
  icon?: 'checklist'
  label: string
  danger?: boolean
  disabled: boolean
  onPress: () => void
}

function ToolbarButton({ icon, label, danger, disabled, onPress }: ToolbarButtonProps) {
  const colors = useThemeColors()
  const color = danger ? colors.danger : colors.primary
  return (
    <Pressable
      role="button"
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.button, (pressed || disabled) && styles.dimmed]}
    >
      {icon && <Icon name={icon} size={20} color={color} />}
      <ThemedText numberOfLines={1} style={[styles.label, { color }]}>
        {label}
      </ThemedText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  toolbar: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 8,
    paddingLeft: 16,
    paddingRight: 8,
  },
  title: { flex: 1, minWidth: 0 },
  button: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 10 },
  label: { fontSize: 15, lineHeight: 21, fontWeight: '600', fontVariant: ['tabular-nums'] },
  dimmed: { opacity: 0.5 },
})
