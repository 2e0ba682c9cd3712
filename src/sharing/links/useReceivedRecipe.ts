import { useNavigation, useRouter } from 'expo-router'
import { useEffect, useState } from 'react'
import { reportAction } from '../../backend/usageEvents'
import { useDatabase } from '../../data/DatabaseProvider'
import { showAlert } from '../../frame/alerts'
import { useLanguage } from '../../frame/LanguageProvider'
import { storingFailure } from '../../frame/texts/failureText'
import { useOneAtATime } from '../../frame/useOneAtATime'
import { type ReceivedRecipe, readReceivedRecipe, saveReceivedRecipe } from './receivedRecipe'
import { fetchRecipeShare, RecipeShareApiError } from './recipeShareLinks'

export type FailedStatus = 'not_found' | 'expired' | 'network_error'

type Received =
  | { status: 'loading' | FailedStatus }
  /** With the id of the library's recipe that was saved from the link, if there is one. */
  | { status: 'ready'; share: ReceivedRecipe; savedId: number | undefined }

/** Whichever address the link was opened by. */
const ROUTE = '/recipe/[token]'

/** What a share link leads to, and the way from there into the library. */
export function useReceivedRecipe(token: string) {
  const router = useRouter()
  const navigation = useNavigation()
  const { t } = useLanguage()
  const database = useDatabase()
  const { getRecipeBySourceShareId, recipes, isLoading } = database
  const [received, setReceived] = useState<Received>({ status: 'loading' })
  const [load, setLoad] = useState(1)
  const saving = useOneAtATime()
  const savedId = received.status === 'ready' ? received.savedId : undefined
  // It may have been deleted since, on the screen that saving it has opened.
  const isSaved = savedId !== undefined && (isLoading || recipes.some(({ id }) => id === savedId))

  // Only the newest load says what is shown.
  useEffect(() => {
    let isNewest = true
    const show = (result: Received) => isNewest && setReceived(result)
    async function read() {
      const share = readReceivedRecipe(await fetchRecipeShare(token))
      if (!share) return show({ status: 'not_found' })
      track('recipe_link_app_opened', share.shareId)
      const saved = await getRecipeBySourceShareId(share.shareId)
      show({ status: 'ready', share, savedId: saved?.id })
    }
    read().catch(error => show({ status: statusOf(error) }))
    return () => {
      isNewest = false
    }
  }, [token, load, getRecipeBySourceShareId])

  function loadAgain() {
    setReceived({ status: 'loading' })
    setLoad(load + 1)
  }

  async function save() {
    // Without its id the recipe could be saved again and again.
    if (received.status !== 'ready' || isSaved || !received.share.shareId) return
    const { share } = received
    try {
      const { id, outcome } = await saveReceivedRecipe(share, database)
      setReceived({ ...received, savedId: id })
      if (outcome === 'added') track('recipe_link_save_succeeded', share.shareId)
      // Whoever has left meanwhile stays where they are.
      if (outcome === 'savedMeanwhile' || !navigation.isFocused()) return
      router.navigate(`/(modals)/RecipeDetail?id=${id}`)
    } catch (error) {
      showAlert(t('common.notice'), t(storingFailure(error, 'recipeShareReceive.saveFailed')))
    }
  }

  return { received, loadAgain, isSaved, isSaving: saving.isBusy, save: () => void saving.run(save) }
}

function track(action: string, shareId: string): void {
  reportAction(action, { route: ROUTE, params: { share_id_present: !!shareId } })
}

function statusOf(error: unknown): FailedStatus {
  const status = error instanceof RecipeShareApiError ? error.status : 0
  if (status === 404) return 'not_found'
  return status === 410 ? 'expired' : 'network_error'
}
