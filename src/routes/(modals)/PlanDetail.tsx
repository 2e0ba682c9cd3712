import { useLocalSearchParams } from 'expo-router'
import { PlanDetailPage } from '../../planning/detail/PlanDetailPage'

export default function PlanDetailRoute() {
  const { id } = useLocalSearchParams<{ id?: string | string[] }>()
  return <PlanDetailPage id={[id].flat()[0]} />
}
