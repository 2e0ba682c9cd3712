import { notificationPermission } from '../platform/notifications'
import { canReceivePushes, requestPushToken } from '../platform/pushes'
import { storage } from '../platform/storage'
import { settings } from './settings'

const PUSH_TOKEN_KEY = 'recipe_import_expo_push_token_v1'
const PUSH_TOKEN = /^Expo(nent)?PushToken\[[^\]]+\]$/

/** The address by which the back end can notify this phone, where there is one. Never fails and never asks the user. */
export async function findPushToken(): Promise<string | null> {
  if (!canReceivePushes()) return null
  try {
    const known = (await storage.getItem(PUSH_TOKEN_KEY).catch(() => null))?.trim() ?? ''
    if (PUSH_TOKEN.test(known)) return known
    if (!settings.pushProjectId || (await notificationPermission()) !== 'granted') return null
    const token = (await requestPushToken(settings.pushProjectId)).trim()
    if (!PUSH_TOKEN.test(token)) return null
    await storage.setItem(PUSH_TOKEN_KEY, token)
    return token
  } catch {
    return null
  }
}
