import { useLocalSearchParams } from 'expo-router'
import { LoginScreen } from '../backend/signIn/LoginScreen'

export default function LoginRoute() {
  const { source } = useLocalSearchParams<{ source?: string | string[] }>()
  return <LoginScreen source={[source].flat()[0]} />
}
