import { shareLink } from '../frame/shareLink'
import type { DishInvite } from './dishInvite'

const SHARE_TITLE = 'Quorvel·邀请点餐'

/** What goes out in place of a link. */
export const inviteShareText = (
  { title, invite_note }: Pick<DishInvite, 'title' | 'invite_note'>,
  shareUrl: string,
): string => [title, invite_note, shareUrl].filter(Boolean).join('\n')

/** Offers the link to other apps; chats show its page's title and picture by themselves. Without a link, the text. */
export const shareDishInvite = (text: string, url: string) =>
  shareLink(url, { text: url.trim() || text.trim(), title: SHARE_TITLE, copied: 'invite.linkCopied' })
