import { afterEach, beforeEach, expect, test } from 'vitest'
import { callApi, signIn, startTestServer, type TestServer } from '../testing'

const MINUTE = 60_000
const email = 'ann@example.com'

let server: TestServer
beforeEach(async () => {
  server = await startTestServer()
})
afterEach(() => server.close())

const from = (address: string) => ({ 'X-Forwarded-For': address })
const requestCode = (headers = {}) =>
  callApi(server, 'POST /api/auth/email/request-code', { body: { email }, headers })
const verify = (code: string, headers = {}) =>
  callApi(server, 'POST /api/auth/email/verify-code', { body: { email, code, device_id: '' }, headers })
const refresh = (refresh_token: string) =>
  callApi(server, 'POST /api/auth/refresh', { body: { refresh_token } })
const me = (token: string) => callApi(server, 'GET /api/auth/me', { token })

test('a code signs in once', async () => {
  expect((await requestCode()).body).toEqual({ cooldown_seconds: 60 })
  const code = server.lastCode(email)
  const { body } = await verify(code)
  expect((await me(body.access_token)).body.user).toEqual({
    id: body.user.id,
    email,
    cloud_backup_onboarding: { state: 'unseen', remind_after: null },
  })
  expect((await verify(code)).status).toBe(400)
  expect((await signIn(server, email)).user.id).toBe(body.user.id)
})

test('a code expires, and is refused after too many wrong tries', async () => {
  await requestCode()
  const old = server.lastCode(email)
  server.passTime(10 * MINUTE)
  expect((await verify(old)).body.detail).toBe('验证码已失效，请重新获取')

  await requestCode()
  const code = server.lastCode(email)
  for (let tries = 0; tries < 5; tries += 1) expect((await verify('wrong')).body.detail).toBe('验证码不正确')
  expect((await verify(code)).body.detail).toBe('错误次数过多，请重新获取验证码')
})

test('an address that could command the terminal gets no code', async () => {
  const body = { email: 'ann\u001B[2J@example.com' }
  expect((await callApi(server, 'POST /api/auth/email/request-code', { body })).status).toBe(400)
})

test('codes are sent once a minute and five times an hour', async () => {
  await requestCode()
  const early = await requestCode()
  expect(early.status).toBe(429)
  expect(Number(early.headers.get('Retry-After'))).toBeCloseTo(60, -1)
  for (let sent = 1; sent < 5; sent += 1) {
    server.passTime(MINUTE)
    expect((await requestCode()).status).toBe(200)
  }
  server.passTime(MINUTE)
  expect((await requestCode()).status).toBe(429)
})

test('strangers who ask for codes and enter wrong ones keep nobody from signing in', async () => {
  const [home, stranger, underway] = [from('203.0.113.5'), from('198.51.100.66'), from('192.0.2.7')]
  for (let sent = 0; sent < 5; sent += 1) {
    expect((await requestCode(stranger)).status).toBe(200)
    server.passTime(MINUTE)
  }
  expect((await requestCode(stranger)).status).toBe(429)

  expect((await requestCode(home)).status).toBe(200)
  const code = server.lastCode(email)
  server.passTime(MINUTE)
  await requestCode(from('198.51.100.67'))
  for (let tries = 0; tries < 30; tries += 1) {
    await verify('wrong', stranger)
    await verify('wrong', from(`198.51.100.${100 + tries}`))
  }
  // The phone has left its network meanwhile, and asks again.
  expect((await verify(code, underway)).body.detail).toBe('错误次数过多，请重新获取验证码')
  expect((await requestCode(underway)).status).toBe(200)
  expect((await verify(server.lastCode(email), underway)).status).toBe(200)
  expect((await verify(code, home)).status).toBe(200)
})

test('a phone that changes its network still signs in with its code', async () => {
  const [wifi, mobile] = [from('203.0.113.5'), from('192.0.2.7')]
  await requestCode(wifi)
  expect((await verify(server.lastCode(email), mobile)).status).toBe(200)
  await requestCode(wifi)
  await requestCode(mobile)
  expect((await verify(server.lastCode(email), wifi)).status).toBe(200)
})

test('tokens rotate, and a replaced one only helps while its successor is unused', async () => {
  const first = await signIn(server, email)
  server.fail('POST /api/auth/refresh', { cut: 'after' })
  await expect(refresh(first.refresh_token)).rejects.toThrow()
  const { body: second } = await refresh(first.refresh_token)
  expect((await me(first.access_token)).status).toBe(200)
  expect((await me(second.access_token)).status).toBe(200)
  expect((await refresh(first.refresh_token)).status).toBe(401)
  expect((await refresh(second.access_token)).status).toBe(401)

  server.passTime(61 * MINUTE)
  expect((await me(second.access_token)).status).toBe(401)
  expect((await refresh(second.refresh_token)).status).toBe(200)
})

test('a session outlives a restart of the server and ends with the sign-out', async () => {
  const { access_token: token, refresh_token } = await signIn(server, email)
  await server.stop()
  await expect(me(token)).rejects.toThrow()
  await server.start()
  expect((await me(token)).status).toBe(200)
  expect((await callApi(server, 'POST /api/auth/logout', { token })).status).toBe(200)
  expect((await me(token)).status).toBe(401)
  expect((await refresh(refresh_token)).status).toBe(401)
})
