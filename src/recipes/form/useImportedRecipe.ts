import { useEffect, useEffectEvent, useState } from 'react'
import { downloadAndPersistImageUrl } from '../../data/pictureFiles'
import { useLanguage } from '../../frame/LanguageProvider'
import { askBeforeLoss } from '../../frame/questions'
import type { RecipeImportApplyRequest } from '../../import/tasks/importEntry'
import { useRecipeImportHandOff } from '../../import/tasks/RecipeImportProvider'
import type { RecipeFormValues } from './formValues'
import { filledByImport, holdsRecipe, withKeptPicture } from './importedForm'
import type { ChangeForm } from './useRecipeForm'

/**
 * Fills the form with the recipe that the user has picked among the imported ones. That leaves the imports once the
 * form is saved; whoever goes away before finds it there again. Gives the id of its import, and the way to set it.
 */
export function useImportedRecipe(values: RecipeFormValues, change: ChangeForm, isSaved: boolean) {
  const { t } = useLanguage()
  const { applyRequest, setApplyRequest, dismissImport, lendToForm } = useRecipeImportHandOff()
  const [importId, setImportId] = useState<string>()

  const fill = useEffectEvent(async (request: RecipeImportApplyRequest) => {
    setApplyRequest(null)
    const [title, message] = [t('importSheet.overwriteTitle'), t('importSheet.overwriteMessage')]
    if (holdsRecipe(values) && !(await askBeforeLoss(t, title, message, t('common.confirm')))) return
    change(current => filledByImport(current, request))
    setImportId(request.importId)
    const { image, stepImageUrls = [] } = request.result
    new Set([image, ...stepImageUrls]).forEach(async picture => {
      if (!picture) return
      const kept = await downloadAndPersistImageUrl(picture)
      if (kept !== picture) change(current => withKeptPicture(current, picture, kept))
    })
  })
  useEffect(() => {
    if (applyRequest) void fill(applyRequest)
  }, [applyRequest])
  useEffect(() => {
    if (importId === undefined) return
    if (isSaved) dismissImport(importId)
    else return lendToForm(importId)
  }, [importId, isSaved, dismissImport, lendToForm])
  return [importId, setImportId] as const
}
