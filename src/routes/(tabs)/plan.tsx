import { PlanPage } from '../../planning/PlanPage'
import { useRouteParameters } from '../../shell/routeParameters'

export default function PlanRoute() {
  return <PlanPage {...useRouteParameters('date', 'open')} />
}
