import { useLocalSearchParams } from 'expo-router'
import { LoginScreen } from '../signIn/LoginScreen'

export default function LoginRoute() {
  const { source, next } = useLocalSearchParams<{ source?: string | string[]; next?: string | string[] }>()
  return <LoginScreen source={[source].flat()[0]} next={[next].flat()[0]} />
}
