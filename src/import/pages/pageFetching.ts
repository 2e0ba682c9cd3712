import { XIACHUFANG_SITE_DOMAIN } from '../../domain/platformHosts'
import { isHostOrSubdomain, parseWebAddress } from '../../domain/webAddresses'
import { clock } from '../../platform/clock'
import { askOutside } from '../../platform/outsidePages'
import { shareLoads } from '../../platform/shareLoads'
import { FETCH_HEADERS, FETCH_HEADERS_DESKTOP } from './browserIdentity'
import { pageCacheKey, readCachedPage, writeCachedPage } from './pageCache'
import { normalizeSupportedPlatformUrl } from './platformLinks'
import {
  consumeXiachufangRequestBudget,
  isRateLimit,
  PageFetchHttpError,
  retryAfterMs,
  returnXiachufangRequest,
} from './rateLimits'
import { withinTime } from './timeLimit'

export interface FetchedPage {
  html: string
  /** Where it came from after all redirects. */
  finalUrl: string
}

export interface FetchRawHtmlOptions {
  useDesktopUA?: boolean
  /** How long a kept page stands in for a new one. Without it pages are neither kept nor taken from those kept. */
  cacheTtlMs?: number
  /** Sites also answer with pages that nobody wants to see again. */
  isWorthKeeping?(html: string): boolean
  /** Whether an older kept page will do when the site is asked too often. */
  allowStaleOnRateLimit?: boolean
  requestRateLimitPerMinute?: number
  requestRateLimitPerHour?: number
}

const ANSWERED_WITHIN_MS = 20_000
const shared = shareLoads<FetchedPage>()

/** Reads a page as a browser gets it. Those who ask for the same one at the same time share the request. */
export async function fetchRawHtml(url: string, options: FetchRawHtmlOptions = {}): Promise<FetchedPage> {
  const address = normalizeSupportedPlatformUrl(url)
  const page = `${options.useDesktopUA ? 'desktop' : 'mobile'}:${address}`
  const { cacheTtlMs = 0, isWorthKeeping = () => true, allowStaleOnRateLimit = true } = options
  const kept = cacheTtlMs > 0 ? await readCachedPage(pageCacheKey(page)) : null
  if (kept && clock.now() - kept.fetchedAt <= cacheTtlMs) return kept

  async function fetchAnew(): Promise<FetchedPage> {
    try {
      const fetched = await requestPage(address, options)
      if (cacheTtlMs > 0 && isWorthKeeping(fetched.html)) {
        await writeCachedPage(pageCacheKey(page), { ...fetched, fetchedAt: clock.now() })
      }
      return fetched
    } catch (error) {
      if (kept && allowStaleOnRateLimit && isRateLimit(error)) return kept
      throw error
    }
  }
  return shared(page, fetchAnew)
}

async function requestPage(address: string, options: FetchRawHtmlOptions): Promise<FetchedPage> {
  const signal = withinTime(ANSWERED_WITHIN_MS)
  const isCounted = isHostOrSubdomain(parseWebAddress(address)?.hostname ?? '', XIACHUFANG_SITE_DOMAIN)
  if (isCounted) {
    const { requestRateLimitPerMinute = 3, requestRateLimitPerHour = 60 } = options
    await consumeXiachufangRequestBudget(
      Math.max(1, requestRateLimitPerMinute),
      Math.max(1, requestRateLimitPerHour),
    )
  }
  const headers = options.useDesktopUA ? FETCH_HEADERS_DESKTOP : FETCH_HEADERS
  const answer = await askOutside(address, { headers, signal }).catch(async error => {
    if (isCounted) await returnXiachufangRequest()
    throw error
  })
  if (!answer.ok) throw new PageFetchHttpError(answer.status, retryAfterMs(answer))
  return { html: answer.text(), finalUrl: answer.url || address }
}
