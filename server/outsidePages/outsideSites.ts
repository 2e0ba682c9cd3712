import * as hosts from '../../src/domain/platformHosts'
import { isHostOrSubdomain } from '../../src/domain/webAddresses'
import { ApiError } from '../http'

/** One request to a site; redirects are answers like any other. */
export type AskSite = (
  address: URL,
  request: { headers: Record<string, string>; signal?: AbortSignal },
) => Promise<Pick<Response, 'status' | 'headers' | 'body'>>

/** What a site answered in the end, and from where. */
type SiteAnswer = Pick<Response, 'status' | 'headers' | 'url' | 'body'>

export type FetchOutside = (
  url: string,
  request: {
    headers?: Record<string, string>
    signal?: AbortSignal
    /** Not only the sites that recipes are imported from: for answers that never reach whoever named the address. */
    anySite?: boolean
  },
) => Promise<SiteAnswer>

const MOST_REDIRECTS = 10
const REDIRECTS = [301, 302, 303, 307, 308]

/** The sites that recipes are imported from, with the hosts of their pictures and subtitles. */
const PLATFORM_DOMAINS = [
  hosts.XIAOHONGSHU_SITE_DOMAIN,
  ...hosts.XIAOHONGSHU_SHORT_LINK_DOMAINS,
  hosts.XIAOHONGSHU_IMAGE_DOMAIN,
  ...hosts.DOUYIN_DOMAINS,
  ...hosts.DOUYIN_IMAGE_MEDIA_DOMAINS,
  hosts.BILIBILI_SITE_DOMAIN,
  hosts.BILIBILI_SHORT_LINK_DOMAIN,
  hosts.BILIBILI_IMAGE_DOMAIN,
  ...hosts.YOUTUBE_DOMAINS,
  hosts.XIACHUFANG_SITE_DOMAIN,
  hosts.XIACHUFANG_IMAGE_DOMAIN,
]

/** Asks the platforms' sites, and those of `moreDomains`, for what a browser may not ask them. */
export function createOutsideSites(ask: AskSite, moreDomains: string[] = []): FetchOutside {
  const domains = [...PLATFORM_DOMAINS, ...moreDomains]

  /** Checked anew for each redirect: a site must not lead to where the caller itself couldn't go. */
  function readAddress(text: string, anySite: boolean, base?: URL): URL {
    const address = URL.canParse(text, base) ? new URL(text, base) : null
    if (!address) throw new ApiError(400, '链接格式不正确')
    const { protocol, hostname, port, username, password } = address
    const isPlain = protocol === 'https:' && !port && !username && !password
    if (isPlain && (anySite || isHostOrSubdomain(hostname, domains))) return address
    throw new ApiError(403, '这里只能读取已设置的网站，请复制网页上的文字来导入')
  }

  return async (url, { headers = {}, signal, anySite = false }) => {
    let address = readAddress(url.trim().replace(/^http:/i, 'https:'), anySite)
    for (let redirects = 0; redirects <= MOST_REDIRECTS; redirects += 1) {
      const { status, headers: answered, body } = await ask(address, { headers, signal })
      const next = REDIRECTS.includes(status) && answered.get('Location')
      if (!next) return { status, headers: answered, url: address.href, body }
      await body?.cancel()
      address = readAddress(next, anySite, address)
    }
    throw new Error(`${url} redirects without end`)
  }
}

/** So many bytes of an answer from its beginning; the rest is never fetched. */
export async function readStart(body: SiteAnswer['body'], bytes: number): Promise<Buffer> {
  const pieces: Uint8Array[] = []
  let length = 0
  for await (const piece of body ?? []) {
    pieces.push(piece)
    length += piece.length
    // Leaving the loop ends the request.
    if (length >= bytes) break
  }
  return Buffer.concat(pieces).subarray(0, bytes)
}
