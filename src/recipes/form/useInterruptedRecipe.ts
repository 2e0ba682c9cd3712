import { useEffect, useRef } from 'react'
import { pickOverForm, useInterruptedForm } from '../../frame/interruptedForm'
import { useMadeOnce } from '../../frame/useMadeOnce'
import type { ImportDraft } from '../../import/card/importDraft'
import { IMPORT_PHOTOS, withImages } from '../../import/card/importImages'
import type { PickOptions } from '../../platform/picker'
import { keepPicked } from '../ImageUploader'
import { withChangedRow } from './formRows'
import { COVER, EMPTY_RECIPE_FORM, type RecipeFormValues } from './formValues'
import type { useImportCard } from './useImportCard'
import type { useImportedRecipe } from './useImportedRecipe'
import type { useRecipeForm } from './useRecipeForm'

/** All that stands on the form's page. */
interface HeldPage {
  values: RecipeFormValues
  importDraft: ImportDraft
  importId: string | undefined
}

/** Brings the form back as it was when the app ended behind the camera. Gives how pictures are picked for it. */
export function useInterruptedRecipe(
  editId: string | undefined,
  { values, change, isLoading }: Pick<ReturnType<typeof useRecipeForm>, 'values' | 'change' | 'isLoading'>,
  { draft: importDraft, changeDraft }: Pick<ReturnType<typeof useImportCard>, 'draft' | 'changeDraft'>,
  [importId, setImportId]: ReturnType<typeof useImportedRecipe>,
) {
  const address = editId === undefined ? '/(modals)/AddRecipe' : `/(modals)/AddRecipe?editId=${editId}`
  const page = useRef<HeldPage>(undefined)
  useEffect(() => {
    page.current = { values, importDraft, importId }
  }, [values, importDraft, importId])

  useInterruptedForm<HeldPage & { place: string }>(isLoading ? undefined : address, async (held, picked) => {
    // What the form no longer held is absent here, and must not stay as the stored recipe has it.
    change({ ...EMPTY_RECIPE_FORM, ...held.values })
    changeDraft(held.importDraft)
    setImportId(held.importId)
    if (picked.status !== 'picked') return
    if (held.place === IMPORT_PHOTOS) {
      changeDraft({ images: withImages(picked.uris)(held.importDraft.images) })
      return
    }
    const image = await keepPicked(picked)
    if (held.place === COVER) change({ mainImage: image })
    else change(({ steps }) => ({ steps: withChangedRow(held.place, { image })(steps) }))
  })

  // The same function for as long as the form is open, or all its pictures would be drawn anew with every letter.
  return useMadeOnce(
    () => (place: string, options: PickOptions) =>
      pickOverForm({ address, holds: { ...page.current, place } }, options),
  )
}
