import {
  BILIBILI_SHORT_LINK_DOMAIN,
  BILIBILI_SITE_DOMAIN,
  DIRECT_VIDEO_CLOUD_DOMAINS,
  DOUYIN_DOMAINS,
  XIACHUFANG_IMAGE_DOMAIN,
  XIACHUFANG_SITE_DOMAIN,
  XIAOHONGSHU_SHORT_LINK_DOMAINS,
  XIAOHONGSHU_SITE_DOMAIN,
  YOUTUBE_DOMAINS,
} from '../../domain/platformHosts'
import { isHostOrSubdomain } from '../../domain/webAddresses'

/** Tells by a link's host alone whether it leads to one of these domains. */
const leadsTo = (domains: string[]) => (url: string) => {
  const host = parseUrl(url)?.hostname
  return !!host && isHostOrSubdomain(host, domains)
}

export const isXiaohongshuShortUrl = leadsTo(XIAOHONGSHU_SHORT_LINK_DOMAINS)
export const isXiaohongshuUrl = leadsTo([...XIAOHONGSHU_SHORT_LINK_DOMAINS, XIAOHONGSHU_SITE_DOMAIN])
export const isDouyinUrl = leadsTo(DOUYIN_DOMAINS)
export const isBilibiliUrl = leadsTo([BILIBILI_SITE_DOMAIN, BILIBILI_SHORT_LINK_DOMAIN])
export const isYoutubeUrl = leadsTo(YOUTUBE_DOMAINS)
export const isXiachufangUrl = leadsTo([XIACHUFANG_SITE_DOMAIN, XIACHUFANG_IMAGE_DOMAIN])

const PLATFORM_TESTS = [isXiaohongshuUrl, isDouyinUrl, isBilibiliUrl, isYoutubeUrl, isXiachufangUrl]

export const isSupportedPlatformUrl = (url: string): boolean => PLATFORM_TESTS.some(test => test(url))

/** The platforms all answer by https, and Android refuses to ask by anything else. */
export function normalizeSupportedPlatformUrl(url: string): string {
  const link = url.trim()
  const isPlain = parseUrl(link)?.protocol === 'http:' && isSupportedPlatformUrl(link)
  return isPlain ? link.replace(/^http:/i, 'https:') : link
}

const VIDEO_FILE = /\.(?:mp4|webm|mov|m4v|avi|mkv|flv)$/i

/** Whether a link leads straight to a video file. */
export function isDirectVideoUrl(url: string): boolean {
  const { pathname = '', hostname = '' } = parseUrl(url) ?? {}
  return VIDEO_FILE.test(pathname) || DIRECT_VIDEO_CLOUD_DOMAINS.some(domain => hostname.includes(domain))
}

function parseUrl(text: string): URL | null {
  const link = text.trim()
  return URL.canParse(link) ? new URL(link) : null
}
