import { beforeEach, expect, test } from 'vitest'
import type { NotificationPermission } from '../../platform/notifications'
import { phone, takeNewPhone } from '../../platform/testPhone.node'
import { requestRelease214NotificationPermissionOnce } from './notificationPermission'

beforeEach(takeNewPhone)

test.each<
  [before: NotificationPermission, answer: NotificationPermission, isAnswered: boolean, isDone: boolean]
>([
  ['undetermined', 'granted', true, true],
  ['undetermined', 'denied', true, true],
  ['undetermined', 'undetermined', false, false],
  ['granted', 'denied', false, true],
  ['denied', 'granted', false, true],
])('permission %s, answered %s', async (before, answer, isAnswered, isDone) => {
  Object.assign(phone, { permission: before, permissionAnswer: answer })
  // A second call joins the question that is on the screen.
  const answers = [
    requestRelease214NotificationPermissionOnce(),
    requestRelease214NotificationPermissionOnce(),
  ]
  expect(await Promise.all(answers)).toEqual([isAnswered, isAnswered])
  expect(phone.values.size > 0).toBe(isDone)

  phone.permission = 'undetermined'
  phone.permissionAnswer = 'granted'
  expect(await requestRelease214NotificationPermissionOnce()).toBe(!isDone)
})
