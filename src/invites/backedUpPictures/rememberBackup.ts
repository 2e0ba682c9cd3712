import type { MatchingBackup } from '../../backup/matchingBackup'
import { readKitchenProfile } from '../../data/kitchenProfile'
import { prepareDishInviteAvatarDataUrl } from '../inviteImages'
import { persistCompletedInviteSnapshot } from './inviteBinding'
import { recipeMediaForSnapshot } from './inviteRecipeMedia'

/** Lets invites take the recipes' pictures from this backup until something changes. */
export async function rememberBackupForInvites(match: MatchingBackup): Promise<void> {
  const { userId, deviceId, revision, backup, recipes, media } = match
  const { avatarUri } = await readKitchenProfile()
  const avatar = await prepareDishInviteAvatarDataUrl(avatarUri).catch(() => '')
  const recipeMedia = recipeMediaForSnapshot(recipes, media)
  await persistCompletedInviteSnapshot(userId, deviceId, revision, backup, recipeMedia, avatar)
}
