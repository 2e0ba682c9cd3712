import { useLocalSearchParams } from 'expo-router'
import { RecipeShareReceive } from '../../sharing/links/RecipeShareReceive'

/** Where a share link opens on a phone that has the app; in a browser the back end shows a page of its own there. */
export default function RecipeShareHttpsRoute() {
  const { token } = useLocalSearchParams<{ token?: string | string[] }>()
  return <RecipeShareReceive key={String(token)} token={typeof token === 'string' ? token : ''} />
}
