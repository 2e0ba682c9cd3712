import { settings } from '../backend/settings'
import type { ResolvedLanguage } from '../frame/languageChoice'
import { getBackendBaseUrl } from '../platform/backEndAddress'

export type MakerPage = 'privacy-policy' | 'user-agreement' | 'contact'

/** The web address of a page by the app's maker, written in the reader's language. */
export function makerPageAddress(page: MakerPage, language: ResolvedLanguage): string {
  const host = settings.makerUrl.replace(/\/$/, '') || getBackendBaseUrl()
  return `${host}/quorvelapp-landing/${page}.html?lang=${language}`
}
