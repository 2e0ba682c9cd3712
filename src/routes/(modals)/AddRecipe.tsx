import { useLocalSearchParams } from 'expo-router'
import { AddRecipePage } from '../../recipes/form/AddRecipePage'

export default function AddRecipeRoute() {
  const { editId } = useLocalSearchParams<{ editId?: string | string[] }>()
  const recipeId = [editId].flat()[0]
  return <AddRecipePage key={recipeId} editId={recipeId} />
}
