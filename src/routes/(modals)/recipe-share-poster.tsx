import { RecipeSharePosterPage } from '../../sharing/posters/RecipeSharePosterPage'
import { useRouteParameters } from '../../shell/routeParameters'

export default function RecipeSharePosterRoute() {
  return <RecipeSharePosterPage {...useRouteParameters('id')} />
}
