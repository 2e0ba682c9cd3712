/*
 * Tests the readers of Douyin pages on scraps of HTML, each with the one address expected from it
 * or null. The scraps go from the places tried first to the last resorts, and some hold two
 * candidates to show which of them wins. Small helpers build the scripts and addresses.
 */
import { expect, test } from 'vitest'
import { extractDouyinCoverUrl, extractDouyinVideoUrl } from './douyinPage'

const script = (id: string, content: string) =>
  `<script id="${id}" type="application/json">${content}</script>`
const play = (name: string) => `https://aweme.snssdk.com/play/${name}`
/**
 * The picture stands before the video in the list, so taking the first entry blindly would fail.
 */
const video = (name: string) => `{"video":{"url_list":["https://a.example/1.jpg","${play(name)}"]}}`

// RENDER_DATA wins over SIGI_STATE though it stands later in the page. A lone "%" can be read
// neither as JSON nor as percent escapes, so the next script is tried. "100%25" must stay as
// written, since plain JSON isn't percent-decoded. Two bare lists give null, because only the
// first is looked at.
test.each([
  [
    '<meta property="og:video" content="https://v.douyin.com/playwm/1?a=1&amp;b=2">',
    'https://v.douyin.com/play/1?a=1&b=2',
  ],
  [script('SIGI_STATE', video('b')) + script('RENDER_DATA', encodeURIComponent(video('a'))), play('a')],
  [script('RENDER_DATA', '%') + script('__NEXT_DATA__', video('100%25')), play('100%25')],
  [`<script>window._ROUTER_DATA = ${video('c')};</script>`, play('c')],
  [`"url_list":["https:\\u002F\\u002Fa.example\\u002Fplaywm\\u002F1"]`, 'https://a.example/play/1'],
  ['"url_list":["https://a.example/1.jpg"],"url_list":["https://a.example/play/1"]', null],
  [
    `<a href='https://v26-web.douyinvod.com/1.mp4?a=1&amp;b=2&quot;'>`,
    'https://v26-web.douyinvod.com/1.mp4?a=1&b=2',
  ],
])('the video in %s', (html, address) => {
  expect(extractDouyinVideoUrl(html, '')).toBe(address)
})

const picture = (name: string) => `https://p3-sign.douyinpic.com/${name}.jpeg?x=1`

// The outer "cover" wins over a deeper "origin_cover". A cover without a list is passed over, but
// a portrait as the first picture ends the search, so "e" isn't taken.
test.each([
  [
    script(
      'RENDER_DATA',
      `{"cover":{"url_list":["${picture('b')}"]},"in":{"origin_cover":{"url_list":["${picture('a')}"]}}}`,
    ),
    picture('b'),
  ],
  [
    `"cover":{"uri":"1"},"dynamic_cover":{"url_list":["${picture('c').replaceAll('/', '\\/')}"]}`,
    picture('c'),
  ],
  [`<img src="https://a.example/1.jpeg"><img src="${picture('d')}">`, picture('d')],
  [`<img src="${picture('avatar')}"><img src="${picture('e')}">`, null],
  [`"${picture('f').replaceAll('/', '\\u002F')}"`, picture('f')],
])('the cover in %s', (html, address) => {
  expect(extractDouyinCoverUrl(html)).toBe(address)
})
