import { RecordPage } from '../../records/RecordPage'
import { useRouteParameters } from '../../shell/routeParameters'

export default function RecordRoute() {
  return <RecordPage {...useRouteParameters('date', 'open')} />
}
