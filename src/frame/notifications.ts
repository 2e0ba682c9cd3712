import { type PlannedNotification, scheduleNotification } from '../platform/notifications'

const WHOLE_ADDRESSES = ['/(tabs)/plan', '/(modals)/AddRecipe', '/recipe-pdf-export'] as const
const PLAN_DETAIL = '/(modals)/PlanDetail?id='
const INVITE_RESULTS = /^\/\(modals\)\/DishInviteResults\?inviteId=[^&#?]+$/

/** What a touched notification may open. */
export type NotificationAddress =
  | (typeof WHOLE_ADDRESSES)[number]
  | `${typeof PLAN_DETAIL}${string}`
  | `/(modals)/DishInviteResults?inviteId=${string}`

/** A notification can come from outside, so it can't send the user just anywhere. */
export function isNotificationAddress(address: unknown): address is NotificationAddress {
  if (WHOLE_ADDRESSES.some(whole => whole === address)) return true
  return typeof address === 'string' && (address.startsWith(PLAN_DETAIL) || INVITE_RESULTS.test(address))
}

export interface AppNotification extends PlannedNotification {
  data: { kind: string; url: NotificationAddress; [detail: string]: unknown }
}

/** Plans a notification, or shows it at once, and gives the id under which it can be cancelled. */
export const postNotification: (notification: AppNotification) => Promise<string> = scheduleNotification
