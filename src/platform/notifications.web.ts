import { libraryAccess } from './libraryAccess'
import type {
  NotificationChannel,
  NotificationPermission,
  NotificationTap,
  PlannedNotification,
  ScheduledNotification,
} from './notifications'
import { randomUUID } from './random'

export type {
  NotificationChannel,
  NotificationPermission,
  NotificationTap,
  PlannedNotification,
  ScheduledNotification,
}

// A browser shows notifications only while a page is open. Planned ones are kept until then; one whose time
// passed while the app was closed is dropped.
const STORAGE_KEY = 'planned_notifications'
const LOOK_EVERY_MS = 5000

interface KeptNotification extends Omit<PlannedNotification, 'at'> {
  id: string
  at: number
}

let lastTap: NotificationTap | null = null

export function presentNotificationsWhileOpen(): void {
  // Of several windows only the one that holds the library reminds of its meals.
  void libraryAccess().then(presentDueNotifications)
}

function presentDueNotifications(): void {
  keep(kept().filter(notification => notification.at > Date.now()))
  setInterval(() => {
    const due = kept().filter(notification => notification.at <= Date.now())
    if (due.length === 0) return
    keep(kept().filter(notification => notification.at > Date.now()))
    for (const { id, ...notification } of due) {
      show(id, notification).catch(error => console.error('Notification not shown:', error))
    }
  }, LOOK_EVERY_MS)
}

export async function ensureNotificationChannel(_channel: NotificationChannel): Promise<void> {}

export async function notificationPermission(): Promise<NotificationPermission> {
  if (!('Notification' in window)) return 'denied'
  return toPermission(Notification.permission)
}

export async function requestNotificationPermission(): Promise<NotificationPermission> {
  if (!('Notification' in window)) return 'denied'
  return toPermission(await Notification.requestPermission())
}

export async function scheduledNotifications(): Promise<ScheduledNotification[]> {
  return kept().map(({ id, data }) => ({ id, data }))
}

export async function scheduleNotification({ at, ...notification }: PlannedNotification): Promise<string> {
  const id = randomUUID()
  if (at) keep([...kept(), { ...notification, id, at: at.getTime() }])
  else await show(id, notification)
  return id
}

export async function cancelScheduledNotification(id: string): Promise<void> {
  keep(kept().filter(notification => notification.id !== id))
}

export const lastNotificationTap = (): NotificationTap | null => lastTap

export function forgetLastNotificationTap(): void {
  lastTap = null
}

export function subscribeNotificationTaps(listener: (tap: NotificationTap) => void): () => void {
  const onMessage = ({ data }: MessageEvent<{ tappedNotification?: NotificationTap }>) => {
    if (!data.tappedNotification) return
    lastTap = data.tappedNotification
    listener(lastTap)
  }
  navigator.serviceWorker.addEventListener('message', onMessage)
  return () => navigator.serviceWorker.removeEventListener('message', onMessage)
}

async function show(
  id: string,
  { title, body, data, silent }: Omit<PlannedNotification, 'at'>,
): Promise<void> {
  const worker = await navigator.serviceWorker.ready
  await worker.showNotification(title, { body, data, silent, tag: id })
}

const toPermission = (answer: globalThis.NotificationPermission): NotificationPermission =>
  answer === 'default' ? 'undetermined' : answer

const kept = (): KeptNotification[] => JSON.parse(localStorage.getItem(STORAGE_KEY) ?? '[]')
const keep = (notifications: KeptNotification[]) =>
  localStorage.setItem(STORAGE_KEY, JSON.stringify(notifications))
