import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { clock, passTime } from '../platform/clock.node'
import {
  authorizedRequest,
  fetchCurrentUser,
  logoutAccount,
  publicRequest,
  requestEmailCode,
  verifyEmailCode,
} from './accountApi'
import { type RunningBackEnd, startBackEnd } from './runningBackEnd'
import { type ScriptedReply, scriptBackEnd } from './scriptedBackEnd'
import { type AuthSession, clearAuthSession, readAuthSession, writeAuthSession } from './sessionStore'

const HOUR = 3_600_000
const CHANGED = { name: 'AuthSessionChangedError', message: '登录状态已变更，请重试' }

let backEnd: RunningBackEnd
beforeAll(async () => {
  backEnd = await startBackEnd()
})
afterAll(() => backEnd.close())
beforeEach(async () => {
  // Past the time in which no second code is sent to an address.
  backEnd.passTime(HOUR)
  await backEnd.signIn('ann@kitchen.example')
  backEnd.requestsTo('/')
})
afterEach(() => vi.unstubAllGlobals())

async function storedSession(): Promise<AuthSession> {
  const session = await readAuthSession()
  if (!session) throw new Error('Nobody is signed in')
  return session
}

/** Lets the access token end so many seconds from now, by the phone's clock. */
async function expireIn(seconds: number): Promise<AuthSession> {
  const accessExpiresAt = new Date(clock.now() + seconds * 1000).toISOString()
  const session = { ...(await storedSession()), accessExpiresAt }
  await writeAuthSession(session)
  return session
}

test('signs in with the code, once, and says why another one is refused', async () => {
  await clearAuthSession()
  await requestEmailCode('ben@kitchen.example')
  const code = backEnd.lastCode('ben@kitchen.example')
  const wrong = code === '000000' ? '111111' : '000000'
  await expect(verifyEmailCode('ben@kitchen.example', wrong)).rejects.toMatchObject({
    name: 'AccountApiHttpError',
    status: 400,
    message: '验证码不正确',
  })
  expect(await readAuthSession()).toBeNull()
  const { user, session } = await verifyEmailCode('ben@kitchen.example', code, 'phone-1')
  expect(user.email).toBe('ben@kitchen.example')
  expect(await readAuthSession()).toEqual(session)
  expect(await fetchCurrentUser()).toEqual(user)
  await expect(verifyEmailCode('ben@kitchen.example', code)).rejects.toMatchObject({ status: 400 })
})

test('calls that meet an expired token share one refresh and are made again', async () => {
  const before = await storedSession()
  backEnd.passTime(2 * HOUR)
  await Promise.all([fetchCurrentUser(), fetchCurrentUser(), fetchCurrentUser()])
  expect(backEnd.requestsTo('/api/auth/refresh')).toBe(1)
  expect((await storedSession()).refreshToken).not.toBe(before.refreshToken)
})

test.each([
  [119, 1],
  [121, 0],
])('a token that ends in %i s is refreshed %i times before the call', async (seconds, refreshes) => {
  await expireIn(seconds)
  await fetchCurrentUser()
  expect(backEnd.requestsTo('/api/auth/refresh')).toBe(refreshes)
})

test('an early refresh that fails costs nothing while the old token holds', async () => {
  const session = await expireIn(60)
  backEnd.fail('POST /api/auth/refresh', { status: 503 })
  backEnd.fail('POST /api/auth/refresh', { cut: 'before' })
  expect((await fetchCurrentUser()).email).toBe('ann@kitchen.example')
  passTime(61_000)
  await expect(fetchCurrentUser()).rejects.toThrow('网络请求失败，请稍后重试')
  expect((await storedSession()).refreshToken).toBe(session.refreshToken)
})

test.each([400, 401, 403])('a refresh token refused with %i signs out', async status => {
  await expireIn(0)
  backEnd.fail('POST /api/auth/refresh', { status })
  await expect(fetchCurrentUser()).rejects.toMatchObject({ name: 'AccountApiHttpError', status })
  expect(await readAuthSession()).toBeNull()
  await expect(fetchCurrentUser()).rejects.toThrow('请先登录')
})

test('a refused refresh token gives way to the newer session of the same account, not of another', async () => {
  const refuseAfterSignIn = (email: string) =>
    backEnd.fail('POST /api/auth/refresh', { status: 401, meanwhile: () => backEnd.signIn(email) })
  backEnd.passTime(HOUR / 2)
  await expireIn(0)
  refuseAfterSignIn('ann@kitchen.example')
  expect((await fetchCurrentUser()).email).toBe('ann@kitchen.example')

  await expireIn(0)
  refuseAfterSignIn('eve@kitchen.example')
  await expect(fetchCurrentUser()).rejects.toMatchObject(CHANGED)
  expect((await storedSession()).cachedUser?.email).toBe('eve@kitchen.example')
})

test('a token refused twice signs out', async () => {
  backEnd.fail('GET /api/auth/me', { status: 401, times: 2 })
  await expect(fetchCurrentUser()).rejects.toThrow('登录已过期，请重新登录')
  expect(await readAuthSession()).toBeNull()
})

test.each([200, 500])('an answer (%i) for one account never reaches the next one', async status => {
  const meanwhile = () => backEnd.signIn(`next-${status}@kitchen.example`)
  backEnd.fail('GET /api/auth/me', { meanwhile, status: status === 200 ? undefined : status })
  await expect(authorizedRequest('/api/auth/me')).rejects.toMatchObject(CHANGED)
})

test('signing out without a network still signs this phone out', async () => {
  await backEnd.stop()
  await expect(logoutAccount()).rejects.toThrow('网络请求失败，请稍后重试')
  expect(await readAuthSession()).toBeNull()
  await backEnd.start()
})

test('a refresh may leave out what stays the same', async () => {
  const session = await expireIn(0)
  scriptBackEnd([200, { access_token: 'new', access_expires_at: 'later' }], [200, { user: { id: 'ann' } }])
  await authorizedRequest('/api/auth/me')
  expect(await storedSession()).toEqual({ ...session, accessToken: 'new', accessExpiresAt: 'later' })
})

test("a public network's log-in page signs nobody out", async () => {
  const session = await expireIn(0)
  scriptBackEnd([200, '<html>Welcome to the station</html>'])
  await expect(fetchCurrentUser()).rejects.toThrow('网络请求失败，请稍后重试')
  expect(await readAuthSession()).toEqual(session)
})

test.each<[ScriptedReply, object]>([
  [[502, '<html>'], { status: 502, message: '网络请求失败，请稍后重试', code: undefined }],
  [[400, { detail: '太快了' }], { status: 400, message: '太快了', code: undefined }],
  [
    [409, { detail: { message: '已更新', code: 'CHANGED', code_reusable: true } }],
    { status: 409, message: '已更新', code: 'CHANGED', codeReusable: true },
  ],
  [[422, { detail: { message: 5, code: 5 } }], { message: '网络请求失败，请稍后重试', code: undefined }],
])('a refusal %j is told as such', async (reply, error) => {
  scriptBackEnd(reply)
  await expect(publicRequest('/api/kitchen')).rejects.toMatchObject(error)
})

test('an empty success is an empty answer', async () => {
  scriptBackEnd([200])
  expect(await publicRequest('/api/kitchen')).toEqual({})
})
