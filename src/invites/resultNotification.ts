/*
 * Registers this phone for word of an invite's result: first the notification channel, then the
 * push token, then the token's way to the back end together with the language.
 */
import { findPushToken } from '../backend/pushToken'
import type { ResolvedLanguage } from '../frame/languageChoice'
import { translators } from '../frame/texts'
import { ensureNotificationChannel } from '../platform/notifications'
import { setDishInviteNotificationToken } from './dishInviteApi'

/** The back end tells this phone when everybody has answered, where it can. Never fails. */
export async function askForResultNotification(inviteId: string, language: ResolvedLanguage): Promise<void> {
  // A channel that can't be set up doesn't keep the token from being sent.
  await configureChannel(language).catch(() => {})
  const token = await findPushToken()
  // Without a token there is nothing to register, and the invite simply goes without a
  // notification.
  if (token) await setDishInviteNotificationToken(inviteId, token, language).catch(() => {})
}

/**
 * Android shows a channel's name and description in its settings, so both are in the user's
 * language.
 */
function configureChannel(language: ResolvedLanguage): Promise<void> {
  const t = translators[language]
  return ensureNotificationChannel({
    id: 'dish-invites',
    name: t('notifications.dishInvites'),
    description: t('notifications.dishInvitesDesc'),
    lightColor: '#D97757',
  })
}
