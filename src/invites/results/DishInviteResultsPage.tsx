import { useIsFocused, useRouter } from 'expo-router'
import { useGoBack } from '../../frame/useGoBack'
import { DishInviteResultsContent } from './DishInviteResultsContent'

interface DishInviteResultsPageProps {
  inviteId: string
  /** Known when the invite has just been made. */
  shareUrl: string
}

export function DishInviteResultsPage({ inviteId, shareUrl }: DishInviteResultsPageProps) {
  const router = useRouter()
  return (
    <DishInviteResultsContent
      inviteId={inviteId}
      initialShareUrl={shareUrl}
      isShown={useIsFocused()}
      onClose={useGoBack('/(tabs)/plan')}
      // The week in which the menu can be seen.
      onViewPlan={date =>
        router.dismissTo({ pathname: '/(tabs)/plan', params: { date, open: String(Date.now()) } })
      }
    />
  )
}
