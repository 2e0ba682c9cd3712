/*
 * Measures how long the page readers of the recipe import take for a text of two million
 * characters, once for ordinary pages and once for each of the unfinished beginnings. Every text
 * is stretched to the same length by `fill` and goes through all readers in `readPage`, so the
 * times can be compared. The table shows the ordinary time, the slowest beginning and the ratio of
 * the two.
 */
import { playedLinks } from '../../server/outsidePages/playedSites/playedSites'
import { fetchRawHtml } from '../../src/import/pages/pageFetching'
import { extractAllImageUrls } from '../../src/import/pages/pageImages'
import { extractPageText } from '../../src/import/pages/pageText'
import { detectIsVideoContent } from '../../src/import/pages/videoPages'
import { extractBilibiliPageMetadata } from '../../src/import/sites/bilibiliArtifact'
import { extractBilibiliCoverFromHtml } from '../../src/import/sites/bilibiliCover'
import { extractDouyinCoverUrl, extractDouyinVideoUrl } from '../../src/import/sites/douyinPage'
import { isUsefulXiachufangPage } from '../../src/import/sites/xiachufangFetching'
import { parseXiachufangRecipeHtml } from '../../src/import/sites/xiachufangRecipe'
import { extractNoteId, xiaohongshuHtmlScore } from '../../src/import/sites/xiaohongshuNote'
import { median } from './median'

const LENGTH = 2_000_000
const ROUNDS = 5

/**
 * Beginnings of what the readers look for. A page full of them, none ever finished, sends a careless reader to the end
 * of the page from each one.
 */
const UNFINISHED = [
  '<',
  '"',
  ' a="',
  '<meta ',
  '<meta content="',
  '<meta property="og:image" ',
  '<script',
  '<script>',
  '<div class="recipe-steps">',
  '<div class="step-item step">',
  '<a class="ing-line">',
  '<div class="recipe-cover"><img src="https://',
  ' id="step-cover-1"',
  '#recipe-cover-1',
  'background-image:url(',
  '"imageList":[',
  '"title":"\\',
  '"url":"http://sns-subtitle.srt"',
  '"cover":{"url_list":["http:',
  '<script type="application/ld+json">',
  '<script type="application/ld+json">{"@type":"Recipe","name":"a\n</script>',
  '<b itemtype="https://schema.org/Recipe">',
  '<b itemtype="https://schema.org/Recipe"><b itemprop="name">',
  'https://',
  'xhscdn.com',
  'window._ROUTER_DATA = {};',
  '1',
  '\u3000',
]

/** How long it takes to read large pages with all rules there are, whatever site a page is from. */
export async function measure(): Promise<void> {
  const links = [playedLinks.xiachufang, playedLinks.xiaohongshu, playedLinks.douyin, playedLinks.ordinary]
  const pages = await Promise.all(links.map(link => fetchRawHtml(link)))
  // The four pages are joined before they are repeated, so the ordinary text mixes the markup of
  // all of them, as far as they fit into the length.
  const ordinary = timeReading(fill(pages.map(({ html }) => html).join('\n')))
  // Sorted from slowest to fastest, so the first entry is the worst.
  const hostile = UNFINISHED.map(text => ({ text, ms: timeReading(fill(text)) })).sort((a, b) => b.ms - a.ms)
  const [worst = { text: '', ms: 0 }] = hostile
  console.table({
    'read an ordinary page of 2 MB': `${ordinary.toFixed(0)} ms`,
    [`the worst hostile one, full of ${worst.text}`]: `${worst.ms.toFixed(0)} ms`,
    'hostile to ordinary': `${(worst.ms / ordinary).toFixed(1)} times`,
  })
}

/**
 * Rounds the repeats up and cuts the rest off: '<meta ' has 6 characters, so 333,334 repeats give
 * 2,000,004, cut to 2,000,000. The cut may fall in the middle of a repeat. An empty text would
 * make `repeat` throw, as the count would be infinite.
 */
const fill = (text: string): string => text.repeat(Math.ceil(LENGTH / text.length)).slice(0, LENGTH)

/**
 * The readers run synchronously, so the clock around `readPage` holds nothing but their work. The
 * median keeps one slow round, such as the first, from deciding.
 */
function timeReading(html: string): number {
  const times: number[] = []
  for (let round = 0; round < ROUNDS; round++) {
    const start = performance.now()
    readPage(html)
    times.push(performance.now() - start)
  }
  return median(times)
}

/**
 * The results are thrown away. Readers that take an address all get the same one, whatever the
 * text holds.
 */
function readPage(html: string): void {
  const recipePage = 'https://m.xiachufang.com/recipe/1/'
  extractPageText(html)
  extractAllImageUrls(html)
  detectIsVideoContent(html, recipePage)
  isUsefulXiachufangPage(html)
  parseXiachufangRecipeHtml(html, recipePage)
  extractNoteId(html, recipePage)
  xiaohongshuHtmlScore(html)
  extractDouyinVideoUrl(html, recipePage)
  extractDouyinCoverUrl(html)
  extractBilibiliCoverFromHtml(html)
  // Only this reader may throw without ending the measurement. The time it spent until then still
  // counts.
  try {
    extractBilibiliPageMetadata(html)
  } catch {
    // It refuses covers of other sites.
  }
}
