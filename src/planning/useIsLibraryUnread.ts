import { useDatabase } from '../data/DatabaseProvider'

/** Until the recipes have been read, nobody knows what planned dishes need. */
export function useIsLibraryUnread(): boolean {
  const { recipes, isLoading, failures } = useDatabase()
  return recipes.length === 0 && (isLoading || !!failures.recipes)
}
