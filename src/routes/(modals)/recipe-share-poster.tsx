import { useLocalSearchParams } from 'expo-router'
import { RecipeSharePosterPage } from '../../sharing/posters/RecipeSharePosterPage'

export default function RecipeSharePosterRoute() {
  const { id } = useLocalSearchParams<{ id?: string | string[] }>()
  return <RecipeSharePosterPage id={[id].flat()[0]} />
}
