import { useLocalSearchParams } from 'expo-router'
import { RecipeDetailPage } from '../../recipes/detail/RecipeDetailPage'

export default function RecipeDetailRoute() {
  const { id, fromPlanId } = useLocalSearchParams<{
    id?: string | string[]
    fromPlanId?: string | string[]
  }>()
  const recipeId = [id].flat()[0]
  // Another recipe on the same screen starts afresh.
  return <RecipeDetailPage key={recipeId} id={recipeId} fromPlanId={[fromPlanId].flat()[0]} />
}
