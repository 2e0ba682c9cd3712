import { beforeEach, expect, test, vi } from 'vitest'
import { passTime } from '../../platform/clock.node'
import { checkForAppUpdate } from './storeLookup'
import { isVersionNewer } from './versions'

beforeEach(() => {
  vi.stubEnv('EXPO_PUBLIC_STORE_URL', 'https://store.example')
  vi.stubEnv('EXPO_PUBLIC_STORE_APP_ID', '42')
  return () => vi.unstubAllEnvs()
})

test.each([
  ['2.1.10', '2.1.9', true],
  ['v2.2', '2.1.9', true],
  ['2.1', '2.1.0', false],
  ['2.1.8', '2.1.9', false],
  ['2.2.0-beta', '2.1.9', false],
  ['2..2', '2.1.9', false],
  ['2.2', '', false],
])('%s newer than %s: %s', (candidate, current, isNewer) => {
  expect(isVersionNewer(candidate, current)).toBe(isNewer)
})

test('reads the newest version and the page from the first result', async () => {
  const page = 'https://store.example/app/42'
  const request = vi.fn(async () => Response.json({ results: [{ version: '2.1.10', trackViewUrl: page }] }))
  expect(await checkForAppUpdate('2.1.9', request)).toEqual({
    updateAvailable: true,
    latestVersion: '2.1.10',
    storeUrl: page,
  })
  expect(request).toHaveBeenCalledWith('https://store.example/lookup?id=42&country=cn', expect.anything())
})

test.each([
  ['no version', Response.json({ results: [] }), 'App Store version is unavailable'],
  ['a beta', Response.json({ results: [{ version: '2.2.0-beta' }] }), 'App Store version is unavailable'],
  ['a status', new Response('', { status: 503 }), 'App Store lookup failed with status 503'],
])('an answer with %s says nothing about updates', async (_, answer, message) => {
  await expect(checkForAppUpdate('2.1.9', async () => answer)).rejects.toThrow(message)
})

test('waits ten seconds for the store', async () => {
  const silence: typeof fetch = (_, options) =>
    new Promise((_, reject) => options?.signal?.addEventListener('abort', () => reject(new Error('aborted'))))
  const check = checkForAppUpdate('2.1.9', silence)
  passTime(10_000)
  await expect(check).rejects.toThrow('aborted')
})
