import { extractFirstUrl, parseWebAddress } from '../../domain/webAddresses'
import { writeClipboard } from '../../platform/clipboard'
import { openAddress } from '../../platform/links'

export interface SourcePlatform {
  name: string
  /** One character on the platform's colour. */
  badge?: { text: string; color: string }
}

const PLATFORMS = [
  {
    hosts: ['xiaohongshu.com', 'xhslink.com', 'xhs.cn'],
    name: '小红书',
    badge: { text: '红', color: '#FF2442' },
  },
  { hosts: ['douyin.com', 'iesdouyin.com'], name: '抖音', badge: { text: '抖', color: '#161823' } },
  { hosts: ['bilibili.com', 'b23.tv'], name: 'B站', badge: { text: 'B', color: '#FB7299' } },
  { hosts: ['xiachufang.com', 'chuimg.com'], name: '下厨房', badge: { text: '厨', color: '#D5201C' } },
  { hosts: ['youtube.com', 'youtu.be'], name: 'YouTube', badge: { text: '▶', color: '#FF0033' } },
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
