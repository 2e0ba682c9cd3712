import { useLocalSearchParams } from 'expo-router'
import { RecordPage } from '../../records/RecordPage'

export default function RecordRoute() {
  const { date, open } = useLocalSearchParams<{ date?: string | string[]; open?: string | string[] }>()
  return <RecordPage date={[date].flat()[0]} open={[open].flat()[0]} />
}
