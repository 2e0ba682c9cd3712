import { settings } from '../../backend/settings'
import { isRecord } from '../../domain/json'
import { clock } from '../../platform/clock'
import { isVersionNewer, parseNumericVersion } from './versions'

const PATIENCE_MS = 10_000

/** The app's page in the store, where the store itself names none. */
export const APP_STORE_PAGE_URL = settings.storePageUrl

export interface AppUpdateCheckResult {
  /** The store has a newer version than the running one. */
  updateAvailable: boolean
  latestVersion: string
  /** The app's page in the store. */
  storeUrl: string
}

/** Asks the app store for the newest published version. Fails when that can't be found out. */
export async function checkForAppUpdate(
  currentVersion: string,
  request: typeof fetch = fetch,
): Promise<AppUpdateCheckResult> {
  if (!parseNumericVersion(currentVersion)) throw new Error('Current app version is unavailable')
  const { storeUrl, storeAppId } = settings
  if (!storeUrl || !storeAppId) throw new Error('App Store address is unavailable')

  const lookup = new AbortController()
  const stopWaiting = clock.after(PATIENCE_MS, () => lookup.abort())
  try {
    const address = new URL(`/lookup?id=${encodeURIComponent(storeAppId)}&country=cn`, storeUrl)
    const response = await request(address.href, {
      headers: { Accept: 'application/json' },
      signal: lookup.signal,
    })
    if (!response.ok) throw new Error(`App Store lookup failed with status ${response.status}`)
    return readAnswer(await response.json(), currentVersion)
  } finally {
    stopWaiting()
  }
}

function readAnswer(answer: unknown, currentVersion: string): AppUpdateCheckResult {
  const results = isRecord(answer) && Array.isArray(answer.results) ? answer.results : []
  const { version, trackViewUrl } = isRecord(results[0]) ? results[0] : {}
  if (typeof version !== 'string' || !parseNumericVersion(version)) {
    throw new Error('App Store version is unavailable')
  }
  return {
    updateAvailable: isVersionNewer(version, currentVersion),
    latestVersion: version,
    storeUrl: typeof trackViewUrl === 'string' ? trackViewUrl : APP_STORE_PAGE_URL,
  }
}
