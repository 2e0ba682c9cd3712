import { RecipeShareReceive } from '../../sharing/links/RecipeShareReceive'
import { useRouteParameters } from '../../shell/routeParameters'

/** Where a share link opens on a phone that has the app; in a browser the back end shows a page of its own there. */
export default function RecipeShareHttpsRoute() {
  const { token = '' } = useRouteParameters('token')
  return <RecipeShareReceive key={token} token={token} />
}
