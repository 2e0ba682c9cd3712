import { useLocalSearchParams } from 'expo-router'

/** The named parameters of the screen's address. Of one that stands there twice, the first counts. */
export function useRouteParameters<Name extends string>(...names: Name[]): Record<Name, string | undefined> {
  const given = useLocalSearchParams()
  const parameters = names.map(name => [name, [given[name]].flat()[0]])
  return Object.fromEntries(parameters)
}
