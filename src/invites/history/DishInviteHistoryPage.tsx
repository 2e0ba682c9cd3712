/*
 * Wires the invite history to the router as a screen of its own: focus counts as being shown, and
 * a chosen invite opens its results modal by id.
 */
import { useIsFocused, useRouter } from 'expo-router'
import { useGoBack } from '../../frame/useGoBack'
import { DishInviteHistoryContent } from './DishInviteHistoryContent'

export function DishInviteHistoryPage() {
  const router = useRouter()
  return (
    <DishInviteHistoryContent
      isShown={useIsFocused()}
      onClose={useGoBack('/(tabs)/plan')}
      onOpenResults={inviteId =>
        router.navigate({ pathname: '/(modals)/DishInviteResults', params: { inviteId } })
      }
    />
  )
}
