import { getLocales } from 'expo-localization'

/** The device's preferred languages as tags ("zh-Hant-TW"), the most wanted first. */
export function preferredLocales(): string[] {
  return getLocales().map(locale => locale.languageTag)
}
