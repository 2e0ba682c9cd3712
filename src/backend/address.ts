import { getBackendBaseUrl } from '../platform/backEndAddress'
import { settings } from './settings'
import { getSupportIdentitySync } from './supportIdentity'

/** The header of a back end that asks its apps for a bearer value. */
export function getMobileBffAuthHeaders(): Record<string, string> {
  const bearer = settings.backendBearer.trim()
  return bearer ? { Authorization: `Bearer ${bearer}` } : {}
}

/**
 * The headers of every call but those of the account: what the call is for and which installation makes it.
 * A caller that needs the user id in any case passes the one from ensureSupportIdentity().
 */
export function getBackendRequestHeaders(
  options: { feature?: string; userId?: string } = {},
): Record<string, string> {
  const headers = getMobileBffAuthHeaders()
  const feature = (options.feature ?? '').trim().slice(0, 64)
  if (feature) headers['X-App-Feature'] = feature
  const userId = (options.userId?.trim() || getSupportIdentitySync() || '').trim().slice(0, 128)
  if (userId) headers['X-App-User-Id'] = userId
  return headers
}

/** The catalog of curated recipes that this release of the app is made with; pictures of its packs lie beside it. */
export const BUNDLED_BOOKLET_CATALOG_URL = `${getBackendBaseUrl()}/quorvelapp-landing/curated-recipes/releases/2.1.9/catalog.json`
export const CURATED_RECIPE_CATALOG_URL = settings.curatedCatalogUrl || BUNDLED_BOOKLET_CATALOG_URL
