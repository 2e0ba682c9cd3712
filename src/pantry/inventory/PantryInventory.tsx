import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { ActivityIndicator, Pressable, SectionList, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { NothingHere } from '../../frame/controls/NothingHere'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { useToday } from '../../frame/useToday'
import { FoodCategoryHeading } from '../FoodCategoryHeading'
import { PantryItemEditor } from '../itemEditor/PantryItemEditor'
import { PantryUnreadable } from '../PantryUnreadable'
import { PantryFormSheet } from '../sheets/PantryFormSheet'
import { CategorySheet } from './CategorySheet'
import { InventoryToolbar } from './InventoryToolbar'
import { PantryRow } from './PantryRow'
import { usePantryInventory } from './usePantryInventory'

/** The food at home, a card for each category. */
export function PantryInventory({ onPair }: { onPair?: () => void }) {
  const { t } = useLanguage()
  const today = useToday()
  const insets = useSafeAreaInsets()
  const inventory = usePantryInventory()
  const { groups, isEmpty, isReading, pantryError, isLocked, selection, editedItem } = inventory
  const isSelecting = selection !== undefined

  return (
    <View style={styles.inventory}>
      <InventoryToolbar {...inventory} />
      {pantryError && (
        <View style={isEmpty && styles.alone}>
          <PantryUnreadable onRetry={inventory.refreshPantry} />
        </View>
      )}
      {isReading && <Reading />}
      {isEmpty && !isReading && !pantryError && (
        <NothingHere icon="shopping-basket" drawing="carrot" hint={t('pantryInventory.empty')} />
      )}
      {!isEmpty && (
        <SectionList
          sections={groups.map(([category, data]) => ({ category, data }))}
          keyExtractor={item => String(item.id)}
          renderSectionHeader={({ section: { category } }) => (
            <View style={styles.heading}>
              <FoodCategoryHeading category={category} />
            </View>
          )}
          renderItem={({ item, index, section }) => (
            <PantryRow
              item={item}
              today={today}
              isFirst={index === 0}
              isLast={index === section.data.length - 1}
              isSelected={selection?.has(item.id)}
              disabled={isLocked}
              openRow={inventory.openRow}
              onPress={isSelecting ? inventory.toggleSelected : inventory.edit}
              onChangeCategory={inventory.openCategories}
              onRemove={inventory.remove}
            />
          )}
          stickySectionHeadersEnabled={false}
          initialNumToRender={12}
          showsVerticalScrollIndicator={false}
          // The last food can be scrolled clear of the buttons.
          contentContainerStyle={[styles.list, { paddingBottom: insets.bottom + 120 }]}
        />
      )}
      {onPair && !isSelecting && !isEmpty && <PairButton onPress={onPair} />}
      <CategorySheet {...inventory} />
      <PantryFormSheet visible={!!editedItem} onClose={inventory.closeEditor}>
        {({ close, setBusy }) =>
          editedItem && (
            <PantryItemEditor
              key={editedItem.id}
              item={editedItem}
              existingNames={inventory.otherNames}
              onSave={async (details, identity) => {
                await inventory.saveEdited(details, identity)
                close()
              }}
              onCancel={close}
              onBusyChange={setBusy}
            />
          )
        }
      </PantryFormSheet>
    </View>
  )
}

function Reading() {
  const colors = useThemeColors()
  return <ActivityIndicator size="large" color={colors.primary} style={styles.reading} />
}

/** Beside the add button, where it is at hand however long the list is. */
function PairButton({ onPress }: { onPress: () => void }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { buttonStyle } = useThemeStyles()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [
        styles.pair,
        { backgroundColor: colors.primary },
        buttonStyle,
        pressed && styles.pressed,
      ]}
    >
      <MaterialIcons name="restaurant-menu" size={20} color={colors.onPrimary} />
      <ThemedText style={[styles.pairText, { color: colors.onPrimary }]}>
        {t('pantryInventory.pair')}
      </ThemedText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  inventory: { flex: 1 },
  alone: { flex: 1, justifyContent: 'center', paddingBottom: 140 },
  reading: { flex: 1, paddingBottom: 140 },
  heading: { paddingTop: 14, paddingBottom: 8 },
  list: { paddingHorizontal: 16 },
  pair: {
    position: 'absolute',
    left: 16,
    right: 88,
    bottom: 43,
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 14,
    borderRadius: 28,
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.18)',
  },
  pairText: { flexShrink: 1, fontSize: 15, lineHeight: 20, fontWeight: '600' },
  pressed: { opacity: 0.8 },
})
