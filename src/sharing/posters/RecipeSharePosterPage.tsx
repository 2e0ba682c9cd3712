import { PosterScreen } from './PosterScreen'
import { useRecipePoster } from './useRecipePoster'

export function RecipeSharePosterPage({ id }: { id: string | undefined }) {
  return (
    <PosterScreen
      poster={useRecipePoster(id)}
      firstHeight={1}
      route="/(modals)/recipe-share-poster"
      events="recipe_share_poster"
      sharingFailure="recipeShare.posterFailed"
    />
  )
}
