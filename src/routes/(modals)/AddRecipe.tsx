import { useLocalSearchParams } from 'expo-router'
import { AddRecipePage } from '../../recipes/form/AddRecipePage'

export default function AddRecipeRoute() {
  const { editId } = useLocalSearchParams<{ editId?: string | string[] }>()
  return <AddRecipePage editId={[editId].flat()[0]} />
}
