import { AddRecipePage } from '../../recipes/form/AddRecipePage'
import { useRouteParameters } from '../../shell/routeParameters'

export default function AddRecipeRoute() {
  const { editId } = useRouteParameters('editId')
  return <AddRecipePage key={editId} editId={editId} />
}
