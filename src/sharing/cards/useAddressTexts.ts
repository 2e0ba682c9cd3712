import { useLocalSearchParams } from 'expo-router'

/** The parameters in the screen's address. One that stands there twice comes as a list and counts as left out. */
export function useAddressTexts(): Partial<Record<string, string>> {
  const texts = Object.entries(useLocalSearchParams()).filter(
    (param): param is [string, string] => typeof param[1] === 'string',
  )
  return Object.fromEntries(texts)
}
