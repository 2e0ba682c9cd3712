/*
 * Follows an address through the steps of finding a video: which page to open for a link, which
 * captured addresses are usable, how many points a candidate gets and which one wins. Times of
 * expiry are reckoned from the app's clock when the tables are built, so they stay right on any
 * day. The points are pinned exactly, because the choice between candidates rests on their order.
 */
import { expect, test } from 'vitest'
import { clock } from '../../platform/clock'
import {
  buildAndroidDouyinResolverUrl,
  type CaptureCandidate,
  normalizeCapturedDouyinCoverUrl,
  normalizeCapturedDouyinVideoUrl,
  scoreDouyinCoverCandidate,
  scoreDouyinVideoCandidate,
  selectBestDouyinVideoCandidate,
} from './mediaAddresses'

const ID = '7301234567890123456'
/**
 * Some rows below replace the first `1/` in this address to get another folder, so that piece has
 * to stay and nothing before it may contain the same.
 */
const FILE = 'https://v26-web.douyinvod.com/1/video.mp4'
const PICTURE = 'https://p3-sign.douyinpic.com/1.jpeg'
/**
 * Addresses carry their expiry in whole seconds, while the clock counts milliseconds.
 */
const secondsAgo = (seconds: number) => Math.floor(clock.now() / 1000) - seconds

// A row with `undefined` expects the link back unchanged, because the default of `page` steps in
// for it. That holds for plain http, an id of only 14 digits, a host that merely ends in the same
// letters, a short link without an id and text that is no link. A space in front and capitals in
// the path do no harm, and the query is dropped.
test.each([
  [`https://www.douyin.com/video/${ID}?previous_page=app`, `https://m.douyin.com/share/video/${ID}/`],
  [` https://www.iesdouyin.com/share/VIDEO/${ID}/`, `https://m.douyin.com/share/video/${ID}/`],
  [`http://www.douyin.com/video/${ID}`, undefined],
  ['https://www.douyin.com/video/12345678901234', undefined],
  [`https://notdouyin.com/video/${ID}`, undefined],
  ['https://v.douyin.com/ribs/', undefined],
  ['红烧排骨', undefined],
])('%s is watched at %s', (link, page = link) => {
  expect(buildAndroidDouyinResolverUrl(link)).toBe(page)
})

// `null` means refused, `same` that the text comes back as it was. The first row undoes the
// escapes of JSON and HTML and drops the backslashes at the end. A file may be past its expiry by
// 299 seconds but not by 301. `dy_q` is judged more mildly: an hour ago passes, two days ago
// doesn't. For a play address of the API a time long past is no obstacle.
test.each([
  ['https:\\u002F\\u002fv3.douyinvod.com\\/a\\u0026b\\u003D1&amp;c\\\\', 'https://v3.douyinvod.com/a&b=1&c'],
  ['https://V3.DouyinVod.com', 'https://v3.douyinvod.com/'],
  ['http://v3.douyinvod.com/a.mp4', null],
  ['https://douyinvod.com.example.org/a.mp4', null],
  ['blob:https://v3.douyinvod.com/1', null],
  ['data:video/mp4;base64,AAAA', null],
  [`${FILE}?x-expires=${secondsAgo(301)}`, null],
  [`${FILE}?expire=${secondsAgo(299)}`, 'same'],
  [`${FILE}?dy_q=${secondsAgo(2 * 86_400)}`, null],
  [`${FILE}?dy_q=${secondsAgo(3600)}`, 'same'],
  [`https://api.amemv.com/aweme/v1/play/?x-expires=${secondsAgo(9999)}`, 'same'],
  [`https://www.douyin.com/aweme/v1/playwm?video_id=v1`, 'same'],
  ['https://www.douyin.com/video/1', null],
  ['https://v3.douyinvod.com/cover.JPEG?x=1', null],
  ['https://v3.douyinvod.com/a/?mime_type=audio_mp4', null],
])('a video at %s: %s', (text, address) => {
  expect(normalizeCapturedDouyinVideoUrl(text)).toBe(address === 'same' ? text : address)
})

// Unlike a video file, a picture is kept though its time has run out. A video is refused by its
// ending or by the type in its query, even when the slash there is encoded.
test.each([
  [`${PICTURE}?x-expires=${secondsAgo(9999)}`, true],
  ['https://p3.douyinpic.com/1.mp4', false],
  ['https://p3.douyinpic.com/1?mime_type=video%2Fmp4', false],
  ['https://example.org/1.jpeg', false],
])('a cover at %s: %s', (text, isCover) => {
  expect(normalizeCapturedDouyinCoverUrl(text)).toBe(isCover ? text : null)
})

/**
 * No sum of points can lift a candidate out of this, however good its other signs are.
 */
const REJECTED = Number.NEGATIVE_INFINITY
/**
 * The kind of address that `offerId` in the capture script makes from a video's id, with fewer
 * parameters.
 */
const DERIVED = 'https://m.douyin.com/aweme/v1/playwm/?line=0&video_id=v0300fg10000cabcdefghijklmnopqrs'

// What matters is how the numbers compare: a file found in the page's data (150) beats an address
// made from an id (140), and both beat a file that holds the picture without the sound (105). For
// covers, one from the data (200) beats the player's poster (165). The rows for music and the
// portrait use addresses that are accepted elsewhere, so it is the hint alone that rejects them.
test.each<[string, (candidate: CaptureCandidate) => number, CaptureCandidate, number]>([
  ['an id’s address', scoreDouyinVideoCandidate, { url: DERIVED, mimeType: 'video/mp4' }, 140],
  ['a file in data', scoreDouyinVideoCandidate, { url: FILE, hint: 'json.video.PLAY_ADDR.url_list[0]' }, 150],
  ['half a video', scoreDouyinVideoCandidate, { url: FILE.replace('1/', 'media-video-avc1/') }, 105],
  ['its sound', scoreDouyinVideoCandidate, { url: FILE.replace('1/', 'media-audio-und/') }, REJECTED],
  ['music', scoreDouyinVideoCandidate, { url: FILE, hint: 'json.music.play_url' }, REJECTED],
  ['a sound file', scoreDouyinVideoCandidate, { url: FILE, mimeType: 'audio/mp4' }, REJECTED],
  ['a poster', scoreDouyinCoverCandidate, { url: PICTURE, hint: 'video_poster.0', mimeType: 'image/*' }, 165],
  [
    'a cover in data',
    scoreDouyinCoverCandidate,
    { url: PICTURE, hint: 'json.origin_cover.url_list[0]' },
    200,
  ],
  ['a portrait', scoreDouyinCoverCandidate, { url: PICTURE, hint: 'json.author.cover_url[0]' }, REJECTED],
  ['a film', scoreDouyinCoverCandidate, { url: PICTURE, mimeType: 'video/mp4' }, REJECTED],
])('%s counts', (_, score, candidate, points) => {
  expect(score(candidate)).toBe(points)
})

test('of equals the first is taken, after what is none', () => {
  // The two files differ only in their query and so score the same. `blob:1` stands first to show
  // that being early doesn't help an address that can't be used.
  const found = ['blob:1', `${FILE}?first`, `${FILE}?second`].map(url => ({ url }))
  expect(selectBestDouyinVideoCandidate(found)).toBe(`${FILE}?first`)
  // With only the unusable address left, the answer is `null` and not the best of a bad lot.
  expect(selectBestDouyinVideoCandidate(found.slice(0, 1))).toBe(null)
})
