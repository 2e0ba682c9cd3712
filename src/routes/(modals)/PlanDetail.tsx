import { PlanDetailPage } from '../../planning/detail/PlanDetailPage'
import { useRouteParameters } from '../../shell/routeParameters'

export default function PlanDetailRoute() {
  return <PlanDetailPage {...useRouteParameters('id')} />
}
