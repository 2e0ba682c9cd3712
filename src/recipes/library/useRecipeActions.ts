import { useRouter } from 'expo-router'
import { useRef, useState } from 'react'
import { trackActionClickEvent } from '../../backend/usageEvents'
import { useDatabase } from '../../data/DatabaseProvider'
import type { PlannedRecipe } from '../../domain/records'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { askToDeleteRecipe } from '../askToDeleteRecipe'

const ROUTE = '/(tabs)/index'

export function trackLibraryEvent(action: string, params: Record<string, unknown>): void {
  void trackActionClickEvent(action, { route: ROUTE, params })
}

export type RecipeActions = ReturnType<typeof useRecipeActions>

/** What can be done with a recipe of the list. */
export function useRecipeActions() {
  const router = useRouter()
  const { t } = useLanguage()
  const { deleteRecipe, recordRecipeView } = useDatabase()
  const [planTarget, setPlanTarget] = useState<PlannedRecipe | null>(null)
  const opening = useRef(false)

  async function open({ id }: PlannedRecipe) {
    // A second tap while the first is being counted would open the recipe twice.
    if (opening.current) return
    opening.current = true
    trackLibraryEvent('recipes_open_detail', { recipe_id: id })
    try {
      await recordRecipeView(id)
      router.push(`/(modals)/RecipeDetail?id=${id}`)
    } catch (error) {
      console.error('recordRecipeView error:', error)
    }
    opening.current = false
  }

  function add() {
    trackLibraryEvent('recipes_add_open', { source: 'fab' })
    router.push('/(modals)/AddRecipe')
  }

  function edit({ id }: PlannedRecipe) {
    trackLibraryEvent('recipes_edit_open', { recipe_id: id })
    router.push(`/(modals)/AddRecipe?editId=${id}`)
  }

  function remove(recipe: PlannedRecipe) {
    trackLibraryEvent('recipes_delete_click', { recipe_id: recipe.id })
    askToDeleteRecipe(t, recipe, () => {
      haptics.warning()
      deleteRecipe(recipe.id).catch(error => console.error('deleteRecipe error:', error))
    })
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
