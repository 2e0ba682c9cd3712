/*
 * Runs the page readers of several sites along the path a real import takes: a link from
 * playedLinks is fetched, and the HTML and final address it yields go to the site's functions. It
 * checks that fetching and reading fit together, where the tests beside it use small scraps. The
 * expected texts, counts and addresses belong to the pages behind those links and must change with
 * them.
 */
import { expect, test } from 'vitest'
import { playedLinks } from '../../../server/outsidePages/playedSites/playedSites'
import { fetchRawHtml } from '../pages/pageFetching'
import { extractAllImageUrls, extractOgImageUrl } from '../pages/pageImages'
import { detectIsVideoContent } from '../pages/videoPages'
import { resolveBilibiliArtifact } from './bilibiliArtifact'
import { fetchBilibiliCoverForPageUrl } from './bilibiliCover'
import { extractDouyinCoverUrl, extractDouyinVideoUrl } from './douyinPage'
import { fetchXiachufangPage } from './xiachufangFetching'
import { buildDeterministicXiachufangRecipe, parseXiachufangRecipeHtml } from './xiachufangRecipe'
import {
  extractNoteId,
  extractXiaohongshuSubtitleUrl,
  extractXiaohongshuVideoUrl,
  xiaohongshuHtmlScore,
} from './xiaohongshuNote'

test('a recipe of Xiachufang is read whole', async () => {
  const { html, finalUrl } = await fetchXiachufangPage(playedLinks.xiachufang)
  const page = parseXiachufangRecipeHtml(html, finalUrl)
  if (!page) throw new Error('No recipe')
  // Compared loosely, because a sum of decimal fractions may miss 0.9 by a rounding error.
  expect(page.confidence).toBeCloseTo(0.9)
  // The chosen category is the last one offered, so merely taking the first would fail.
  const recipe = buildDeterministicXiachufangRecipe(page, ['汤类', '下饭菜', '家常菜'])
  expect(recipe).toMatchObject({
    name: '番茄炒蛋',
    category: '家常菜',
    ingredients: ['番茄 2个', '鸡蛋 3个', '小葱 1根', '盐 3克', '白糖 5克'],
    description: '酸甜下饭，十分钟就能上桌。',
    duration: '15分钟',
    difficulty: '简单',
  })
  expect(recipe.steps[0]).toBe('番茄去皮切块，鸡蛋打散，加一点盐。')
  // Counts the cover and the step pictures together, and only those whose address names the site's
  // image host. The filter also drops a missing cover.
  expect([recipe.image, ...(recipe.stepImageUrls ?? [])].filter(url => url?.includes('chuimg'))).toHaveLength(
    5,
  )
})

test('a note of Xiaohongshu has its pictures, and its video with subtitles', async () => {
  const shared = await fetchRawHtml(playedLinks.xiaohongshuShortVideo)
  // The shared link serves to find the note's id; the note's own page is then asked for with a
  // desktop identity.
  const id = extractNoteId(shared.html, shared.finalUrl)
  const note = await fetchRawHtml(`https://www.xiaohongshu.com/explore/${id}`, { useDesktopUA: true })
  // The scores are compared with each other, not with fixed numbers, so their scale may change as
  // long as the fuller page stays ahead.
  expect(xiaohongshuHtmlScore(note.html)).toBeGreaterThan(xiaohongshuHtmlScore(shared.html))
  expect(detectIsVideoContent(note.html, note.finalUrl)).toBe(true)
  expect(extractXiaohongshuVideoUrl(note.html)).toBe(`https://sns-video-bd.xhscdn.com/pre_post/${id}`)
  // Given a string, toMatch looks for it as a plain part of the text, so the dot stands for
  // itself.
  expect(extractXiaohongshuSubtitleUrl(note.html)).toMatch(`/${id}.srt`)

  // The counterpart: a note of pictures alone must not be taken for a video, and all 12 of its
  // pictures must be found.
  const pictures = await fetchRawHtml(playedLinks.xiaohongshuManyPictures, { useDesktopUA: true })
  expect(detectIsVideoContent(pictures.html, pictures.finalUrl)).toBe(false)
  expect(extractAllImageUrls(pictures.html)).toHaveLength(12)
})

test('a page of Douyin names its video and cover', async () => {
  const { html, finalUrl } = await fetchRawHtml(playedLinks.douyinShort, { useDesktopUA: true })
  expect(detectIsVideoContent(html, finalUrl)).toBe(true)
  // The path has /play/ and not /playwm/, the form that the reader puts in its place.
  expect(extractDouyinVideoUrl(html, finalUrl)).toContain('/aweme/v1/play/?video_id=')
  expect(extractDouyinCoverUrl(html)).toMatch(/ribs.*jpeg/)
})

test('a video of Bilibili gives its subtitles, or else itself', async () => {
  const subtitled = await fetchRawHtml(playedLinks.bilibiliShort)
  // toEqual allows no further defined field, so this also shows that no video address is given
  // once there are subtitles.
  expect(await resolveBilibiliArtifact(subtitled.finalUrl, subtitled.html)).toEqual({
    subtitleText: expect.stringContaining('鸡腿肉切丁'),
    descriptionText: expect.stringContaining('标题：宫保鸡丁'),
    coverUrl: 'https://i0.hdslb.com/bfs/archive/dish101.jpg',
  })
  // Without subtitles the same call has to go one request further, to the stream.
  const silent = await fetchRawHtml(playedLinks.bilibiliWithoutSubtitles)
  const artifact = await resolveBilibiliArtifact(silent.finalUrl, silent.html)
  expect(artifact.videoUrl).toMatch('.bilivideo.com/')
  // The same cover as above by the other way: the short link is followed and the API asked,
  // without the page's HTML.
  expect(await fetchBilibiliCoverForPageUrl(playedLinks.bilibiliShort)).toBe(
    'https://i0.hdslb.com/bfs/archive/dish101.jpg',
  )
})

// The control case: a page of no known video site isn't taken for a video, and its og:image is
// enough.
test('an ordinary page has its picture', async () => {
  const { html, finalUrl } = await fetchRawHtml(playedLinks.ordinary)
  expect(detectIsVideoContent(html, finalUrl)).toBe(false)
  expect(extractOgImageUrl(html)).toBe('https://www.example.org/pictures/pork.jpg')
})
