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

test('the addresses in a text, and what is left without them', () => {
  const text = '红烧肉 https://a.example/1?from=https://b.example，再看 HTTP://c.example/2!'
  expect(extractHttpUrlTokens(text).map(({ value, start }) => [value, start])).toEqual([
    ['https://a.example/1?from=https://b.example', 4],
    ['HTTP://c.example/2', 50],
  ])
  expect(removeHttpUrls(text)).toBe('红烧肉 ，再看 !')
  expect(removeHttpUrls('奶奶的笔记本')).toBe('奶奶的笔记本')
})
