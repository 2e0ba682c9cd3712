import { expect, test } from 'vitest'
import { extractFirstUrl } from './webAddresses'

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
