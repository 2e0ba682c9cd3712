import { expect, test } from 'vitest'
import { hashText, textToken } from './textToken'

test('a text keeps its token, by which stored copies are found again', () => {
  expect(hashText('abc')).toBe(0x1a47e90b)
  expect(hashText('春')).toBe(0x20a081a0)
  expect([textToken(''), textToken('abc')]).toEqual(['ztntfp', '7aigaz'])
})
