/*
 * Keeps the edit of one shopping row: its id and the draft text, which typing changes and saving
 * writes to the database. Starting on another row replaces the draft. A failed save is reported
 * and leaves the draft in place, so the user can try again.
 */
import { useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import { inferIngredientCategory } from '../../domain/ingredientCategories'
import { useOneAtATime } from '../../frame/useOneAtATime'
import { resolveEditedShoppingCanonicalName } from './neededRows'
import { useFailureReport } from './useFailureReport'

interface RowEdit {
  id: number
  text: string
}

/** The one row whose text is being changed. */
export function useRowEdit() {
  const { shoppingItems, updateShoppingItem } = useDatabase()
  const [edit, setEdit] = useState<RowEdit | null>(null)
  const saving = useOneAtATime()
  const reportFailure = useFailureReport()

  async function save() {
    const row = shoppingItems.find(({ id }) => id === edit?.id)
    // A blank draft, or a row deleted during the edit, ends the save here with nothing stored and
    // the edit still open.
    const text = edit?.text.trim()
    if (!row || !text) return
    try {
      const canonicalName = resolveEditedShoppingCanonicalName(row, text)
      await updateShoppingItem(row.id, { text, canonicalName, category: inferIngredientCategory(text) })
      // Another row's edit may have begun meanwhile.
      setEdit(current => (current?.id === row.id ? null : current))
    } catch (error) {
      reportFailure(error)
    }
  }

  return {
    edit,
    isSaving: saving.isBusy,
    start: (id: number, text: string) => setEdit({ id, text }),
    type: (text: string) => setEdit(current => current && { ...current, text }),
    cancel: () => setEdit(null),
    save: () => saving.run(save),
  }
}

export type RowEditing = ReturnType<typeof useRowEdit>
