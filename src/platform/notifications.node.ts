import { randomUUID } from 'node:crypto'
import type {
  NotificationChannel,
  NotificationPermission,
  NotificationTap,
  PlannedNotification,
  ScheduledNotification,
} from './notifications'
import { phone } from './testPhone.node'

export type {
  NotificationChannel,
  NotificationPermission,
  NotificationTap,
  PlannedNotification,
  ScheduledNotification,
}

export function presentNotificationsWhileOpen(): void {}

export async function ensureNotificationChannel(_channel: NotificationChannel): Promise<void> {}

export const notificationPermission = async (): Promise<NotificationPermission> => phone.permission

export async function requestNotificationPermission(): Promise<NotificationPermission> {
  if (phone.permission === 'undetermined') phone.permission = phone.permissionAnswer
  return phone.permission
}

export async function scheduledNotifications(): Promise<ScheduledNotification[]> {
  return [...phone.notifications].filter(([, { at }]) => at).map(([id, { data }]) => ({ id, data }))
}

export async function scheduleNotification(notification: PlannedNotification): Promise<string> {
  const id = randomUUID()
  phone.notifications.set(id, notification)
  return id
}

export async function cancelScheduledNotification(id: string): Promise<void> {
  phone.notifications.delete(id)
}

/** Nobody touches a notification here. */
export const lastNotificationTap = (): NotificationTap | null => null

export function forgetLastNotificationTap(): void {}

export const subscribeNotificationTaps = (_listener: (tap: NotificationTap) => void) => () => {}
