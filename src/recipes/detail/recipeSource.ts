import {
  BILIBILI_SHORT_LINK_DOMAIN,
  BILIBILI_SITE_DOMAIN,
  DOUYIN_DOMAINS,
  XIACHUFANG_IMAGE_DOMAIN,
  XIACHUFANG_SITE_DOMAIN,
  XIAOHONGSHU_SHORT_LINK_DOMAINS,
  XIAOHONGSHU_SITE_DOMAIN,
  YOUTUBE_DOMAINS,
} from '../../domain/platformHosts'
import { extractFirstUrl, parseWebAddress } from '../../domain/webAddresses'
import { writeClipboard } from '../../platform/clipboard'
import { openAddress } from '../../platform/links'

export interface SourcePlatform {
  name: string
  /** One character, shown on the platform's own colour. Absent for places that the app doesn't know. */
  badgeText?: string
  badgeColor?: string
}

const PLATFORMS: (SourcePlatform & { hosts: string[] })[] = [
  {
    hosts: [XIAOHONGSHU_SITE_DOMAIN, ...XIAOHONGSHU_SHORT_LINK_DOMAINS],
    name: '小红书',
    badgeText: '红',
    badgeColor: '#FF2442',
  },
  { hosts: DOUYIN_DOMAINS, name: '抖音', badgeText: '抖', badgeColor: '#161823' },
  {
    hosts: [BILIBILI_SITE_DOMAIN, BILIBILI_SHORT_LINK_DOMAIN],
    name: 'B站',
    badgeText: 'B',
    badgeColor: '#FB7299',
  },
  {
    hosts: [XIACHUFANG_SITE_DOMAIN, XIACHUFANG_IMAGE_DOMAIN],
    name: '下厨房',
    badgeText: '厨',
    badgeColor: '#D5201C',
  },
  { hosts: YOUTUBE_DOMAINS, name: 'YouTube', badgeText: '▶', badgeColor: '#FF0033' },
]

/** Where a recipe came from, by its source: an address, or the text that another app shared with one in it. */
export function getSourcePlatform(source: string | undefined): SourcePlatform {
  // Only the host counts: any page may carry another platform's address in its own.
  const host = (parseWebAddress(source ?? '')?.hostname ?? source ?? '').toLowerCase()
  const platform = PLATFORMS.find(({ hosts }) => hosts.some(known => host.includes(known)))
  return platform ?? { name: host.replace(/^www\./, '') || '网页' }
}

/** Opens the source's address, or copies the whole source where that can't be done; fails when neither can. */
export async function openRecipeSource(source: string): Promise<'opened' | 'copied'> {
  const address = extractFirstUrl(source)
  if (address) {
    try {
      await openAddress(address)
      return 'opened'
    } catch {
      // No app opens it; the copied text still leads there.
    }
  }
  await writeClipboard(source)
  return 'copied'
}
