import { useLocalSearchParams } from 'expo-router'
import { DishInviteResultsPage } from '../../invites/results/DishInviteResultsPage'

export default function DishInviteResultsRoute() {
  const { inviteId, shareUrl } = useLocalSearchParams<{
    inviteId?: string | string[]
    shareUrl?: string | string[]
  }>()
  const id = [inviteId].flat()[0] ?? ''
  return <DishInviteResultsPage key={id} inviteId={id} shareUrl={[shareUrl].flat()[0] ?? ''} />
}
