/*
 * Tests how Bilibili material and covers are found, with the outside world replaced by
 * phone.askOutside. The helper answer sets up the replies of a whole run by name, and
 * resolveBilibiliArtifact then walks through them as it would through the player's. Time is moved
 * by passTime, so the limit is tested without waiting. The last two tests read page text alone and
 * need no replies.
 */
import { afterEach, expect, test } from 'vitest'
import { passTime } from '../../platform/clock.node'
import { phone } from '../../platform/testPhone.node'
import { extractBilibiliPageMetadata, resolveBilibiliArtifact } from './bilibiliArtifact'
import {
  extractBilibiliBvidFromUrl,
  extractBilibiliCoverFromHtml,
  fetchBilibiliCoverForPageUrl,
} from './bilibiliCover'

/**
 * Odd but acceptable in each part: 443 is the default port of https, so URL drops it, "bv" may be
 * lower case, and a slash may follow the id.
 */
const PAGE = 'https://www.bilibili.com:443/video/bv1xx411c7mD/?p=1'

// The replies hang on a shared object and would otherwise leak into the next test.
afterEach(() => {
  phone.askOutside = null
})

/** Answers the player's questions by the last part of their paths, and subtitles by their names. */
function answer(answers: Record<string, unknown>): void {
  // For ".../x/player/pagelist?bvid=..." the name is "pagelist". A name without an answer gets
  // status 404, which is how a case makes a request fail.
  phone.askOutside = async url => {
    const name = new URL(url).pathname.split('/').at(-1) ?? ''
    const { status, headers, body } = Response.json(answers[name] ?? null, {
      status: name in answers ? 200 : 404,
    })
    return { status, headers, url, body }
  }
}

const ok = (data: unknown) => ({ code: 0, data })
const track = (lan: string, subtitle_url: string) => ({ lan, subtitle_url })

// The scores are 0 for "en", 80 for "ai" and 100 for "ai-zh". So "zh" is asked first, but none of
// its lines has content, and "ai" comes next. Its blank line is dropped before joining. The "en"
// track is never reached, or its foreign host would make the test fail.
test('the first Chinese subtitles that say something are taken', async () => {
  const tracks = [
    track('en', '//a.example/en'),
    track('ai', '//x.hdslb.com/ai'),
    track('ai-zh', '//x.hdslb.com/zh'),
  ]
  answer({
    pagelist: ok([{ cid: 7 }]),
    v2: ok({ subtitle: { subtitles: tracks } }),
    zh: { body: [{ from: 1 }, 'x'] },
    ai: { body: [{ content: '切 &amp; 炒' }, { content: ' ' }, { content: '出锅' }] },
  })
  expect(await resolveBilibiliArtifact(PAGE, '')).toEqual({ subtitleText: '切 & 炒 出锅' })
})

/**
 * Enough to get past the video's parts and to find no subtitles, which leads a case on to playurl.
 */
const cid = { pagelist: ok([{ cid: 7 }]), v2: ok({}) }

// The cases follow the order of the checks, each getting one step further than those before it or
// failing there for another reason. "BV1xx411c7mDx" has 11 characters after BV where 10 are
// wanted, the CID '7' is a string and not a number, and the video address
// "//a.bilivideo.com/1.mp4" lacks the scheme that only covers and subtitles may leave out.
test.each([
  ['nonsense', {}, 'Bilibili 页面地址格式不正确'],
  ['http://www.bilibili.com/video/BV1xx411c7mD', {}, 'Bilibili 页面地址不是受信任的 HTTPS 地址'],
  ['https://b23.tv/chicken', {}, '无法从 Bilibili 页面地址提取有效 BV 号'],
  ['https://www.bilibili.com/video/BV1xx411c7mDx', {}, '无法从 Bilibili 页面地址提取有效 BV 号'],
  [PAGE, {}, 'Bilibili 分P信息请求失败：HTTP 404'],
  [PAGE, { pagelist: { code: -404, message: '啥都木有' } }, 'Bilibili API 分P信息失败：啥都木有'],
  [PAGE, { pagelist: ok([{ cid: '7' }]) }, 'Bilibili API 未返回有效 CID'],
  [
    PAGE,
    { ...cid, v2: ok({ subtitle: { subtitles: [track('zh', '//a.example/1')] } }) },
    'Bilibili 字幕地址不是受信任的 HTTPS 地址',
  ],
  [
    PAGE,
    { ...cid, playurl: ok({ durl: [{ url: '//a.bilivideo.com/1.mp4' }] }) },
    'Bilibili 视频地址格式不正确',
  ],
  [PAGE, { ...cid, playurl: ok({ durl: [] }) }, 'Bilibili 未获取到官方字幕或 progressive 视频地址'],
])('%s with %j fails', async (page, answers, message) => {
  answer(answers)
  await expect(resolveBilibiliArtifact(page, '')).rejects.toThrow(message)
})

// This player never answers and only refuses once its signal is aborted. The expectation is
// attached before the time is moved, so the rejection finds a handler. The same cancelled signal
// makes the artifact fail but the cover null.
test('a silent player is given up after 15 seconds, or at once when the import is cancelled', async () => {
  phone.askOutside = (_, { signal }) =>
    new Promise((_, refuse) => signal?.addEventListener('abort', () => refuse(new Error('gone'))))
  const late = expect(resolveBilibiliArtifact(PAGE, '')).rejects.toMatchObject({ name: 'AbortError' })
  passTime(15_000)
  await late
  const run = new AbortController()
  const cancelled = resolveBilibiliArtifact(PAGE, '', { signal: run.signal })
  const cover = fetchBilibiliCoverForPageUrl('https://b23.tv/1', run.signal)
  run.abort()
  await expect(cancelled).rejects.toMatchObject({ name: 'AbortError' })
  expect(await cover).toBeNull()
})

test('a page describes its video to people, or at least to search engines', () => {
  const data = {
    '@graph': [
      { '@type': 'WebPage' },
      { '@type': ['VideoObject'], name: '汤', thumbnailUrl: ['http://i0.hdslb.com/1.jpg'] },
    ],
  }
  const html = `<meta content="煮 &#x1F372;" property="OG:description"><script data-x="1" type="application/ld+json">${JSON.stringify([data])}</script>`
  expect(extractBilibiliPageMetadata(html)).toEqual({
    descriptionText: '标题：汤\n煮 🍲',
    coverUrl: 'https://i0.hdslb.com/1.jpg',
  })
  const foreign = '<meta property="og:image" content="https://i0.hdslb.com:8080/1.jpg">'
  expect(() => extractBilibiliPageMetadata(foreign)).toThrow('Bilibili 封面地址不是受信任的 HTTPS 地址')
})

test.each([
  ['thumbnailUrl&quot;: [&quot;http://i0.hdslb.com/bfs/1.jpg&quot;]', 'https://i0.hdslb.com/bfs/1.jpg'],
  [
    '"thumbnailUrl":["https://a.example/1.jpg"],"pic":"http:\\u002F\\u002Fi1.hdslb.com\\u002F2.jpg"',
    'https://i1.hdslb.com/2.jpg',
  ],
  ['"pic":"https://a.example/1.jpg"', null],
])('the cover in %s', (html, cover) => {
  expect(extractBilibiliCoverFromHtml(html)).toBe(cover)
  // Unlike the artifact's check, this one takes an id of any length and stops at the question
  // mark.
  expect(extractBilibiliBvidFromUrl('https://m.bilibili.com/video/bv1xx?p=1')).toBe('BV1xx')
})
