/*
 * Carries out what a user does to shopping rows outside the ticking: moving them to the pantry,
 * copying them as text, putting them back and deleting them. Deletions behind a question start
 * only after a yes and are not awaited; their failures go to the shared report. Moving and copying
 * show messages of their own instead.
 */
import { useRef } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import type { ShoppingItem } from '../../domain/records'
import { showAlert } from '../../frame/alerts'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { askBeforeLoss } from '../../frame/questions'
import { storingFailure } from '../../frame/texts/failureText'
import { foodName } from '../../frame/texts/foodName'
import { writeClipboard } from '../../platform/clipboard'
import { type ShoppingCategoryGroup, toPantryItem, writePendingList } from './shoppingList'
import { useFailureReport } from './useFailureReport'

/** What can be done with the rows of a list besides ticking them. */
export function useShoppingActions(weekKey: string | undefined) {
  const { t } = useLanguage()
  const { pantryItems, addOrUpdatePantryItem, updateShoppingItem, deleteShoppingItem, ...database } =
    useDatabase()
  const { clearShoppingDoneItems, clearAllShoppingItems } = database
  const reportFailure = useFailureReport()
  // A ref changes at once and without a render, so a second tap in the same moment already finds
  // the id.
  const moving = useRef(new Set<number>())

  function clear(work: Promise<unknown>) {
    haptics.warning()
    work.catch(reportFailure)
  }

  // The deletions start together. The first failure rejects the whole, though the others go on, so
  // some rows may be gone when it is reported.
  const removeRows = (rows: ShoppingItem[]) => Promise.all(rows.map(row => deleteShoppingItem(row.id)))

  async function moveToPantry(row: ShoppingItem) {
    // The row can be touched until it has been deleted.
    if (moving.current.has(row.id)) return
    moving.current.add(row.id)
    await move(row)
    moving.current.delete(row.id)
  }

  async function move(row: ShoppingItem) {
    const food = toPantryItem(row, weekKey, pantryItems)
    if (!food) return
    try {
      // The pantry comes first: if this fails, the row is still on the list, while deleting first
      // could lose the food from both.
      await addOrUpdatePantryItem(food, { defaultExpiry: false })
    } catch (error) {
      haptics.error()
      return showAlert(t('common.error'), t(storingFailure(error, 'pantryMeal.writeFailed')))
    }
    try {
      await deleteShoppingItem(row.id)
    } catch {
      // The food is already at home here and the row still listed, hence a notice of a half-done
      // move rather than an error.
      return showAlert(t('common.notice'), t('pantryMeal.movePartial'))
    }
    haptics.success()
    showAlert(t('common.success'), t('shopping.markAsPantrySuccess', foodName(t, food.canonicalName)))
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
    async askToRemove({ id, text }: ShoppingItem) {
      const message = t('shopping.deleteItemMessage', text)
      if (await askBeforeLoss(t, t('shopping.deleteItemTitle'), message)) clear(deleteShoppingItem(id))
    },
    async askToClearPurchased(purchased: ShoppingItem[]) {
      const message = t('shopping.clearDoneMessage', purchased.length)
      if (!(await askBeforeLoss(t, t('shopping.clearDoneTitle'), message, t('common.confirm')))) return
      // A week's list deletes just the rows handed in, since the bulk call is given neither rows
      // nor week.
      clear(weekKey ? removeRows(purchased) : clearShoppingDoneItems())
    },
    async askToClearAll(rows: ShoppingItem[]) {
      const message = t('shopping.clearAllMessage', rows.length)
      if (!(await askBeforeLoss(t, t('shopping.clearAllTitle'), message, t('common.confirm')))) return
      clear(weekKey ? removeRows(rows) : clearAllShoppingItems())
    },
  }
}
