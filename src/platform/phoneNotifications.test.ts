/*
 * Checks what the phone's side reports while the system answers `denied` but would still let the
 * app ask.
 */
import { beforeEach, expect, test, vi } from 'vitest'
// With its ending: the phone's side, not the one for tests.
import { notificationPermission, requestNotificationPermission } from './notifications.js'
import { takeNewPhone } from './testPhone.node'

const system = vi.hoisted(() => ({ status: 'denied', canAskAgain: true }))
vi.mock('expo-notifications', () => ({
  getPermissionsAsync: async () => system,
  requestPermissionsAsync: async () => system,
}))

beforeEach(takeNewPhone)

test('Android 13 reports a refusal before anybody was asked', async () => {
  // The system's answer is the same in all three calls; only the request in between turns
  // `undetermined` into `denied`.
  expect(await notificationPermission()).toBe('undetermined')
  expect(await requestNotificationPermission()).toBe('denied')
  expect(await notificationPermission()).toBe('denied')
})
