import { useLocalSearchParams } from 'expo-router'
import { PlanPage } from '../../planning/PlanPage'

export default function PlanRoute() {
  const { date, open } = useLocalSearchParams<{ date?: string | string[]; open?: string | string[] }>()
  return <PlanPage date={[date].flat()[0]} open={[open].flat()[0]} />
}
