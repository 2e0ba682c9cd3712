import { RecipeDetailPage } from '../../recipes/detail/RecipeDetailPage'
import { useRouteParameters } from '../../shell/routeParameters'

export default function RecipeDetailRoute() {
  const { id, fromPlanId } = useRouteParameters('id', 'fromPlanId')
  // Another recipe on the same screen starts afresh.
  return <RecipeDetailPage key={id} id={id} fromPlanId={fromPlanId} />
}
