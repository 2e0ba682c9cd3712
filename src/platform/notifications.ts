import * as Notifications from 'expo-notifications'
import { storage } from './storage'

export interface NotificationChannel {
  id: string
  name: string
  description: string
  /** Of the phone's signal light: "#D97757". */
  lightColor: string
  /** Makes no sound and doesn't vibrate. */
  quiet?: boolean
}

export interface PlannedNotification {
  title: string
  body: string
  data: Record<string, unknown>
  channelId: string
  /** Comes without a sound; on a phone its channel has to be quiet too. */
  silent?: boolean
  /** When it is shown; at once when left out. */
  at?: Date
}

export interface ScheduledNotification {
  id: string
  data: Record<string, unknown>
}

/** The user touched a notification. */
export interface NotificationTap {
  /** Names the notification, so that one touch that is reported twice can be told. */
  id: string
  data: Record<string, unknown>
}

export type NotificationPermission = 'granted' | 'denied' | 'undetermined'

/** Shows notifications also while the app is open: with sound and banner, kept in the list, no badge. */
export function presentNotificationsWhileOpen(): void {
  Notifications.setNotificationHandler({
    handleNotification: async () => ({
      shouldPlaySound: true,
      shouldSetBadge: false,
      shouldShowBanner: true,
      shouldShowList: true,
    }),
  })
}

/** Creates the channel or brings it up to date. What the user has changed in the system settings stays. */
export async function ensureNotificationChannel(channel: NotificationChannel): Promise<void> {
  const { id, name, description, lightColor, quiet } = channel
  const { DEFAULT, LOW } = Notifications.AndroidImportance
  await Notifications.setNotificationChannelAsync(id, {
    name,
    description,
    lightColor,
    ...(quiet
      ? { importance: LOW, sound: null, vibrationPattern: null, enableVibrate: false }
      : { importance: DEFAULT, vibrationPattern: [0, 180] }),
  })
}

const ASKED_KEY = 'notification_permission_asked'

export async function notificationPermission(): Promise<NotificationPermission> {
  const { status, canAskAgain } = await Notifications.getPermissionsAsync()
  // Since Android 13 notifications are off until the user has been asked, which is reported as a refusal.
  const maybeUnasked = status === 'denied' && canAskAgain
  return maybeUnasked && (await storage.getItem(ASKED_KEY)) === null ? 'undetermined' : status
}

/** Asks the user, where the system still lets an app ask. */
export async function requestNotificationPermission(): Promise<NotificationPermission> {
  const { status } = await Notifications.requestPermissionsAsync()
  await storage.setItem(ASKED_KEY, '1')
  return status
}

export async function scheduledNotifications(): Promise<ScheduledNotification[]> {
  const requests = await Notifications.getAllScheduledNotificationsAsync()
  return requests.map(request => ({ id: request.identifier, data: request.content.data ?? {} }))
}

/** Gives the id under which the notification can be cancelled. */
export async function scheduleNotification(notification: PlannedNotification): Promise<string> {
  const { title, body, data, channelId, silent, at } = notification
  return Notifications.scheduleNotificationAsync({
    content: { title, body, data, sound: !silent },
    trigger: at
      ? { type: Notifications.SchedulableTriggerInputTypes.DATE, date: at, channelId }
      : { channelId },
  })
}

export const cancelScheduledNotification = (id: string): Promise<void> =>
  Notifications.cancelScheduledNotificationAsync(id)

/** The touch that the system still remembers, for example the one that started the app. */
export function lastNotificationTap(): NotificationTap | null {
  const response = Notifications.getLastNotificationResponse()
  return response ? toTap(response) : null
}

export function forgetLastNotificationTap(): void {
  Notifications.clearLastNotificationResponse()
}

export function subscribeNotificationTaps(listener: (tap: NotificationTap) => void): () => void {
  const subscription = Notifications.addNotificationResponseReceivedListener(response =>
    listener(toTap(response)),
  )
  return () => subscription.remove()
}

function toTap(response: Notifications.NotificationResponse): NotificationTap {
  const { identifier, content } = response.notification.request
  return { id: identifier, data: content.data ?? {} }
}
