import { PantryPage } from '../../pantry/PantryPage'
import { useRouteParameters } from '../../shell/routeParameters'

export default function PantryRoute() {
  return <PantryPage {...useRouteParameters('openMatches')} />
}
