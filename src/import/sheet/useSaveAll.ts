/*
 * Saves the finished imports side by side and reports on them together. saveAll picks the entries
 * that have a result and aren't being saved already, and save turns each into a recipe, stores it
 * and takes it off the list. A failed entry stays there with an error while the others go on.
 * onAllSaved is called only when none of them failed.
 */
import { useDatabase } from '../../data/DatabaseProvider'
import { isStorageFull } from '../../domain/storageFull'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { useOneAtATime } from '../../frame/useOneAtATime'
import { showToast } from '../../platform/toast'
import { recipeOfImport } from '../recipeOfImport'
import type { RecipeImportEntry } from '../tasks/importEntry'
import { useRecipeImport } from '../tasks/RecipeImportProvider'

/** By any sheet: a save goes on when its sheet has gone, and the next one must not save the same recipes again. */
const beingSaved = new Set<string>()

/** Puts all imported recipes into the library. Each leaves the list once it is there. */
export function useSaveAll(onAllSaved: () => void) {
  const { t } = useLanguage()
  const { addRecipe } = useDatabase()
  const { imports, dismissImport, updateImport } = useRecipeImport()
  const { run, isBusy } = useOneAtATime()

  // Tells by true or false whether the recipe was stored. A failed write is caught here, so one
  // bad entry doesn't make Promise.all reject and hide the outcome of the rest.
  async function save({ id, input, result }: RecipeImportEntry): Promise<boolean> {
    if (!result) return false
    // This runs before the first await, so all waiting ids are marked before control leaves
    // saveAll, and a second call finds none of them.
    beingSaved.add(id)
    try {
      const recipe = recipeOfImport(result, input.kind === 'link' ? input.url : undefined)
      await addRecipe({ ...recipe, category: recipe.category || t('recipes.untitledCategory') })
      // Only after addRecipe has finished, or a failed write would lose the import.
      dismissImport(id)
      return true
    } catch (error) {
      updateImport(id, {
        status: 'error',
        error: isStorageFull(error) ? String(error) : t('recipes.saveFailed'),
      })
      return false
    } finally {
      // Freed after a failure too, so that the entry can be tried again: its result isn't touched
      // by the update above.
      beingSaved.delete(id)
    }
  }

  async function saveAll() {
    const waiting = imports.filter(({ id, result }) => result && !beingSaved.has(id))
    if (waiting.length === 0) return
    const outcomes = await Promise.all(waiting.map(save))
    const savedCount = outcomes.filter(Boolean).length
    if (savedCount > 0) showToast(t('importSheet.savedCount', savedCount))
    // With 3 waiting and 2 saved, the toast counts 2, the error haptic follows and the sheet stays
    // open on the one that failed.
    if (savedCount < waiting.length) return haptics.error()
    haptics.success()
    onAllSaved()
  }

  return {
    saveAll: () => void run(saveAll),
    isSaving: isBusy,
    canSave: imports.some(({ result }) => result),
  }
}
