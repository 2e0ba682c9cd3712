import { createHash } from 'node:crypto'
import { expect, test, vi } from 'vitest'
import * as onNode from './digests'
// With its ending: the phone's side, not the one for tests.
import * as onPhone from './digests.js'
import * as inBrowser from './digests.web'

/** What the phone offers digests only what it gets whole. */
const digest = vi.hoisted(() => vi.fn())
vi.mock('expo', () => ({ requireNativeModule: () => ({ digest }) }))
digest.mockImplementation((algorithm: string, answer: Uint8Array, bytes: Uint8Array) => {
  answer.set(createHash(algorithm).update(bytes).digest())
})

const MANY_MEGABYTES = 1e8

test.each([
  ['on Node', onNode, 9],
  ['in the browser', inBrowser, 9],
  ['on the phone', onPhone, 9],
  ['on the phone, of a large file', onPhone, MANY_MEGABYTES],
])('digests what comes in pieces %s, two at a time', async (_, { startDigests, sha256 }, size) => {
  const hex = (bytes: Uint8Array) => Buffer.from(bytes).toString('hex')
  const letters = (text: string) => new TextEncoder().encode(text)
  const [one, other] = [await startDigests(size), await startDigests(size)]
  one.add(letters('123456'))
  other.add(letters('x'))
  one.add(letters('789'))
  const { sha256: whole, md5 } = one.end()
  expect(hex(md5)).toBe('25f9e794323b453885f5181f1b624d0b')
  expect(hex(whole)).toBe('15e2b0d3c33891ebb0f1ef609ec419420c20e320ce94c65fbc8c3312448eb225')
  expect(hex(other.end().sha256)).toBe(hex(sha256(letters('x'))))
})
