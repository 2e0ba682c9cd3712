import type { ResolvedLanguage } from '../frame/languageChoice'
import {
  configureDishInviteNotificationChannel,
  registerRecipeImportPushToken,
} from '../import/importNotifications'
import { setDishInviteNotificationToken } from './dishInviteApi'

/** The back end tells this phone when everybody has answered, where it can. Never fails. */
export async function askForResultNotification(inviteId: string, language: ResolvedLanguage): Promise<void> {
  await configureDishInviteNotificationChannel(language).catch(() => {})
  const token = await registerRecipeImportPushToken()
  if (token) await setDishInviteNotificationToken(inviteId, token, language).catch(() => {})
}
