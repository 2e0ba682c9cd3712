import { reportAction } from '../../backend/usageEvents'
import { showAlert } from '../../frame/alerts'
import { useLanguage } from '../../frame/LanguageProvider'
import { shareLink } from '../../frame/shareLink'
import { useOneAtATime } from '../../frame/useOneAtATime'
import type { RecipeToShare } from '../snapshot/recipeSnapshot'
import { createRecipeShareLink } from './recipeShareLinks'

const ROUTE = '/(modals)/RecipeDetail'

/** Makes a link to a recipe and passes it on. One at a time: the pictures take a while to be sent. */
export function useLinkSharing() {
  const { t } = useLanguage()
  const { run, isBusy } = useOneAtATime()

  async function share(recipe: RecipeToShare) {
    try {
      const link = await createRecipeShareLink(recipe)
      reportAction('recipe_link_share_created', { route: ROUTE })
      const outcome = await shareLink(link, { text: `${recipe.name}\n${link}`, title: recipe.name })
      reportAction('recipe_link_share_sheet_opened', {
        route: ROUTE,
        params: { completed: outcome === 'offered' },
      })
    } catch (error) {
      console.warn('Link not shared:', error)
      showAlert(t('common.error'), t('recipeShare.linkFailed'))
    }
  }

  return { shareLink: (recipe: RecipeToShare) => void run(() => share(recipe)), isSharing: isBusy }
}
