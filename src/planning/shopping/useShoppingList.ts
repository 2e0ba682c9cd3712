/*
 * Brings together what a shopping list shows and does for a given scope. Database rows are
 * narrowed to the scope, then by the related-recipes filters, then split by done and grouped by
 * category. Ticks go through one completions object, and whatever still waits there is stored when
 * the app goes inactive or the hook unmounts.
 */
import { useEffect, useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import { subscribeAppActive } from '../../platform/appState'
import { createCompletions } from './completions'
import {
  createShoppingRow,
  groupShoppingRows,
  plansInScope,
  rowsInScope,
  type ShoppingScope,
} from './shoppingList'
import { useFailureReport } from './useFailureReport'
import { useRelatedRecipes } from './useRelatedRecipes'

/** The rows of one list, new ones typed by hand, and ticking them off. */
export function useShoppingList(scope: ShoppingScope) {
  const { shoppingItems, plans: allPlans, ...database } = useDatabase()
  const { addShoppingItem, updateShoppingItem, markShoppingItemsPurchased } = database
  const { weekKey } = scope
  const reportFailure = useFailureReport()

  const [isCompletingAll, setIsCompletingAll] = useState(false)
  const [tickedIds, setTickedIds] = useState<ReadonlySet<number>>(new Set())
  // Created once, so that the effect's cleanup and later ticks reach the same waiting ticks.
  const [completions] = useState(() =>
    createCompletions(id => updateShoppingItem(id, { done: true }), setTickedIds),
  )
  useEffect(() => {
    // Timers stand still in a phone's pocket, and the app may not come back.
    const stopWatching = subscribeAppActive(active => {
      if (!active) completions.storeAll()
    })
    return () => {
      stopWatching()
      completions.storeAll()
    }
  }, [completions])

  const rows = rowsInScope(shoppingItems, scope)
  const plans = plansInScope(allPlans, scope)
  const related = useRelatedRecipes(rows, plans, weekKey)
  // Pending rows follow the filters, and completeAll marks just these; purchased rows come from
  // the whole scope.
  const pendingRows = related.visibleRows.filter(row => !row.done)
  const pendingGroups = groupShoppingRows(pendingRows)
  const purchasedRows = rows.filter(row => row.done)
  // With single ticks still waiting, completing all is held back, so the two don't store the same
  // rows side by side.
  const canCompleteAll = !isCompletingAll && pendingRows.length > 0 && tickedIds.size === 0

  async function completeAll() {
    if (!canCompleteAll) return
    setIsCompletingAll(true)
    try {
      await markShoppingItemsPurchased(pendingRows.map(row => row.id))
    } catch (error) {
      reportFailure(error)
    }
    setIsCompletingAll(false)
  }

  /** Tells whether the row was stored. */
  async function add(text: string): Promise<boolean> {
    try {
      await addShoppingItem(createShoppingRow(text, rows, weekKey))
      return true
    } catch (error) {
      reportFailure(error)
      return false
    }
  }

  // pendingCount ignores the filters: 10 rows with 3 purchased give 7, even if just 2 are visible.
  return {
    rows,
    plans,
    related,
    pendingGroups,
    pendingCount: rows.length - purchasedRows.length,
    purchasedRows,
    tickedIds,
    complete: (id: number) => completions.complete(id, reportFailure),
    canCompleteAll,
    completeAll,
    add,
  }
}
