import {
  XIAOHONGSHU_IMAGE_DOMAIN,
  XIAOHONGSHU_NOTE_IMAGE_LABEL,
  XIAOHONGSHU_SHORT_LINK_DOMAINS,
  XIAOHONGSHU_SITE_DOMAIN,
  XIAOHONGSHU_SUBTITLE_LABEL,
  XIAOHONGSHU_VIDEO_HOSTS,
  XIAOHONGSHU_VIDEO_KEY_BASE,
  XIAOHONGSHU_VIDEO_LABEL,
} from '../../domain/platformHosts'
import { firstLabel } from '../../domain/webAddresses'
import { decodeAddress, readJsonTexts } from '../pages/pageData'
import { extractAllImageUrls } from '../pages/pageImages'
import { firstMetaContents } from '../pages/pageTags'
import { extractPageText } from '../pages/pageText'

/** Stand in pages that show the site alone: its registrations, and that the note has gone. */
const SHELL = /小红书_沪ICP备|小红书_沪公网安备|医疗器械网络交易服务|你访问的页面不见了|网页版 创作中心/
const RECIPE_WORDS = /食材|配料|调料|步骤|做法|加入|倒入|翻炒|焯水|腌制|煎至|煮开|收汁/
const MEDIA_LABEL = firstLabel(XIAOHONGSHU_IMAGE_DOMAIN)

/** Whether a page's text is the site's own, without a note. */
export const isXiaohongshuEmptyShellText = (text?: string | null): boolean =>
  !!text && SHELL.test(text) && !RECIPE_WORDS.test(text)

/** Whether a recipe may be made of a text. */
export function isUsefulRecipeSourceText(text?: string | null): boolean {
  const source = text?.trim() ?? ''
  const tellsRecipe = RECIPE_WORDS.test(source) || source.includes('【菜谱')
  return source.length >= 20 && tellsRecipe && !isXiaohongshuEmptyShellText(source)
}

/** How much of a note a page holds. The site answers the same link with more or less of it. */
export function xiaohongshuHtmlScore(html: string): number {
  const noteImages = new RegExp(`${XIAOHONGSHU_NOTE_IMAGE_LABEL}|${MEDIA_LABEL}`, 'i')
  return (
    (isXiaohongshuEmptyShellText(extractPageText(html)) ? -100 : 20) +
    extractAllImageUrls(html).length * 10 +
    (extractXiaohongshuVideoUrl(html) ? 30 : 0) +
    (extractXiaohongshuSubtitleUrl(html) ? 15 : 0) +
    (/"imageList"\s*:/i.test(html) ? 25 : 0) +
    (noteImages.test(html) ? 10 : 0)
  )
}

const [SITE, ...SHORT_LINKS] = [XIAOHONGSHU_SITE_DOMAIN, ...XIAOHONGSHU_SHORT_LINK_DOMAINS].map(domain =>
  domain.replaceAll('.', '\\.'),
)
/** What leads up to a note's id, the surest first. */
const NOTE_PATHS = [
  `${SITE}/explore/`,
  `(?:${SHORT_LINKS.join('|')})/explore/`,
  '/discovery/item/',
  '/explore/',
]

/** The note's own id, by its address or else by what its page names. */
export function extractNoteId(html: string, finalUrl: string): string | null {
  return findNoteId(finalUrl, NOTE_PATHS) ?? findNoteId(html, [...NOTE_PATHS, '"noteId"\\s*:\\s*"'])
}

function findNoteId(text: string, beginnings: string[]): string | null {
  for (const beginning of beginnings) {
    const id = new RegExp(`${beginning}([\\da-f]{24})`, 'i').exec(text)?.[1]
    if (id) return id
  }
  return null
}

const VIDEO_FILES = new RegExp(`https://(?:${XIAOHONGSHU_VIDEO_HOSTS.join('|')})/[^\\s"'<>]*`, 'g')

export function extractXiaohongshuVideoUrl(html: string): string | null {
  const own = firstMetaContents(html, 'og:video').find(
    ({ content }) =>
      content.includes('.mp4') &&
      [MEDIA_LABEL, XIAOHONGSHU_VIDEO_LABEL].some(label => content.includes(label)),
  )
  if (own) return decodeAddress(own.content)
  for (const { value } of readJsonTexts(html, 'originVideoKey')) {
    const key = decodeAddress(value)
    if (key.length > 5) return XIAOHONGSHU_VIDEO_KEY_BASE + key
    break
  }
  for (const [file] of html.matchAll(VIDEO_FILES)) {
    if (file.includes('.mp4')) return file.split('&quot;')[0] ?? null
  }
  return null
}

const SUBTITLE_FILES = new RegExp(
  `https?:(?:\\\\*/|\\\\u002f){2}${XIAOHONGSHU_SUBTITLE_LABEL}[^\\s"'<>]*`,
  'gi',
)
const IS_SUBTITLE = new RegExp(`^https?://${XIAOHONGSHU_SUBTITLE_LABEL}`, 'i')
/** Stands before a file and says whether it is the video's own, or for whom it was translated. */
const SUBTITLE_KIND = /["']source["']|zh[-_]CN|en[-_]US/g
/** So far before a file its kind may stand. */
const KIND_WITHIN = 500
const MOST_SUBTITLES = 100

/** The subtitles that tell most to a reader of Chinese. */
export function extractXiaohongshuSubtitleUrl(html: string): string | null {
  const files = new Map<string, { start: number; score: number }>()
  for (const { value, start } of readJsonTexts(html, 'url')) {
    const address = value.includes('.srt') ? decodeAddress(value) : ''
    if (!IS_SUBTITLE.test(address) || files.has(address)) continue
    const kind = html
      .slice(Math.max(0, start - KIND_WITHIN), start)
      .match(SUBTITLE_KIND)
      ?.at(-1)
    files.set(address, { start, score: scoreSubtitle(kind) })
    if (files.size === MOST_SUBTITLES) break
  }
  for (const { 0: written, index: start } of html.matchAll(SUBTITLE_FILES)) {
    const address = written.includes('.srt') ? decodeAddress(written) : ''
    if (IS_SUBTITLE.test(address) && !files.has(address)) files.set(address, { start, score: 1 })
  }
  const [best] = [...files].sort(([, a], [, b]) => b.score - a.score || a.start - b.start)
  return best?.[0] ?? null
}

function scoreSubtitle(kind = ''): number {
  if (kind.includes('source')) return 40
  if (kind.startsWith('zh')) return 25
  return kind ? -25 : 0
}
