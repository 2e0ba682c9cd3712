import {
  BILIBILI_SHORT_LINK_DOMAIN,
  BILIBILI_SITE_DOMAIN,
  XIAOHONGSHU_IMAGE_DOMAIN,
  YOUTUBE_DOMAINS,
} from '../../domain/platformHosts'
import { firstLabel } from '../../domain/webAddresses'
import { attributeOf, readMetaContents, readTags } from './pageTags'
import { isDouyinUrl, isXiaohongshuUrl } from './platformLinks'

const VIDEO_TYPE = /og:type["']?\s*content=["']?(?:video|music\.(?:video|other))/i
const VIDEO_SITES = [BILIBILI_SITE_DOMAIN, BILIBILI_SHORT_LINK_DOMAIN, ...YOUTUBE_DOMAINS]
const [YOUTUBE_SITE_DOMAIN = '', YOUTUBE_SHORT_LINK_DOMAIN = ''] = YOUTUBE_DOMAINS
const PLAYERS = [firstLabel(BILIBILI_SITE_DOMAIN), firstLabel(YOUTUBE_SITE_DOMAIN), YOUTUBE_SHORT_LINK_DOMAIN]
const XIAOHONGSHU_MEDIA = new RegExp(`${XIAOHONGSHU_IMAGE_DOMAIN}[^\\s"']*`, 'g')
/** Whole ones: among the letters of an embedded picture there is soon a "bv" with ten more behind it. */
const BILIBILI_ID = /(?:^|[^a-z\d]|\\u002f)bv[a-z\d]{10}(?![a-z\d])/i

/**
 * Whether a page is there for its video. Xiaohongshu and Douyin have players and videos around their pictures, too, so
 * there only what a page says of itself counts.
 */
export function detectIsVideoContent(html: string, pageUrl: string): boolean {
  if (VIDEO_TYPE.test(html)) return true
  const videos = readMetaContents(html, 'og:video')
  if (isXiaohongshuUrl(pageUrl) || isDouyinUrl(pageUrl)) {
    return (
      videos.some(({ content, isReversed }) =>
        isReversed ? content.includes('.mp4') : content.length >= 10,
      ) ||
      (isDouyinUrl(pageUrl) && /\/video\/\d/.test(pageUrl))
    )
  }
  return (
    videos.some(({ content, isReversed }) => !isReversed || content) ||
    VIDEO_SITES.some(site => pageUrl.includes(site)) ||
    holdsXiaohongshuVideo(html) ||
    namesBilibiliVideo(html) ||
    holdsPlayer(html)
  )
}

function holdsXiaohongshuVideo(html: string): boolean {
  if (/originVideoKey["']\s*:/i.test(html)) return true
  for (const [address] of html.matchAll(XIAOHONGSHU_MEDIA)) if (address.includes('.mp4')) return true
  return false
}

const namesBilibiliVideo = (html: string): boolean =>
  [firstLabel(BILIBILI_SITE_DOMAIN), BILIBILI_SHORT_LINK_DOMAIN].some(name => html.includes(name)) &&
  BILIBILI_ID.test(html)

function holdsPlayer(html: string): boolean {
  for (const frame of readTags(html, 'iframe')) {
    const address = attributeOf(frame, 'src').toLowerCase()
    if (PLAYERS.some(player => address.includes(player))) return true
  }
  return false
}
