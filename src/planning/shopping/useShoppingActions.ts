import { useRef } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import type { ShoppingItem } from '../../domain/records'
import { showAlert } from '../../frame/alerts'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { writeClipboard } from '../../platform/clipboard'
import { type ShoppingCategoryGroup, toPantryItem, writePendingList } from './shoppingList'

/** For writes whose outcome the list itself shows: the row is simply still there. */
export function reportFailure(error: unknown): void {
  console.error('Shopping list not changed:', error)
  haptics.error()
}

/** What can be done with the rows of a list besides ticking them. */
export function useShoppingActions(weekKey: string | undefined) {
  const { t } = useLanguage()
  const { addOrUpdatePantryItem, updateShoppingItem, deleteShoppingItem, ...database } = useDatabase()
  const { clearShoppingDoneItems, clearAllShoppingItems } = database
  const moving = useRef(new Set<number>())

  function confirmDeletion(title: string, message: string, confirm: string, remove: () => Promise<unknown>) {
    const confirmed = () => {
      haptics.warning()
      remove().catch(reportFailure)
    }
    showAlert(title, message, [
      { text: t('common.cancel'), style: 'cancel' },
      { text: confirm, style: 'destructive', onPress: confirmed },
    ])
  }

  const removeRows = (rows: ShoppingItem[]) => Promise.all(rows.map(row => deleteShoppingItem(row.id)))

  async function moveToPantry(row: ShoppingItem) {
    // The row can be touched until it has been deleted.
    if (moving.current.has(row.id)) return
    moving.current.add(row.id)
    await move(row)
    moving.current.delete(row.id)
  }

  async function move(row: ShoppingItem) {
    const food = toPantryItem(row, weekKey)
    if (!food) return
    try {
      await addOrUpdatePantryItem(food, { defaultExpiry: false })
    } catch {
      haptics.error()
      return showAlert(t('common.error'), t('pantryMeal.writeFailed'))
    }
    try {
      await deleteShoppingItem(row.id)
    } catch {
      return showAlert(t('common.notice'), t('pantryMeal.movePartial'))
    }
    haptics.success()
    showAlert(t('common.success'), t('shopping.markAsPantrySuccess', food.canonicalName))
  }

  async function copyPending(groups: ShoppingCategoryGroup[]) {
    if (groups.length === 0) return
    try {
      await writeClipboard(writePendingList(groups, t))
      haptics.success()
      showAlert(t('common.success'), t('shopping.copySuccess'))
    } catch {
      haptics.error()
      showAlert(t('common.error'), t('shopping.copyFailed'))
    }
  }

  return {
    moveToPantry,
    copyPending,
    putBack: (id: number) => void updateShoppingItem(id, { done: false }).catch(reportFailure),
    remove: (id: number) => void deleteShoppingItem(id).catch(reportFailure),
    askToRemove: ({ id, text }: ShoppingItem) =>
      confirmDeletion(
        t('shopping.deleteItemTitle'),
        t('shopping.deleteItemMessage', text),
        t('common.delete'),
        () => deleteShoppingItem(id),
      ),
    askToClearPurchased: (purchased: ShoppingItem[]) =>
      confirmDeletion(
        t('shopping.clearDoneTitle'),
        t('shopping.clearDoneMessage', purchased.length),
        t('common.confirm'),
        () => (weekKey ? removeRows(purchased) : clearShoppingDoneItems()),
      ),
    askToClearAll: (rows: ShoppingItem[]) =>
      confirmDeletion(
        t('shopping.clearAllTitle'),
        t('shopping.clearAllMessage', rows.length),
        t('common.confirm'),
        () => (weekKey ? removeRows(rows) : clearAllShoppingItems()),
      ),
  }
}
