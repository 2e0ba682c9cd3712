import { useLocalSearchParams } from 'expo-router'
import { LoginScreen } from '../signIn/LoginScreen'

export default function LoginRoute() {
  const { source } = useLocalSearchParams<{ source?: string | string[] }>()
  return <LoginScreen source={[source].flat()[0]} />
}
