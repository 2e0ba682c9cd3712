/*
 * Turns a Bilibili page address and its HTML into what a recipe can be read from. The address
 * gives the BV id, the id gives the CID, and both together are needed to ask for subtitles and
 * then, only if these hold no text, for the video address. One time limit spans all requests.
 * Title, description and cover come from the HTML alone and are added to either result. What can't
 * be used is thrown as a Failure, while missing optional fields become empty strings on the way.
 */
import { Failure } from '../../domain/failure'
import { isRecord, parseJson } from '../../domain/json'
import {
  BILIBILI_API_BASE,
  BILIBILI_IMAGE_DOMAIN,
  BILIBILI_REFERER,
  BILIBILI_SHORT_LINK_DOMAIN,
  BILIBILI_SITE_DOMAIN,
  BILIBILI_VIDEO_DOMAINS,
} from '../../domain/platformHosts'
import { isHostOrSubdomain } from '../../domain/webAddresses'
import { askOutside } from '../../platform/outsidePages'
import { FETCH_HEADERS_DESKTOP } from '../pages/browserIdentity'
import { walkJson } from '../pages/pageData'
import {
  attributeOf,
  decodeCharacterReferences,
  readElements,
  readMetaTags,
  type Tag,
} from '../pages/pageTags'
import { withinTime } from '../pages/timeLimit'

export interface BilibiliPageMetadata {
  descriptionText?: string
  coverUrl?: string
}

/** What a video's recipe is made of: its official subtitles, or else the address of the video itself. */
export interface BilibiliArtifact extends BilibiliPageMetadata {
  subtitleText?: string
  videoUrl?: string
}

/**
 * A short link passes the domain check, but it still needs /video/BV... in its own path: links
 * aren't followed here.
 */
const PAGE_DOMAINS = [BILIBILI_SITE_DOMAIN, BILIBILI_SHORT_LINK_DOMAIN]
const RESOLVED_WITHIN_MS = 15_000
const BILIBILI_API_HEADERS = {
  Accept: 'application/json,text/plain,*/*',
  Referer: BILIBILI_REFERER,
  'User-Agent': FETCH_HEADERS_DESKTOP['User-Agent'],
}

const unreadable = (message: string) => new Failure('backEnd.videoWithoutText', message)

/** Asks Bilibili's own player for a video's material. Fails with a text for people. */
export async function resolveBilibiliArtifact(
  pageUrl: string,
  html: string,
  { signal }: { signal?: AbortSignal } = {},
): Promise<BilibiliArtifact> {
  const bvid = encodeURIComponent(extractBvid(pageUrl))
  // Read before the first request, so a cover address that is refused ends the call without asking
  // the player.
  const metadata = extractBilibiliPageMetadata(html)
  // Made once and shared: 15 seconds are for the parts, the player, the subtitles and the stream
  // together, not for each.
  const limit = withinTime(RESOLVED_WITHIN_MS, signal)

  const parts = await fetchApi(`/x/player/pagelist?bvid=${bvid}`, limit, '分P信息')
  // The CID is that of the first part, also when the page address asks for another, such as
  // "?p=2".
  const cid = isRecord(parts[0]) ? parts[0].cid : null
  // It goes into the next addresses as it is, so only a positive whole number may pass; the string
  // "7" is refused.
  if (!Number.isSafeInteger(cid) || Number(cid) <= 0) throw unreadable('Bilibili API 未返回有效 CID')
  const video = `bvid=${bvid}&cid=${cid}`

  const player = await fetchApi(`/x/player/v2?${video}`, limit, '字幕信息')
  const subtitleText = await resolveSubtitleText(player, limit)
  if (subtitleText) return { subtitleText, ...metadata }

  const stream = await fetchApi(`/x/player/playurl?${video}&qn=64&fnval=1&fnver=0&fourk=0`, limit, '播放地址')
  const videoUrl = progressiveVideoUrl(stream)
  if (videoUrl) return { videoUrl, ...metadata }
  throw unreadable('Bilibili 未获取到官方字幕或 progressive 视频地址')
}

/**
 * The page's port isn't looked at, as nothing but the id is taken from this address.
 */
