import { translators } from '../../src/frame/texts'
import { languageOfPush, type Push } from '../pushes'
import type { InviteDetails } from './inviteRequest'
import type { InviteRow } from './inviteStore'

/** What tells the cook that the last guest has answered; null when no phone wants to know. */
export function writeAllAnsweredPush({ id, details, push_token, push_language }: InviteRow): Push | null {
  if (!push_token) return null
  const { title }: InviteDetails = JSON.parse(details)
  const t = translators[languageOfPush(push_language)]
  return {
    to: push_token,
    title: t('notifications.allAnswered'),
    body: t('notifications.allAnsweredBody', title),
    sound: 'default',
    channelId: 'dish-invites',
    data: { kind: 'dish_invite_answered', url: `/(modals)/DishInviteResults?inviteId=${id}` },
  }
}
