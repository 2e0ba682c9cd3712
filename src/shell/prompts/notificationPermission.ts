import {
  getMealReminderPermissionStatus,
  requestMealReminderPermission,
} from '../../planning/reminders/mealReminders'
import { clock } from '../../platform/clock'
import { storage } from '../../platform/storage'

const RELEASE_214_NOTIFICATION_PERMISSION_KEY = 'notification_permission_requested_release_2_1_4_v1'

let pending: Promise<boolean> | undefined

/**
 * Asks for the permission to show notifications, once in the life of an installation. True when the user has
 * answered just now; never fails. Whoever calls while the question is on the screen gets its answer, not a second
 * question.
 */
export function requestRelease214NotificationPermissionOnce(): Promise<boolean> {
  pending ??= requestOnce()
    .catch(() => false)
    .finally(() => {
      pending = undefined
    })
  return pending
}

async function requestOnce(): Promise<boolean> {
  if (await storage.getItem(RELEASE_214_NOTIFICATION_PERMISSION_KEY)) return false
  const before = await getMealReminderPermissionStatus()
  if (before === 'undetermined') await requestMealReminderPermission()
  const now = before === 'undetermined' ? await getMealReminderPermissionStatus() : before
  // A question that was put aside comes again at the next start.
  if (now === 'undetermined' || now === 'unsupported') return false
  await storage.setItem(RELEASE_214_NOTIFICATION_PERMISSION_KEY, new Date(clock.now()).toISOString())
  return before === 'undetermined'
}
