/*
 * Keeps fetched pages in storage as JSON, under keys that share a prefix, and holds them to the
 * newest twenty. Reading gives null for what is missing, unreadable or of another shape, and
 * leaves it to the caller to judge a page's age by fetchedAt. Writing stores the page first and
 * prunes afterwards.
 */
import { isRecord, parseJson } from '../../domain/json'
import { textToken } from '../../domain/textToken'
import { storage } from '../../platform/storage'

export interface CachedPage {
  html: string
  finalUrl: string
  fetchedAt: number
}

const PREFIX = '@recipe_page_cache_v1:'
const MOST_PAGES = 20

export const pageCacheKey = (page: string): string => PREFIX + textToken(page)

export async function readCachedPage(key: string): Promise<CachedPage | null> {
  const stored = parseJson(await storage.getItem(key).catch(() => null), null)
  const { html, finalUrl, fetchedAt } = isRecord(stored) ? stored : {}
  const isPage = typeof html === 'string' && typeof finalUrl === 'string' && typeof fetchedAt === 'number'
  return isPage ? { html, finalUrl, fetchedAt } : null
}

/** Keeps a page as one of the newest. Without room for it the next import asks the site again. */
export async function writeCachedPage(key: string, page: CachedPage): Promise<void> {
  try {
    await storage.setItem(key, JSON.stringify(page))
    await dropOldPages()
  } catch (error) {
    console.warn('[recipeImport] A page could not be kept:', error)
  }
}

async function dropOldPages(): Promise<void> {
  const keys = (await storage.getAllKeys()).filter(key => key.startsWith(PREFIX))
  if (keys.length <= MOST_PAGES) return
  // Ages are only in the pages themselves, so all are read. One that can't be read counts as
  // fetched at 0, sorts last and is dropped first.
  const pages = await Promise.all(
    keys.map(async key => ({ key, fetchedAt: (await readCachedPage(key))?.fetchedAt ?? 0 })),
  )
  const old = pages.sort((a, b) => b.fetchedAt - a.fetchedAt).slice(MOST_PAGES)
  await storage.removeItems(old.map(({ key }) => key))
}
