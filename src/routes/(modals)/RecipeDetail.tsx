import { useLocalSearchParams } from 'expo-router'
import { RecipeDetailPage } from '../../recipes/detail/RecipeDetailPage'

export default function RecipeDetailRoute() {
  const { id, fromPlanId } = useLocalSearchParams<{
    id?: string | string[]
    fromPlanId?: string | string[]
  }>()
  return <RecipeDetailPage id={[id].flat()[0]} fromPlanId={[fromPlanId].flat()[0]} />
}
