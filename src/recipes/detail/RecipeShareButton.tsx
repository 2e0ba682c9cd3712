/*
 * Shows a share button and the menu of ways to share that it opens. A press reports the click and
 * opens the menu; the mode picked there closes it and runs the matching entry of shareAs, which
 * either shares a link from here or moves on to the poster or card screen. While a link is being
 * shared the button shows as busy.
 */
import { useRouter } from 'expo-router'
import { reportAction } from '../../backend/usageEvents'
import type { Recipe } from '../../domain/records'
import { useAnchoredMenu } from '../../frame/controls/AnchoredMenu'
import { IconButton } from '../../frame/controls/IconButton'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { useLinkSharing } from '../../sharing/links/useLinkSharing'
import { RecipeShareModeMenu } from '../../sharing/ShareModeMenu'
import type { ShareMode } from '../../sharing/shareModes'
import { buildRecipeShareCardParams } from './shareCardParams'

export function RecipeShareButton({ recipe }: { recipe: Recipe }) {
  const router = useRouter()
  const { t } = useLanguage()
  const { primary } = useThemeColors()
  const { button, open, close, menu } = useAnchoredMenu()
  const { shareLink, isSharing } = useLinkSharing()

  function share() {
    reportAction('recipe_detail_share_open_click', {
      route: '/(modals)/RecipeDetail',
      params: { targetRoute: 'recipe-share-mode-menu' },
    })
    open()
  }

  // Typed as a Record over ShareMode, so a new mode doesn't compile until it has an action here.
  const shareAs: Record<ShareMode, () => void> = {
    link: () => shareLink(recipe),
    // The poster screen gets just the id, as text, while the card screen gets the recipe's
    // contents in its parameters.
    poster: () =>
      router.navigate({ pathname: '/(modals)/recipe-share-poster', params: { id: String(recipe.id) } }),
    card: () =>
      router.navigate({
        pathname: '/(modals)/recipe-share-card',
        params: buildRecipeShareCardParams(recipe),
      }),
  }

  return (
    <>
      <IconButton
        ref={button}
        icon="share"
        label={t('common.share')}
        color={primary}
        isBusy={isSharing}
        onPress={share}
      />
      <RecipeShareModeMenu
        {...menu}
        onSelect={mode => {
          // Closing comes first, so that the menu isn't left open over the screen that the action
          // may navigate to.
          close()
          shareAs[mode]()
        }}
      />
    </>
  )
}
