/*
 * Supplies the recipe screen's actions: leaving, editing, deleting and opening the source. The
 * recipe may be undefined or null, and the actions that need one then do nothing.
 */
import { useRouter } from 'expo-router'
import { useDatabase } from '../../data/DatabaseProvider'
import type { Recipe } from '../../domain/records'
import { showAlert } from '../../frame/alerts'
import { useLanguage } from '../../frame/LanguageProvider'
import { useGoBack } from '../../frame/useGoBack'
import { askToDeleteRecipe, sayRecipeNotDeleted } from '../askToDeleteRecipe'
import { openRecipeSource } from './recipeSource'

/** What can be done with the recipe on the screen. */
export function useDetailActions(recipe: Recipe | null | undefined, fromPlanId: string | undefined) {
  const router = useRouter()
  const { t } = useLanguage()
  const { recipes, deleteRecipe } = useDatabase()

  // The id is encoded so that a character such as & in it can't split the query.
  const leave = useGoBack(
    fromPlanId ? `/(modals)/PlanDetail?id=${encodeURIComponent(fromPlanId)}` : '/(tabs)/plan',
  )

  function edit() {
    if (recipe) router.navigate(`/(modals)/AddRecipe?editId=${recipe.id}`)
  }

  async function remove() {
    if (!recipe) return
    const { id, name } = recipe
    // The count comes from the library's list and is 0 when the recipe isn't in it.
    const planCount = recipes.find(known => known.id === id)?.planCount ?? 0
    if (!(await askToDeleteRecipe(t, { name, planCount }))) return
    // The failure handler is the second argument of then, so it hears of a failed deletion but not
    // of an error thrown while leaving.
    await deleteRecipe(id).then(leave, error => sayRecipeNotDeleted(t, error))
  }

  async function openSource() {
    if (!recipe?.sourceUrl) return
    try {
      if ((await openRecipeSource(recipe.sourceUrl)) === 'copied') showAlert(t('recipes.sourceOpenFallback'))
    } catch {
      showAlert(t('common.error'), t('recipes.sourceOpenFailed'))
    }
  }

  return { leave, edit, remove, openSource }
}
