import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { phone, setPhoneActive } from '../platform/testPhone.node'
import { createAccount } from './account'
import { type RunningBackEnd, startBackEnd } from './runningBackEnd'
import { clearAuthSession, readAuthSession, writeAuthSession } from './sessionStore'

const HOUR = 3_600_000

let backEnd: RunningBackEnd
beforeAll(async () => {
  backEnd = await startBackEnd()
})
afterAll(() => backEnd.close())
beforeEach(async () => {
  backEnd.passTime(HOUR)
  await backEnd.signIn('ann@kitchen.example')
  phone.values.clear()
})

/** A start of the app, until it knows who is signed in. */
async function startApp() {
  const account = createAccount()
  const users: unknown[] = []
  account.subscribe(() => users.push(account.read().user?.email))
  const stop = account.start()
  await expect.poll(() => account.read().isLoading).toBe(false)
  return { account, users, stop }
}

/** What the usage events say about how the app started. */
async function recordedOutcomes() {
  await expect.poll(() => phone.values.has('user_behavior_events_v1')).toBe(true)
  const events = JSON.parse(phone.values.get('user_behavior_events_v1') ?? '[]')
  return events.map((event: { payload: { action: string; params?: object } }) => [
    event.payload.action,
    event.payload.params,
  ])
}

test('stays signed in over a restart and follows the account from then on', async () => {
  const { account, users, stop } = await startApp()
  expect(users[0]).toBe('ann@kitchen.example')
  expect(await recordedOutcomes()).toEqual([
    ['auth_session_restore_success', { source: 'server', had_cached_user: true }],
  ])
  await clearAuthSession()
  setPhoneActive(true)
  await expect.poll(() => account.read().user).toBeNull()
  expect(await recordedOutcomes()).toHaveLength(1)
  stop()
  expect(phone.activeListeners.size).toBe(0)
})

test('without a network the last known user stays', async () => {
  await backEnd.stop()
  const { account } = await startApp()
  expect(account.read().user?.email).toBe('ann@kitchen.example')
  expect(await recordedOutcomes()).toEqual([['auth_session_restore_success', { source: 'cached_user' }]])

  await expect(account.logout()).rejects.toThrow('网络请求失败，请稍后重试')
  expect(account.read().user).not.toBeNull()
  expect(await account.refreshUser()).toBeNull()
  expect(account.read().user).toBeNull()
  await backEnd.start()
})

test('without a network and a known user the question stays open until there is one', async () => {
  const session = await readAuthSession()
  if (session) await writeAuthSession({ ...session, cachedUser: undefined })
  await backEnd.stop()
  const { account } = await startApp()
  expect(account.read().user).toBeNull()
  expect(await recordedOutcomes()).toEqual([
    ['auth_session_restore_deferred', { source: 'network_unavailable' }],
  ])
  await backEnd.start()
  expect((await account.refreshUser())?.email).toBe('ann@kitchen.example')
})

test('a refused refresh token ends the stay', async () => {
  backEnd.passTime(91 * 24 * HOUR)
  const { account } = await startApp()
  expect(account.read().user).toBeNull()
  expect(await recordedOutcomes()).toEqual([['auth_session_restore_failed', { reason: 'session_rejected' }]])
})

test('signs in with an address in any form, and out again', async () => {
  await clearAuthSession()
  const { account } = await startApp()
  expect(await recordedOutcomes()).toEqual([['auth_session_restore_empty', undefined]])
  backEnd.passTime(HOUR)
  expect(await account.sendCode(' Ann@Kitchen.example')).toBe(60)
  await account.verifyCode(' Ann@Kitchen.example', backEnd.lastCode('ann@kitchen.example'))
  expect(account.read().user?.email).toBe('ann@kitchen.example')
  await account.logout()
  expect(account.read().user).toBeNull()
  expect(await readAuthSession()).toBeNull()
})
