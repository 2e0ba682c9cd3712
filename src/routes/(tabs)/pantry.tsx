import { useLocalSearchParams } from 'expo-router'
import { PantryPage } from '../../pantry/PantryPage'

export default function PantryRoute() {
  const { openMatches } = useLocalSearchParams<{ openMatches?: string | string[] }>()
  return <PantryPage openMatches={[openMatches].flat()[0]} />
}
