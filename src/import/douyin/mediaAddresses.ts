import {
  DOUYIN_API_DOMAIN,
  DOUYIN_DOMAINS,
  DOUYIN_IMAGE_MEDIA_DOMAINS,
  DOUYIN_MOBILE_HOST,
  DOUYIN_SITE_DOMAIN,
  DOUYIN_VIDEO_DOMAIN,
  DOUYIN_VIDEO_MEDIA_DOMAINS,
} from '../../domain/platformHosts'
import { isHostOrSubdomain } from '../../domain/webAddresses'
import { clock } from '../../platform/clock'

/** An address that a page of Douyin has given away. */
export interface CaptureCandidate {
  url: string
  /** Where it was found: "json.video.play_addr.url_list[0]". */
  hint?: string
  mimeType?: string
}

// The script in the page sorts out by the same marks what isn't worth a message.
export const PICTURE_OR_SOUND = /\.(?:jpe?g|png|webp|gif|avif|mp3|aac|m4a|wav)(?:\?|$)/i
export const VIDEO_OR_SOUND = /\.(?:mp4|webm|mov|m4v|mp3|aac|m4a|wav)(?:\?|$)/i
export const VIDEO_FILE = /\.mp4(?:\?|$)/i
export const VIDEO_PATH = /\/video\/tos\/|video_id=|mime_type=video|\/play\/|\/playwm\//i
export const NOT_THE_VIDEO = /audio|music|avatar|cover|poster/i
export const NOT_THE_COVER = /avatar|author|music|user|icon|logo|emoji/i
export const COVER = /(?:^|[._])cover(?:_url)?(?:$|[._])/i

const PLAY_PATH = /^\/aweme\/v1\/play(?:wm)?\/?$/i
/** Some videos come in two halves, and this one has no pictures. */
const SOUND_TRACK = /\/media-audio-[^/?]+\//
const EXPIRY_GRACE_S = 300
const SHARE_GRACE_S = 86_400

/** Where a link's video can be watched: Douyin's page for phones says more than the one for desktops. */
export function buildAndroidDouyinResolverUrl(url: string): string {
  const address = parseUrl(url.trim())
  if (address?.protocol !== 'https:' || !isHostOrSubdomain(address.hostname, DOUYIN_DOMAINS)) return url
  const [, id] = /\/video\/(\d{15,})/i.exec(address.pathname) ?? []
  return id ? `https://${DOUYIN_MOBILE_HOST}/share/video/${id}/` : url
}

export const selectBestDouyinVideoCandidate = (candidates: CaptureCandidate[]): string | null =>
  selectBest(candidates, normalizeCapturedDouyinVideoUrl, scoreDouyinVideoCandidate)

export const selectBestDouyinCoverCandidate = (candidates: CaptureCandidate[]): string | null =>
  selectBest(candidates, normalizeCapturedDouyinCoverUrl, scoreDouyinCoverCandidate)

/** Of equals the first: a page names its own video before those that it recommends. */
function selectBest(
  candidates: CaptureCandidate[],
  normalize: (url: string) => string | null,
  score: (candidate: CaptureCandidate) => number,
): string | null {
  let best: string | null = null
  let bestScore = Number.NEGATIVE_INFINITY
  for (const candidate of candidates) {
    const candidateScore = score(candidate)
    if (candidateScore <= bestScore) continue
    best = normalize(candidate.url)
    bestScore = candidateScore
  }
  return best
}

