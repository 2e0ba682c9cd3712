/*
 * Turns a recipe link into a short list of addresses on the site's hosts and fetches them one
 * after another until a page proves to hold a recipe. The same verdict, isUsefulXiachufangPage,
 * decides both whether a fetched page may be kept and whether the search ends. When no address
 * serves, the error tells a refusing site apart from one that could not be reached.
 */
import { Failure } from '../../domain/failure'
import {
  XIACHUFANG_ALTERNATE_HOST,
  XIACHUFANG_DESKTOP_HOST,
  XIACHUFANG_MOBILE_HOST,
  XIACHUFANG_SITE_DOMAIN,
} from '../../domain/platformHosts'
import { parseWebAddress } from '../../domain/webAddresses'
import { clock } from '../../platform/clock'
import { type FetchedPage, type FetchRawHtmlOptions, fetchRawHtml } from '../pages/pageFetching'
import { extractPageText } from '../pages/pageText'
import { isRefusalPage } from '../pages/refusalPages'
import { extractXiachufangStepsFromHtml } from './xiachufangPage'

export interface FetchCandidate {
  url: string
  useDesktopUA: boolean
  /** Has the time in its address, so that no copy on the way answers. Neither may a kept one. */
  isAlwaysNew?: boolean
}

const DAY_MS = 86_400_000

/** Reads a recipe's page from the first of the site's hosts that shows it. */
export async function fetchXiachufangPage(
  url: string,
  limits: Pick<FetchRawHtmlOptions, 'requestRateLimitPerMinute' | 'requestRateLimitPerHour'> = {},
): Promise<FetchedPage> {
  // Both outlive the loop, because a bad answer from one host must not stop the next from being
  // tried. Later failures overwrite earlier ones.
  let isRefused = false
  let failure: unknown
  for (const { url: address, useDesktopUA, isAlwaysNew } of buildXiachufangFetchCandidates(url)) {
    try {
      const cacheTtlMs = isAlwaysNew ? 0 : DAY_MS
      const page = await fetchRawHtml(address, {
        ...limits,
        useDesktopUA,
        cacheTtlMs,
        isWorthKeeping: isUsefulXiachufangPage,
      })
      // A page that arrives without a recipe is no exception, so it is noted as a refusal and the
      // loop goes on.
      if (isUsefulXiachufangPage(page.html)) return page
      isRefused = true
    } catch (error) {
      failure = error
    }
  }
  // A refusal is reported ahead of any network failure, whichever came first: some host did
  // answer, so a message about the connection would mislead.
  if (isRefused) throw new Failure('importFailures.siteRefuses', '下厨房页面暂时触发访问验证，请稍后重试')
  throw failure instanceof Error
    ? failure
    : new Failure('backEnd.siteNotReached', '暂时无法获取下厨房页面，请稍后重试')
}

/** Where a recipe may be read, in the order of trying. */
export function buildXiachufangFetchCandidates(url: string): FetchCandidate[] {
  // An address that can't be parsed gets an empty hostname and so takes the next line's way out:
  // one attempt, with the link untouched.
  const { hostname = '', pathname = '' } = parseWebAddress(url) ?? {}
  if (!hostname.includes(XIACHUFANG_SITE_DOMAIN)) return [{ url, useDesktopUA: false }]
  // Only this part of the path is kept, so that queries and tails fall away: /recipe/12/?from=app
  // becomes /recipe/12 on each host.
  const [path] = /\/recipe\/\d+/.exec(pathname) ?? []
  if (!path) return [false, true].map(useDesktopUA => ({ url, useDesktopUA }))
  return [
    { url: `https://${XIACHUFANG_MOBILE_HOST}${path}/`, useDesktopUA: false },
    {
      url: `https://${XIACHUFANG_ALTERNATE_HOST}${path}/?app_retry=${clock.now()}`,
      useDesktopUA: false,
      isAlwaysNew: true,
    },
    { url: `https://${XIACHUFANG_DESKTOP_HOST}${path}/`, useDesktopUA: true },
  ]
}

export function isUsefulXiachufangPage(html: string): boolean {
  // Must stay first, since a verification page may contain the very class names that are looked
  // for below.
  if (isRefusalPage(html)) return false
  if (extractXiachufangStepsFromHtml(html).length) return true
  if (/recipe-name|recipe-ingredients|recipe-steps|ings-list|ingredient/i.test(html)) return true
  // The last resort, for pages without known markup. Both a word for ingredients and one for steps
  // are needed, as either may stand on an ordinary page.
  const text = extractPageText(html)
  return /用料|食材|配料/.test(text) && /做法|步骤/.test(text)
}
