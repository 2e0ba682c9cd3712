import { beforeEach, expect, test, vi } from 'vitest'
import { secrets } from '../platform/secrets'
import { phone } from '../platform/testPhone.node'
import {
  type AuthSession,
  cacheAuthSessionUser,
  clearAuthSessionIfRefreshTokenMatches,
  readAuthSession,
  readCachedAuthSessionUser,
  writeAuthSession,
  writeAuthSessionIfRefreshTokenMatches,
} from './sessionStore'

const ITEM = 'com.quorvelapp.auth/quorvelapp'
const session = (refreshToken: string, userId = 'ann'): AuthSession => ({
  accessToken: `access-${refreshToken}`,
  refreshToken,
  accessExpiresAt: '2030-01-01T00:00:00Z',
  refreshExpiresAt: '2031-01-01T00:00:00Z',
  cachedUser: { id: userId },
})

beforeEach(() => phone.secrets.clear())

test('a read sees the writes asked for before it, also after one that failed', async () => {
  vi.spyOn(secrets, 'write').mockRejectedValueOnce(new Error('locked'))
  const failing = writeAuthSession(session('r0'))
  const written = writeAuthSession(session('r1'))
  expect(await readAuthSession()).toEqual(session('r1'))
  await expect(failing).rejects.toThrow('locked')
  await written
})

test.each(['', 'no json', 'null', '[]', JSON.stringify({ ...session('r1'), refreshToken: '' })])(
  'what is stored as %j is no session',
  async text => {
    phone.secrets.set(ITEM, text)
    expect(await readAuthSession()).toBeNull()
    expect(await writeAuthSessionIfRefreshTokenMatches('', session('r2'))).toBe(false)
  },
)

test('a change is refused when the session has changed since', async () => {
  await writeAuthSession(session('r1'))
  const results = await Promise.all([
    writeAuthSessionIfRefreshTokenMatches('r1', session('r2')),
    writeAuthSessionIfRefreshTokenMatches('r1', session('r3')),
    clearAuthSessionIfRefreshTokenMatches('r1'),
  ])
  expect(results).toEqual([true, false, false])
  expect(await readAuthSession()).toEqual(session('r2'))
  expect(await clearAuthSessionIfRefreshTokenMatches('r2')).toBe(true)
  expect(await readAuthSession()).toBeNull()
})

test('a fresh user record joins the newer tokens of its account and no other account', async () => {
  await writeAuthSession(session('r2'))
  expect(await cacheAuthSessionUser(session('r1'), { id: 'ann', email: 'ann@kitchen.example' })).toBe(true)
  const stored = await readAuthSession()
  expect(stored).toEqual({ ...session('r2'), cachedUser: { id: 'ann', email: 'ann@kitchen.example' } })
  expect(await cacheAuthSessionUser(session('r9', 'ben'), { id: 'ben' })).toBe(false)
  expect(await readAuthSession()).toEqual(stored)
})

test('only an object counts as the cached user', () => {
  for (const cachedUser of [undefined, null, 'ann']) {
    expect(readCachedAuthSessionUser({ ...session('r1'), cachedUser } as AuthSession)).toBeNull()
  }
})
