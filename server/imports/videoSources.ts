import { XIAOHONGSHU_SITE_DOMAIN } from '../../src/domain/platformHosts'
import { FETCH_HEADERS_DESKTOP } from '../../src/import/pages/browserIdentity'
import { extractAllImageUrls, extractOgImageUrl } from '../../src/import/pages/pageImages'
import { extractPageText } from '../../src/import/pages/pageText'
import {
  extractNoteId,
  isXiaohongshuEmptyShellText,
  xiaohongshuHtmlScore,
} from '../../src/import/sites/xiaohongshuNote'
import { type FetchOutside, readStart } from '../outsidePages/outsideSites'

const MOST_PAGE_BYTES = 5_000_000
const MOST_SUBTITLE_BYTES = 1_000_000
const PATIENCE = 20_000

export interface Note {
  text: string
  pictures: string[]
  cover?: string
}

/** What is told and shown in a note that the phone could not read by itself. */
export async function readNote(url: string, fetchOutside: FetchOutside, signal: AbortSignal): Promise<Note> {
  const shared = await readText(url, fetchOutside, signal, MOST_PAGE_BYTES)
  const id = extractNoteId(shared.text, shared.url)
  const whole = `https://www.${XIAOHONGSHU_SITE_DOMAIN}/explore/${id}`
  const pages = [shared.text]
  // What a shared link shows is often less than the whole note.
  if (id && !shared.url.startsWith(whole)) {
    const { text } = await readText(whole, fetchOutside, signal, MOST_PAGE_BYTES).catch(() => ({ text: '' }))
    pages.push(text)
  }
  const [best = ''] = pages.sort((a, b) => xiaohongshuHtmlScore(b) - xiaohongshuHtmlScore(a))
  const text = extractPageText(best)
  return {
    text: isXiaohongshuEmptyShellText(text) ? '' : text,
    pictures: extractAllImageUrls(best),
    cover: extractOgImageUrl(best) ?? undefined,
  }
}

/** The words of a subtitle file without their times. */
export async function readSubtitles(
  url: string,
  fetchOutside: FetchOutside,
  signal: AbortSignal,
): Promise<string> {
  const { text } = await readText(url, fetchOutside, signal, MOST_SUBTITLE_BYTES)
  const lines = text.split(/\r?\n/).map(line => line.trim())
  return lines.filter(line => line && !/^\d+$|-->|^WEBVTT/.test(line)).join('\n')
}

async function readText(url: string, fetchOutside: FetchOutside, signal: AbortSignal, bytes: number) {
  const answer = await fetchOutside(url, {
    headers: FETCH_HEADERS_DESKTOP,
    signal: AbortSignal.any([signal, AbortSignal.timeout(PATIENCE)]),
  })
  const text = (await readStart(answer.body, bytes)).toString('utf8')
  return { url: answer.url, text: answer.status === 200 ? text : '' }
}
