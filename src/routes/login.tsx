import { useRouteParameters } from '../shell/routeParameters'
import { LoginScreen } from '../signIn/LoginScreen'

export default function LoginRoute() {
  return <LoginScreen {...useRouteParameters('source', 'next')} />
}
