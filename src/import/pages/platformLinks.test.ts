import { expect, test } from 'vitest'
import { isXiachufangUrl, isXiaohongshuShortUrl, normalizeSupportedPlatformUrl } from './platformLinks'

test.each([
  ['  http://V.Douyin.com/abc/?a=%2f ', 'https://V.Douyin.com/abc/?a=%2f'],
  ['HTTP://a.b.bilibili.com/1', 'https://a.b.bilibili.com/1'],
  ['http://i2.chuimg.com/1.jpg', 'https://i2.chuimg.com/1.jpg'],
  ['http://notdouyin.com/1', 'http://notdouyin.com/1'],
  [' http://a.example/?u=douyin.com', 'http://a.example/?u=douyin.com'],
  ['douyin.com/video/1 ', 'douyin.com/video/1'],
])('%s is asked for at %s', (link, address) => {
  expect(normalizeSupportedPlatformUrl(link)).toBe(address)
})

test('a link belongs to the platform of its host, whatever its scheme', () => {
  expect(isXiachufangUrl('ftp://m.xiachufang.com/recipe/1')).toBe(true)
  expect(isXiaohongshuShortUrl('https://www.xiaohongshu.com/explore/1')).toBe(false)
  expect(isXiaohongshuShortUrl('xhslink.com/abc')).toBe(false)
})
