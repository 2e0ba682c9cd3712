import { expect, test } from 'vitest'
import { detectIsVideoContent } from './videoPages'

const NOTE = 'https://www.xiaohongshu.com/explore/1'
const ORDINARY = 'https://a.example/soup'

test.each([
  ['<meta property="og:type" content="video.other">', NOTE, true],
  ['<meta property="og:type" content="music.song">', ORDINARY, false],
  ['<meta property="og:video" content="short">', NOTE, false],
  ['<meta property="og:video" content="">', ORDINARY, true],
  ['<meta content="/1.mp4" name="og:video">', NOTE, true],
  ['{"originVideoKey": "a"} https://sns-video-bd.xhscdn.com/1.mp4 <iframe src="//youtu.be/1">', NOTE, false],
  ['{"originVideoKey": "a"}', ORDINARY, true],
  ['<a href="//sns-video-bd.xhscdn.com/a/1.mp4">', ORDINARY, true],
  ['<iframe src="//player.Bilibili.com/player.html">', ORDINARY, true],
  ['在 bilibili 看视频：BV1xx411c7mD', ORDINARY, true],
  ['关注我的 bilibili <img src="data:image/png;base64,a8bvQxYzT0pQrStUv1">', ORDINARY, false],
  ['', 'https://www.douyin.com/video/73', true],
  ['', 'https://www.douyin.com/note/73', false],
  ['', 'https://www.bilibili.com/read/cv1', true],
])('%s at %s', (html, address, isVideo) => {
  expect(detectIsVideoContent(html, address)).toBe(isVideo)
})
