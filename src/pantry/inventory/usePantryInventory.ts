import { useFocusEffect } from 'expo-router'
import { useCallback, useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import type { PantryEdit } from '../../data/pantryRows'
import { inferIngredientCategory } from '../../domain/ingredientCategories'
import { groupByCategory, inDisplayOrder } from '../../domain/ingredientMerging'
import type { PantryItem } from '../../domain/records'
import { showAlert } from '../../frame/alerts'
import { createOpenRow } from '../../frame/controls/openRow'
import { useLanguage } from '../../frame/LanguageProvider'
import { askBeforeLoss } from '../../frame/questions'
import { storingFailure } from '../../frame/texts/failureText'
import { foodName } from '../../frame/texts/foodName'
import { useOneAtATime } from '../../frame/useOneAtATime'
import type { PantryItemDetails, PantryItemIdentity } from '../itemEditor/pantryItemForm'

const categoryOf = ({ category, canonicalName }: PantryItem) =>
  category || inferIngredientCategory(canonicalName)

/** The food at home by category, and what can be done with one item or with many. */
export function usePantryInventory() {
  const { t } = useLanguage()
  const { pantryItems, pantryError, isLoading, ...database } = useDatabase()
  const { addOrUpdatePantryItem, removePantryItemByCanonicalName, editPantryItems } = database
  const { run, isBusy: isWriting } = useOneAtATime()
  const [openRow] = useState(createOpenRow)
  useFocusEffect(useCallback(() => openRow.close, [openRow]))
  const [editedItem, setEditedItem] = useState<PantryItem>()
  const [selection, setSelection] = useState<ReadonlySet<number>>()
  const [categorySheet, setCategorySheet] = useState<{ itemName?: string }>()

  const selectedIds = pantryItems.filter(item => selection?.has(item.id)).map(item => item.id)
  const target = pantryItems.find(item => item.canonicalName === categorySheet?.itemName)
  const isLocked = isWriting || !!pantryError

  /** Tells whether it was written. */
  async function write(work: () => Promise<void>): Promise<boolean> {
    const isWritten = await run(async () => {
      try {
        await work()
        return true
      } catch (error) {
        showAlert(t('common.error'), t(storingFailure(error, 'pantryMeal.writeFailed')))
      }
    })
    return !!isWritten
  }

  async function editSelected(edit: PantryEdit) {
    if (!(await write(() => editPantryItems(selectedIds, edit)))) return
    setCategorySheet(undefined)
    setSelection(undefined)
  }

  return {
    groups: inDisplayOrder(groupByCategory(pantryItems, categoryOf, item => item)),
    isEmpty: pantryItems.length === 0,
    // Later loads replace the list when they are done.
    isReading: isLoading && pantryItems.length === 0,
    pantryError,
    refreshPantry: database.refreshPantry,
    isWriting,
    /** Nothing can be changed now. */
    isLocked,
    openRow,

    editedItem,
    otherNames: pantryItems.filter(item => item.id !== editedItem?.id).map(item => item.canonicalName),
    edit: setEditedItem,
    closeEditor: () => setEditedItem(undefined),
    async saveEdited(details: PantryItemDetails, identity?: PantryItemIdentity) {
      if (!editedItem) return
      const { id, canonicalName, category } = editedItem
      await addOrUpdatePantryItem({ canonicalName, category, ...identity, ...details }, { editId: id })
    },
    async remove({ canonicalName }: PantryItem) {
      const message = t('shopping.removePantryItemMessage', foodName(t, canonicalName))
      if (await askBeforeLoss(t, t('shopping.removePantryItemTitle'), message))
        await write(() => removePantryItemByCanonicalName(canonicalName))
    },

    /** The items marked while many are edited at once. */
    selection,
    selectedIds,
    startSelecting() {
      openRow.close()
      setSelection(new Set())
    },
    stopSelecting: () => setSelection(undefined),
    toggleSelected({ id }: PantryItem) {
      const changed = new Set(selection)
      if (!changed.delete(id)) changed.add(id)
      setSelection(changed)
    },
    async removeSelected() {
      const message = t('pantryInventory.bulkDeleteConfirm', selectedIds.length)
      if (await askBeforeLoss(t, t('common.delete'), message)) await editSelected({ type: 'delete' })
    },

    isChoosingCategory: categorySheet?.itemName === undefined ? !!categorySheet : !!target,
    /** Of the item whose category is to change; many have none in common. */
    currentCategory: target && categoryOf(target),
    openCategories: (item?: PantryItem) => setCategorySheet({ itemName: item?.canonicalName }),
    closeCategories: () => setCategorySheet(undefined),
    async chooseCategory(category: string) {
      if (!target) return editSelected({ type: 'category', category })
      const { canonicalName, sourcePlanId } = target
      const isDone =
        category === categoryOf(target) ||
        (await write(() => addOrUpdatePantryItem({ canonicalName, category, sourcePlanId })))
      if (isDone) setCategorySheet(undefined)
    },
  }
}

export type PantryInventoryState = ReturnType<typeof usePantryInventory>
