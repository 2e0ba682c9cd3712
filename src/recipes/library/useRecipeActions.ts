import { useRouter } from 'expo-router'
import { useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import type { PlannedRecipe } from '../../domain/records'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { askToDeleteRecipe, sayRecipeNotDeleted } from '../askToDeleteRecipe'
import { trackLibraryEvent } from '../libraryEvents'

export type RecipeActions = ReturnType<typeof useRecipeActions>

/** What can be done with a recipe of the list. */
export function useRecipeActions() {
  const router = useRouter()
  const { t } = useLanguage()
  const { deleteRecipe, recordRecipeView } = useDatabase()
  const [planTarget, setPlanTarget] = useState<PlannedRecipe | null>(null)

  function open({ id }: PlannedRecipe) {
    trackLibraryEvent('recipes_open_detail', { recipe_id: id })
    // Nobody waits for the count: its turn comes only after a large library has been read.
    recordRecipeView(id).catch(error => console.error('recordRecipeView error:', error))
    router.navigate(`/(modals)/RecipeDetail?id=${id}`)
  }

  function add() {
    trackLibraryEvent('recipes_add_open', { source: 'fab' })
    router.navigate('/(modals)/AddRecipe')
  }

  function edit({ id }: PlannedRecipe) {
    trackLibraryEvent('recipes_edit_open', { recipe_id: id })
    router.navigate(`/(modals)/AddRecipe?editId=${id}`)
  }

  async function remove(recipe: PlannedRecipe) {
    trackLibraryEvent('recipes_delete_click', { recipe_id: recipe.id })
    if (!(await askToDeleteRecipe(t, recipe))) return
    haptics.warning()
    await deleteRecipe(recipe.id).catch(error => sayRecipeNotDeleted(t, error))
  }

  return {
    open,
    add,
    edit,
    remove,
    addToPlan: setPlanTarget,
    planTarget,
    closePlan: () => setPlanTarget(null),
  }
}
