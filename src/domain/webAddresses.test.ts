import { expect, test } from 'vitest'
import { extractFirstUrl, extractHttpUrlTokens, removeHttpUrls } from './webAddresses'

test.each([
  ['红烧肉 https://a.example/x?y=1 复制后打开', 'https://a.example/x?y=1'],
  ['看这个：HTTPS://a.example/汤。很好喝', 'HTTPS://a.example/汤'],
  ['see (https://a.example/soup_(clear)), it is good', 'https://a.example/soup_(clear)'],
  ['【https://a.example/1】', 'https://a.example/1'],
  ['http://, then https://b.example/2.', 'https://b.example/2'],
  ['javascript://a.example/%0aalert(1)', null],
  ['奶奶的笔记本', null],
])('the first web address of %s', (text, address) => {
  expect(extractFirstUrl(text)).toBe(address)
})

test('every address of a text is found, but none inside another', () => {
  const text = '看 http://a.example/?to=https://b.example，和HTTP://c.example。'
  const found = extractHttpUrlTokens(text)
  expect(found.map(({ value }) => value)).toEqual([
    'http://a.example/?to=https://b.example',
    'HTTP://c.example',
  ])
  for (const { value, start, end } of found) expect(text.slice(start, end)).toBe(value)
  expect(removeHttpUrls(text)).toBe('看 ，和。')
})

test('a text that only begins addresses is read at once', { timeout: 15_000 }, () => {
  expect(extractFirstUrl('http://['.repeat(12_000))).toBeNull()
})
