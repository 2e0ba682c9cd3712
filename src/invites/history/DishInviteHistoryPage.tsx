import { useIsFocused, useRouter } from 'expo-router'
import { DishInviteHistoryContent } from './DishInviteHistoryContent'

export function DishInviteHistoryPage() {
  const router = useRouter()
  return (
    <DishInviteHistoryContent
      isShown={useIsFocused()}
      onClose={() => (router.canGoBack() ? router.back() : router.replace('/(tabs)/plan'))}
      onOpenResults={inviteId =>
        router.navigate({ pathname: '/(modals)/DishInviteResults', params: { inviteId } })
      }
    />
  )
}
