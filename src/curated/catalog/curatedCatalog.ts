import { CURATED_RECIPE_CATALOG_URL } from '../../backend/address'
import { textToken } from '../../domain/textToken'
import { shareLoads } from '../../platform/shareLoads'
import { isBundledPack, withBundledPacks } from '../packs/bundledPacks'
import { normalizeCatalog } from './normalizeCatalog'
import type { CuratedRecipeCatalog } from './records'
import { fetchJson, forgetJson, readCachedJson, writeCachedJson } from './storedJson'

const KEY = `curated_recipe_v5:catalog:${textToken(CURATED_RECIPE_CATALOG_URL)}`
/** The packs on the phone wait for it. */
const ANSWERED_WITHIN_MS = 8_000

const shared = shareLoads<CuratedRecipeCatalog>()

/** The catalog that was loaded before, with the app's own packs; nothing before the first time. */
export async function getCachedCuratedRecipeCatalog(): Promise<CuratedRecipeCatalog | undefined> {
  const stored = await readCachedJson(KEY)
  if (stored === undefined) return undefined
  try {
    return withBundledPacks(normalizeCatalog(stored))
  } catch {
    forgetJson(KEY)
    return undefined
  }
}

/** Never fails: without a catalog there are still the app's own packs. */
export async function fetchCuratedRecipeCatalog(): Promise<CuratedRecipeCatalog> {
  return (await getCachedCuratedRecipeCatalog()) ?? shared(KEY, loadCatalog)
}

async function loadCatalog(): Promise<CuratedRecipeCatalog> {
  try {
    const document = await fetchJson(CURATED_RECIPE_CATALOG_URL, ANSWERED_WITHIN_MS)
    const catalog = withBundledPacks(normalizeCatalog(document))
    await writeCachedJson(KEY, catalog)
    return catalog
  } catch {
    // Not stored, so that the next one who asks may get the others too.
    return (await getCachedCuratedRecipeCatalog()) ?? getBundledCatalog()
  }
}

/** What there is without a server. */
export const getBundledCatalog = (): CuratedRecipeCatalog =>
  withBundledPacks({ version: 1, pageSize: 10, packs: [] })

/** Whether the server's booklets are missing. */
export const isBundledCatalog = ({ packs }: CuratedRecipeCatalog): boolean => packs.every(isBundledPack)
