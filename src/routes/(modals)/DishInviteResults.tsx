import { DishInviteResultsPage } from '../../invites/results/DishInviteResultsPage'
import { useRouteParameters } from '../../shell/routeParameters'

export default function DishInviteResultsRoute() {
  const { inviteId = '', shareUrl = '' } = useRouteParameters('inviteId', 'shareUrl')
  return <DishInviteResultsPage key={inviteId} inviteId={inviteId} shareUrl={shareUrl} />
}
