import { captureCurrentCloudBackupSnapshot } from '../../backup/cloud/captureSnapshot'
import { readKitchenProfile } from '../../data/kitchenProfile'
import { findGonePictures } from '../../data/pictureFiles'
import type { Recipe } from '../../domain/records'
import { clock } from '../../platform/clock'
import { hasCurrentCloudBackupForLocalData } from '../backedUpPictures/currentBackup'
import {
  type PreparedInviteBackupImages,
  prepareDishInviteBackupImages,
} from '../backedUpPictures/inviteBackupImages'
import { preparedImagesForSnapshot } from '../backedUpPictures/inviteRecipeMedia'
import { resolveInviteBackupSnapshot } from '../backedUpPictures/resolveInviteSnapshot'
import type { DishInvite, DishInviteCreateRequest, OfferedDish } from '../dishInvite'
import { createStandaloneDishInvitePlanId } from '../dishInviteApi'
import { type DishInviteDiagnosticEmitter, emitInviteDiagnostic } from '../inviteDiagnostics'
import { countUnbackedDishInviteImages, prepareDishInviteAvatarDataUrl } from '../inviteImages'
import { travelsInInvite } from '../invitePictureAddress'
import { createDishInviteWithRecipes } from './createInvite'
import { uploadMissingInviteImages } from './missingCovers'

/** What the cook has decided. */
export interface InviteDetails
  extends Pick<
    DishInviteCreateRequest,
    | 'title'
    | 'invite_note'
    | 'meal_date'
    | 'meal_type'
    | 'meal_label'
    | 'max_picks'
    | 'max_responses'
    | 'categories'
  > {
  /** The plan that the invite is for; empty when it began without one. */
  planId: string
  /** In the order in which they were selected. */
  recipes: Recipe[]
}

export interface InviteSender {
  userId: string | undefined
  /** As the user has chosen them: a backup holds these, too. */
  language: string
  theme: string
  diagnostic: DishInviteDiagnosticEmitter
  /** Ends the work; an invite that stands by then is deleted again. */
  signal: AbortSignal
}

/** Guests would see dishes without their pictures: a cloud backup has to come first. */
export class BackupNeededError extends Error {
  override name = 'BackupNeededError'
  readonly pictures: number

  constructor(pictures: number) {
    super('INVITE_BACKUP_NEEDED')
    this.pictures = pictures
  }
}

/** Makes the invite on the back end, pictures included. */
export async function sendInvite(
  details: InviteDetails,
  sender: InviteSender,
): Promise<{ invite: DishInvite; shareUrl: string }> {
  const { planId, recipes, ...texts } = details
  const { meal_date, meal_type } = details
  const { diagnostic, signal } = sender
  const kitchen = await readKitchenProfile()
  const backup = await findBackup(recipes, sender)
  const { mediaDigests, thumbnailDigests } = backup
  if (!backup.isCurrent) {
    const covers = recipes.map(({ image }) => image?.trim() ?? '')
    // No backup brings back what the phone has lost.
    const gone = await findGonePictures(covers.filter(cover => !mediaDigests.has(cover)))
    const pictures = countUnbackedDishInviteImages(covers, new Set([...mediaDigests.keys(), ...gone]))
    if (pictures > 0) throw new BackupNeededError(pictures)
  }
  const request: DishInviteCreateRequest = {
    local_plan_id: planId || createStandaloneDishInvitePlanId(meal_date, meal_type),
    ...texts,
    kitchen_name: kitchen.name,
    kitchen_avatar_url:
      backup.avatar ?? (await prepareDishInviteAvatarDataUrl(kitchen.avatarUri).catch(() => '')),
    allow_custom_dish: false,
    expires_in_days: 3,
    candidates: recipes.map(recipe => offerDish(recipe, meal_type, backup)),
  }
  const { confirmedRevision, isCurrent, sources } = backup
  const created = await createDishInviteWithRecipes(request, recipes, {
    confirmedRevision,
    backupSources: isCurrent ? sources : undefined,
    diagnostic,
    signal,
  })
  if (confirmedRevision === undefined) {
    // Guests can choose without them, so nobody waits.
    const known = new Set([...mediaDigests.keys(), ...thumbnailDigests.keys()])
    uploadMissingInviteImages(created.invite, recipes, known).catch(() => {})
  }
  return created
}

interface KnownBackup extends PreparedInviteBackupImages {
  /** It holds all that is on this phone. */
  isCurrent: boolean
  /** Where that is proven: the revision of the data, and the kitchen's picture as it was then. */
  confirmedRevision?: number
  avatar?: string
}

/** What the cook's cloud backup knows of the recipes' pictures. */
async function findBackup(
  recipes: Recipe[],
  { userId, language, theme, diagnostic }: InviteSender,
): Promise<KnownBackup> {
  if (!userId) {
    return { isCurrent: false, mediaDigests: new Map(), thumbnailDigests: new Map(), sources: new Map() }
  }
  const isBackedUp = () => hasCurrentCloudBackupForLocalData(userId, diagnostic)
  const binding = await resolveInviteBackupSnapshot(
    userId,
    recipes.map(({ id }) => id),
    isBackedUp,
    () => captureCurrentCloudBackupSnapshot(language, theme),
    diagnostic,
    // Without that proof the backup is asked picture by picture.
  ).catch(() => null)
  if (binding) {
    return {
      ...preparedImagesForSnapshot(binding, recipes),
      isCurrent: true,
      confirmedRevision: binding.revision,
      avatar: binding.kitchenAvatarDataUrl,
    }
  }
  emitInviteDiagnostic(diagnostic, 'old_prepare_start')
  const start = clock.now()
  let gate_wait_ms = 0
  const onStart = () => {
    gate_wait_ms = clock.now() - start
    emitInviteDiagnostic(diagnostic, 'old_prepare_active', { gate_wait_ms })
  }
  const [images, isCurrent] = await Promise.all([
    prepareDishInviteBackupImages(recipes, onStart),
    isBackedUp(),
  ])
  const work_ms = clock.now() - start - gate_wait_ms
  emitInviteDiagnostic(diagnostic, 'old_prepare_end', {
    gate_wait_ms,
    work_ms,
    source_count: images.sources.size,
  })
  return { ...images, isCurrent }
}

function offerDish(
  { id, name, category, image, description = '' }: Recipe,
  meal_type: string,
  { mediaDigests, thumbnailDigests }: PreparedInviteBackupImages,
): OfferedDish {
  const cover = image?.trim() ?? ''
  const [whole, small] = [mediaDigests.get(cover), thumbnailDigests.get(cover)]
  const digest = whole ?? small
  return {
    source_recipe_id: id,
    name,
    category,
    meal_type,
    description,
    image_url: !digest && travelsInInvite(cover) ? cover : '',
    ...(digest && { image_asset_sha256: digest }),
    ...(whole && small && { image_thumbnail_asset_sha256: small }),
  }
}
