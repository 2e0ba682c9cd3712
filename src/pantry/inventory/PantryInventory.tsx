import { ActivityIndicator, SectionList, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { MainButton } from '../../frame/controls/MainButton'
import { NothingHere } from '../../frame/controls/NothingHere'
import { SoftEdge, SoftEnd } from '../../frame/controls/SoftEdge'
import { useLanguage } from '../../frame/LanguageProvider'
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
  const { width } = useWindowDimensions()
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
      <SoftEdge />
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
      {onPair && !isSelecting && !isEmpty && (
        <>
          <SoftEnd height={120} />
          {/* Beside the add button, where it is at hand however long the list is. */}
          <MainButton
            isNarrow
            // The English label takes the icon's room on small phones.
            icon={width < 400 ? undefined : 'restaurant-menu'}
            label={t('pantryInventory.pair')}
            onPress={onPair}
            style={styles.pair}
          />
        </>
      )}
      <CategorySheet {...inventory} />
      <PantryFormSheet
        visible={!!editedItem}
        label={t('pantryDetail.editTitle')}
        onClose={inventory.closeEditor}
      >
        {({ close, setBusy, setUnsaved }) =>
          editedItem && (
            <PantryItemEditor
              key={editedItem.id}
              item={editedItem}
              existingNames={inventory.otherNames}
              onSave={async (details, identity) => {
                await inventory.saveEdited(details, identity)
                close()
              }}
              onBusyChange={setBusy}
              onUnsavedChange={setUnsaved}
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

const styles = StyleSheet.create({
  inventory: { flex: 1 },
  alone: { flex: 1, justifyContent: 'center', paddingBottom: 140 },
  reading: { flex: 1, paddingBottom: 140 },
  heading: { paddingTop: 14, paddingBottom: 8 },
  list: { paddingHorizontal: 16 },
  pair: {
    paddingHorizontal: 8,
    position: 'absolute',
    left: 16,
    right: 88,
    bottom: 36,
    minHeight: 56,
    borderRadius: 28,
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.18)',
  },
})
