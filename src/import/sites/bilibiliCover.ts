/*
 * Finds a video's cover in two ways: from the text of a page already at hand, or by asking the API
 * with the BV id. For a page address, a short link is followed first and the id is read from where
 * it leads. A cover is an extra, so requests that fail, time out or are cancelled give null
 * instead of an error. Addresses from both ways pass through the same normalizing.
 */
import { isRecord } from '../../domain/json'
import {
  BILIBILI_API_BASE,
  BILIBILI_IMAGE_DOMAIN,
  BILIBILI_REFERER,
  BILIBILI_SHORT_LINK_DOMAIN,
} from '../../domain/platformHosts'
import { parseWebAddress } from '../../domain/webAddresses'
import { askOutside, followLink } from '../../platform/outsidePages'
import { FETCH_HEADERS_DESKTOP } from '../pages/browserIdentity'
import { decodeAddress } from '../pages/pageData'
import { withinTime } from '../pages/timeLimit'

/**
 * The two limits are counted one after the other, so a short link may take up to 35 seconds in
 * all.
 */
const ANSWERED_WITHIN_MS = 15_000
const LINK_FOLLOWED_WITHIN_MS = 20_000
const IMAGE_FOLDER = `${BILIBILI_IMAGE_DOMAIN}/bfs/`

/** Where a page names its video's cover, and what such an address holds. */
const COVER_PLACES: [place: RegExp, part: string][] = [
  [/thumbnailUrl&quot;:\s*\[&quot;(https?:[^\s"]+)/i, IMAGE_FOLDER],
  [/"thumbnailUrl"\s*:\s*\[\s*"(https?:[^"]+)/i, IMAGE_FOLDER],
  [/"pic"\s*:\s*"(https?:[^"]+)/i, BILIBILI_IMAGE_DOMAIN],
]

/**
 * The places are tried in order, with one match each. An address that lacks the expected part
 * doesn't end the search but leads to the next place.
 */
export function extractBilibiliCoverFromHtml(html: string): string | null {
  for (const [place, part] of COVER_PLACES) {
    // The first pattern runs on to a blank or a real quote, so an encoded quote and what follows
    // it are cut off here. Without a match this is '', which contains no part.
    const [written = ''] = place.exec(html)?.[1]?.split('&quot;') ?? []
    const address = decodeAddress(written)
    if (address.includes(part)) return normalizeBilibiliImageUrl(address)
  }
  return null
}

/**
 * Only hosts below the image domain are raised to https; other addresses are merely trimmed.
 */
const normalizeBilibiliImageUrl = (address: string): string =>
  address.includes(`.${BILIBILI_IMAGE_DOMAIN}`)
    ? address.trim().replace(/^http:\/\//, 'https://')
    : address.trim()

/** The id of the first video that an address or a page names. */
export function extractBilibiliBvidFromUrl(text: string): string | null {
  // The id may stand anywhere in the text and its length isn't checked; "bv1xx?p=1" gives "BV1xx".
  const [, id] = /bv([a-z\d]+)/i.exec(text) ?? []
  return id ? `BV${id}` : null
}

/** The cover of a video; null when it can't be had. */
export async function fetchBilibiliCoverByBvid(bvid: string, signal?: AbortSignal): Promise<string | null> {
  try {
    const address = `${BILIBILI_API_BASE}/x/web-interface/view?bvid=${encodeURIComponent(bvid)}`
    const headers = { ...FETCH_HEADERS_DESKTOP, Referer: BILIBILI_REFERER }
    const answer = await askOutside(address, { headers, signal: withinTime(ANSWERED_WITHIN_MS, signal) })
    // A refusal and an answer of another shape both end as an empty record, and so as null.
    const video = answer.ok ? answer.json() : null
    const data = isRecord(video) && isRecord(video.data) ? video.data : {}
    const isAddress = typeof data.pic === 'string' && data.pic.startsWith('http')
    return isAddress ? normalizeBilibiliImageUrl(String(data.pic)) : null
  } catch {
    return null
  }
}

/** The same for a video's page, which a short link may lead to. */
export async function fetchBilibiliCoverForPageUrl(
  pageUrl: string,
  signal?: AbortSignal,
): Promise<string | null> {
  const bvid = extractBilibiliBvidFromUrl(await followShortLink(pageUrl, signal))
  // Without an id the null is returned as it is, and nothing is asked.
  return bvid && fetchBilibiliCoverByBvid(bvid, signal)
}

/**
 * Gives the address to read the id from. Other hosts are returned without a request, while an
 * unreadable address or a failed link gives '', in which no id is found.
 */
async function followShortLink(pageUrl: string, signal?: AbortSignal): Promise<string> {
  const host = parseWebAddress(pageUrl.trim())?.hostname
  if (!host) return ''
  if (host.replace(/^www\./, '') !== BILIBILI_SHORT_LINK_DOMAIN) return pageUrl
  const request = { headers: FETCH_HEADERS_DESKTOP, signal: withinTime(LINK_FOLLOWED_WITHIN_MS, signal) }
  return followLink(pageUrl, request).catch(() => '')
}