function extractBvid(pageUrl: string): string {
  if (!URL.canParse(pageUrl)) throw unreadable('Bilibili 页面地址格式不正确')
  const page = new URL(pageUrl)
  if (!isTrusted(page, PAGE_DOMAINS)) throw unreadable('Bilibili 页面地址不是受信任的 HTTPS 地址')
  // Ten letters or digits must fill the path segment up to a slash or the end, so a longer id is
  // refused instead of cut.
  const [, id] = /(?:^|\/)video\/bv([a-z\d]{10})(?:\/|$)/i.exec(page.pathname) ?? []
  if (!id) throw unreadable('无法从 Bilibili 页面地址提取有效 BV 号')
  return `BV${id}`
}

/**
 * Each field prefers the meta tag and falls back to the JSON-LD when the tag is missing or empty.
 * A field that isn't found is left out of the result, not set to undefined.
 */
export function extractBilibiliPageMetadata(html: string): BilibiliPageMetadata {
  const video = firstVideoJsonLd(html)
  const title = metaContent(html, 'og:title') || stringField(video.name)
  const description = metaContent(html, 'og:description') || stringField(video.description)
  const cover = metaContent(html, 'og:image') || coverCandidate(video.thumbnailUrl)
  // A title "汤" and a description "煮" give "标题：汤\n煮"; with one of them missing there is no stray
  // line break.
  const lines = [title && `标题：${title}`, description].filter(Boolean)
  return {
    ...(lines.length > 0 && { descriptionText: lines.join('\n') }),
    ...(cover && {
      coverUrl: trustedHttpsUrl(
        cover.replace(/^http:\/\//, 'https://'),
        [BILIBILI_IMAGE_DOMAIN],
        '封面地址',
        true,
      ),
    }),
  }
}

const coverCandidate = (value: unknown): string => stringField(Array.isArray(value) ? value[0] : value)

/**
 * The name must be given in lower case, since the page's own spelling is lowered before comparing.
 * The first tag of that name decides, even if its content is empty.
 */
function metaContent(html: string, name: string): string {
  for (const { attributes } of readMetaTags(html)) {
    const values = Object.fromEntries(attributes.map(([key, value]) => [key, stringField(value)]))
    if ((values.property || values.name)?.toLowerCase() === name) return values.content ?? ''
  }
  return ''
}

/** What a page tells search engines of its video. */
function firstVideoJsonLd(html: string): Record<string, unknown> {
  const isForSearch = (tag: Tag) => attributeOf(tag, 'type').toLowerCase() === 'application/ld+json'
  for (const { content } of readElements(html, 'script', isForSearch)) {
    // The script's text may hold its quotes as &quot;, which must be undone before it can be read
    // as JSON.
    const data = parseJson(decodeHtml(content).trim(), null)
    for (const item of walkJson(data, holder =>
      Array.isArray(holder) ? holder : [Object(holder)['@graph']],
    )) {
      if (isRecord(item) && isVideoObject(item['@type'])) return item
    }
  }
  // An empty record, so that the caller can read its fields without a check.
  return {}
}

const isVideoObject = (types: unknown): boolean =>
  [types].flat().some(type => String(type).toLowerCase() === 'videoobject')

/**
 * Only a track without an address or without text gives way to the next one. A refused address or
 * a failed request throws out of the loop and ends the whole resolution.
 */
async function resolveSubtitleText(player: Record<string, unknown>, signal: AbortSignal): Promise<string> {
  // The list is a filtered copy, so sorting leaves the answer as it was. Tracks of equal score
  // keep the player's order.
  const tracks = subtitleItems(player).sort((a, b) => subtitleScore(b) - subtitleScore(a))
  for (const track of tracks) {
    const address = stringField(track.subtitle_url)
    if (!address) continue
    const url = trustedHttpsUrl(address, [BILIBILI_IMAGE_DOMAIN], '字幕地址', true)
    const { body } = await fetchJson(url, signal, '字幕')
    const lines = Array.isArray(body)
      ? body.map(line => (isRecord(line) ? stringField(line.content) : ''))
      : []
    const text = lines.filter(Boolean).join(' ')
    if (text) return text
  }
  return ''
}

function subtitleItems({ subtitle }: Record<string, unknown>): Record<string, unknown>[] {
  const tracks = isRecord(subtitle) ? subtitle.subtitles : []
  return Array.isArray(tracks) ? tracks.filter(isRecord) : []
}

/** Chinese ones first, then those that were made by a machine. */
function subtitleScore(track: Record<string, unknown>): number {
  // A machine-made Chinese track such as "ai-zh" matches both patterns and gets 100, because
  // Chinese is tested first.
  const language = `${stringField(track.lan)} ${stringField(track.lan_doc)}`.toLowerCase()
  if (/zh|中文|汉语/.test(language)) return 100
  return /ai|自动/.test(language) ? 80 : 0
}

/** The address of the video as one file. */
function progressiveVideoUrl({ durl }: Record<string, unknown>): string | null {
  // Only the first file is looked at. No address gives null and leads to the final failure of the
  // caller; an address outside the video domains throws here.
  const [file] = Array.isArray(durl) ? durl : []
  const address = isRecord(file) ? stringField(file.url) : ''
  return address ? trustedHttpsUrl(address, BILIBILI_VIDEO_DOMAINS, '视频地址') : null
}

/**
 * The HTTP status and the API's own code are checked apart: an answer with status 200 may still
 * carry a code other than 0, whose message is passed on.
 */
async function fetchApi(path: string, signal: AbortSignal, label: string): Promise<Record<string, unknown>> {
  const { code, message, data } = await fetchJson(BILIBILI_API_BASE + path, signal, label)
  if (code !== 0) {
    throw unreadable(`Bilibili API ${label}失败：${typeof message === 'string' ? message : '未知错误'}`)
  }
  // A list passes too, and must: pagelist answers with one, which the caller reads as parts[0].
  if (typeof data !== 'object' || data === null) throw unreadable(`Bilibili API ${label}未返回有效数据`)
  return data as Record<string, unknown>
}

async function fetchJson(url: string, signal: AbortSignal, label: string): Promise<Record<string, unknown>> {
  const answer = await askOutside(url, { headers: BILIBILI_API_HEADERS, signal })
  if (!answer.ok) throw unreadable(`Bilibili ${label}请求失败：HTTP ${answer.status}`)
  const content = answer.json()
  // Makes the callers' destructuring sound, which would throw a bare TypeError on null.
  if (typeof content !== 'object' || content === null) throw unreadable(`Bilibili ${label}返回格式不正确`)
  return content as Record<string, unknown>
}

/** Addresses that a page or an answer names are only asked, and only passed on, when they lead to Bilibili itself. */
function trustedHttpsUrl(address: string, domains: string[], label: string, mayLackScheme = false): string {
  const written = address.trim()
  const full = mayLackScheme && written.startsWith('//') ? `https:${written}` : written
  if (!URL.canParse(full)) throw unreadable(`Bilibili ${label}格式不正确`)
  const url = new URL(full)
  // url.port is empty for no port and for 443, so a remaining one is a different port.
  if (!isTrusted(url, domains) || url.port) throw unreadable(`Bilibili ${label}不是受信任的 HTTPS 地址`)
  return url.href
}

const isTrusted = ({ protocol, hostname, username, password }: URL, domains: string[]): boolean =>
  protocol === 'https:' && !username && !password && isHostOrSubdomain(hostname.replace(/\.$/, ''), domains)

/**
 * What isn't a string becomes '', so callers can chain sources with || and test for emptiness
 * alone.
 */
const stringField = (value: unknown): string => (typeof value === 'string' ? decodeHtml(value).trim() : '')

/**
 * &amp; is undone before &lt; and &gt;, so text escaped twice, such as "&amp;lt;", ends as "<".
 * Numeric references are left to decodeCharacterReferences.
 */
const decodeHtml = (text: string): string =>
  decodeCharacterReferences(
    text
      .replace(/&quot;/gi, '"')
      .replace(/&(?:#39|apos);/gi, "'")
      .replace(/&amp;/gi, '&')
      .replace(/&lt;/gi, '<')
      .replace(/&gt;/gi, '>'),
  )