/** Minus infinity for what is no video. */
export function scoreDouyinVideoCandidate({ url, hint = '', mimeType = '' }: CaptureCandidate): number {
  const address = parseUrl(normalizeCapturedDouyinVideoUrl(url))
  if (!address || NOT_THE_VIDEO.test(hint) || /^audio\//i.test(mimeType)) return Number.NEGATIVE_INFINITY
  const path = pathAndQuery(address)
  if (SOUND_TRACK.test(path)) return Number.NEGATIVE_INFINITY
  return sumOf([
    [75, isOfficialDouyinPlayUrl(address)],
    [60, address.hostname.endsWith(DOUYIN_VIDEO_DOMAIN)],
    [55, /play_addr|download_addr|bit_rate|video_url/i.test(hint)],
    [45, /^video\//i.test(mimeType)],
    [35, VIDEO_FILE.test(path)],
    [25, VIDEO_PATH.test(path)],
    [10, /\/media-video-[^/?]+\//.test(path)],
    [-5, /watermark|playwm/.test(address.href.toLowerCase())],
  ])
}

/** Minus infinity for what is no cover. */
export function scoreDouyinCoverCandidate({ url, hint = '', mimeType = '' }: CaptureCandidate): number {
  const address = parseUrl(normalizeCapturedDouyinCoverUrl(url))
  if (!address || NOT_THE_COVER.test(hint) || /^(?:video|audio)\//i.test(mimeType)) {
    return Number.NEGATIVE_INFINITY
  }
  return sumOf([
    [120, /video_poster/i.test(hint)],
    [105, /og:image/i.test(hint)],
    [95, /origin_?cover/i.test(hint)],
    [80, COVER.test(hint)],
    [55, /dynamic_?cover/i.test(hint)],
    [25, /\.(?:jpe?g|png|webp|avif)(?:\?|$)/.test(pathAndQuery(address))],
    [20, /^image\//i.test(mimeType)],
  ])
}

const sumOf = (parts: [points: number, counts: boolean][]): number =>
  parts.reduce((sum, [points, counts]) => sum + (counts ? points : 0), 0)

export function normalizeCapturedDouyinVideoUrl(text: string): string | null {
  const address = parseUrl(decodeCapturedUrl(text))
  if (address?.protocol !== 'https:') return null
  if (!isOfficialDouyinPlayUrl(address)) {
    if (!isHostOrSubdomain(address.hostname, DOUYIN_VIDEO_MEDIA_DOMAINS)) return null
    if (isClearlyExpiredSignedCdnUrl(address)) return null
  }
  const path = pathAndQuery(address)
  return PICTURE_OR_SOUND.test(path) || declares('audio', path) ? null : address.href
}

export function normalizeCapturedDouyinCoverUrl(text: string): string | null {
  const address = parseUrl(decodeCapturedUrl(text))
  if (address?.protocol !== 'https:') return null
  if (!isHostOrSubdomain(address.hostname, DOUYIN_IMAGE_MEDIA_DOMAINS)) return null
  const path = pathAndQuery(address)
  return VIDEO_OR_SOUND.test(path) || declares('video|audio', path) ? null : address.href
}

/** Signed addresses stop working at a time that they name, in seconds. The phone's clock may be a little wrong. */
export function isClearlyExpiredSignedCdnUrl({ searchParams }: URL): boolean {
  const now = Math.floor(clock.now() / 1000)
  const isBefore = (limit: number) => (name: string) => {
    const value = searchParams.get(name) ?? ''
    return /^\d{10}$/.test(value) && Number(value) < limit
  }
  return (
    ['x-expires', 'expires', 'expire'].some(isBefore(now - EXPIRY_GRACE_S)) ||
    isBefore(now - SHARE_GRACE_S)('dy_q')
  )
}

/** Leads to a video for good, whatever else it says. */
const isOfficialDouyinPlayUrl = ({ hostname, pathname }: URL): boolean =>
  isHostOrSubdomain(hostname, [DOUYIN_SITE_DOMAIN, DOUYIN_API_DOMAIN]) && PLAY_PATH.test(pathname)

const declares = (kinds: string, path: string): boolean =>
  new RegExp(`[?&]mime_type=(?:${kinds})(?:_|%2f|/)`).test(path)

const pathAndQuery = ({ pathname, search }: URL): string => (pathname + search).toLowerCase()

/** Pages keep addresses in scripts and markup, each with its own escapes. */
function decodeCapturedUrl(text: string): string {
  const address = text
    .trim()
    .replace(/\\u(002f|003a|0026|003d)/gi, (_, digits) => String.fromCharCode(Number.parseInt(digits, 16)))
    .replaceAll('\\/', '/')
    .replaceAll('&amp;', '&')
  let end = address.length
  while (address[end - 1] === '\\') end -= 1
  return address.slice(0, end)
}

const parseUrl = (text: string | null): URL | null => (text && URL.canParse(text) ? new URL(text) : null)
