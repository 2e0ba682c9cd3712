/*
 * Prepares the candidates from local recipes, posts them, and then uploads the pictures that the
 * back end still lacks. A failure before the POST leaves nothing to undo; one in the upload phase
 * deletes the invite and passes the original error on. The picture tasks and the abort signal
 * share one `trouble` object, whose first error is the one that counts.
 */
import { getCloudBackupLocalRevision } from '../../data/database'
import { announcePicture } from '../../data/picturesToSend'
import { getAllRecipes } from '../../data/recipeRows'
import type { Recipe } from '../../domain/records'
import { prepareRecipeShareImages } from '../../sharing/snapshot/preparedImages'
import type {
  DishInvite,
  DishInviteCandidate,
  DishInviteCreateRequest,
  InvitedRecipe,
  SentDish,
} from '../dishInvite'
import {
  completeDishInviteRecipeImages,
  createDishInvite,
  createDishInviteRecipeImageUploadUrls,
  deleteDishInvite,
  isStandaloneDishInvitePlanId,
  listDishInvites,
} from '../dishInviteApi'
import { type DishInviteDiagnosticEmitter, emitInviteDiagnostic } from '../inviteDiagnostics'
import { uploadDishInviteThumbnail } from '../inviteImages'
import { forEachInviteImageTask, type Trouble } from '../inviteImageTasks'
import { inviteSnapshot } from './previewCandidates'

/**
 * The limits nest, because pictures are sent from within a candidate's task: 2 candidates with 3
 * pictures each make up to 6 uploads at once.
 */
const CANDIDATES_AT_ONCE = 2
const PICTURES_AT_ONCE = 3
const MOST_DESCRIPTION = 240

interface CreationOptions {
  /** The phone's data was proven to equal its latest cloud backup at this revision: all pictures come from there. */
  confirmedRevision?: number
  /** By recipe, those whose pictures can all be taken from the backup. */
  backupSources?: ReadonlyMap<Recipe['id'], NonNullable<SentDish['recipe_image_sources']>>
  diagnostic?: DishInviteDiagnosticEmitter
  /** The cook doesn't want the invite any more. */
  signal?: AbortSignal
}

/**
 * Makes the invite, with all its recipes and their pictures. When something fails after it exists, it is deleted again:
 * no guest gets a link to half an invite.
 */
export async function createDishInviteWithRecipes(
  request: DishInviteCreateRequest,
  recipes: Recipe[],
  options: CreationOptions = {},
): Promise<{ invite: DishInvite; shareUrl: string }> {
  const { confirmedRevision, diagnostic, signal } = options
  const trouble: Trouble = {}
  const callOff = () => {
    // `??=` keeps the earliest error, so calling off after a failed upload doesn't hide why it
    // failed.
    trouble.first ??= { error: new Error('INVITE_CALLED_OFF') }
  }
  signal?.addEventListener('abort', callOff)
  // A signal that was aborted before the listener was added fires no event any more, so its state
  // is looked at too.
  if (signal?.aborted) callOff()

  const isProven = confirmedRevision !== undefined
  // With a confirmed revision the recipes passed in are ignored and read afresh, so that the check
  // below applies to exactly what is sent.
  const current = isProven ? await getAllRecipes() : recipes
  const recipeById = new Map(current.map(recipe => [recipe.id, recipe]))
  const candidates = request.candidates.map(dish => {
    const recipe = recipeById.get(dish.source_recipe_id)
    // One missing recipe stops the whole invite, still before the POST.
    if (!recipe) throw new Error('INVITE_RECIPE_MISSING')
    // Proven data takes its name, category and description from the stored recipe. Otherwise the
    // request's own wording stands.
    const { name, category, description = '' } = isProven ? recipe : dish
    const recipe_image_sources = options.backupSources?.get(recipe.id)
    return {
      ...dish,
      name,
      category,
      description: description.slice(0, MOST_DESCRIPTION),
      recipe_snapshot: inviteSnapshot(recipe),
      ...(recipe_image_sources && { recipe_image_sources }),
    }
  })
  // The comparison must come after the reading. In the other order, a change between the two steps
  // would go out as if the backup held it.
  if (isProven && (await getCloudBackupLocalRevision()) !== confirmedRevision) {
    throw new Error('INVITE_LOCAL_DATA_CHANGED')
  }
  // Calling off during the reads above is only noted in `trouble`. Throwing here keeps the invite
  // from being posted.
  if (trouble.first) throw trouble.first.error

  const created = await post({ ...request, candidates }, diagnostic)
  try {
    await completeRecipes(created.invite, candidates, recipeById, isProven, trouble)
  } catch (error) {
    // A failed deletion is swallowed, so that the caller gets the error that made the invite
    // unusable.
    await deleteDishInvite(created.invite.id).catch(() => {})
    throw error
  }
  return created
}

async function post(
  request: DishInviteCreateRequest<SentDish>,
  diagnostic: DishInviteDiagnosticEmitter | undefined,
): ReturnType<typeof createDishInvite> {
  emitInviteDiagnostic(diagnostic, 'post_start')
  try {
    const created = await createDishInvite(request)
    // Without `?.`, a reply that lacks its candidates would be reported as a failed POST, although
    // the back end has answered.
    const ready_count = created.invite.candidates?.filter(({ has_recipe_detail }) => has_recipe_detail).length
    emitInviteDiagnostic(diagnostic, 'post_end', { result: 'succeeded', ready_count })
    return created
  } catch (error) {
    const status = (error as { status?: unknown } | undefined)?.status
    // 0 means that the error carries no numeric status. A 503 is an answer and needs no clean-up,
    // but after a lost connection the invite may exist all the same.
    const http_status = typeof status === 'number' ? status : 0
    emitInviteDiagnostic(diagnostic, 'post_end', { result: 'failed', http_status })
    // Not awaited, so the cook needn't wait for the clean-up to learn of the failure.
    if (http_status === 0) void deleteUnanswered(request.local_plan_id).catch(() => {})
    throw error
  }
}

/** When only the answer was lost, the invite stands, and nobody knows its link. */
async function deleteUnanswered(localPlanId: string): Promise<void> {
  // No other invite has an id of this kind.
  if (!isStandaloneDishInvitePlanId(localPlanId)) return
  // The invite's own id was in the lost answer, so it is looked up by the plan id that the request
  // carried.
  for (const { id } of await listDishInvites(localPlanId)) await deleteDishInvite(id)
}

/** Sends the pictures that the back end couldn't take from the cook's backup. */
async function completeRecipes(
  { id: inviteId, candidates }: DishInvite,
  sent: SentDish[],
  recipes: Map<Recipe['id'], Recipe>,
  isProven: boolean,
  trouble: Trouble,
): Promise<void> {
  // Equal counts alone prove little, so each candidate is also matched to a sent dish by its
  // recipe id below.
  if (candidates.length !== sent.length) throw new Error('INVITE_RECIPE_CANDIDATES_MISMATCH')
  const sentById = new Map(sent.map(dish => [dish.source_recipe_id, dish]))
  await forEachInviteImageTask(candidates, CANDIDATES_AT_ONCE, trouble, async candidate => {
    const dish = sentById.get(candidate.source_recipe_id)
    const recipe = recipes.get(candidate.source_recipe_id)
    if (!dish || !recipe) throw new Error('INVITE_RECIPE_MISSING')
    const { has_recipe_detail: isReady, recipe_backup_unavailable: lacksBackup } = candidate
    // A dish sent with backup sources counts on them unless the back end reports the backup
    // unavailable; then its pictures go from the phone. Proven data counts on the backup
    // regardless of that flag.
    const countsOnBackup = isProven || (dish.recipe_image_sources !== undefined && !lacksBackup)
    // This code makes `needsNewBackup` true, which lets the cook be offered a new backup.
    if (countsOnBackup && !isReady) throw new Error('INVITE_BACKUP_COPY_NOT_READY')
    if (!isReady && hasPictures(dish.recipe_snapshot)) {
      await sendPictures(inviteId, candidate, recipe, trouble)
    }
  })
}

const hasPictures = ({ image, steps }: InvitedRecipe): boolean => !!image || steps.some(step => step.image)

async function sendPictures(
  inviteId: string,
  { id: candidateId }: DishInviteCandidate,
  recipe: Recipe,
  trouble: Trouble,
): Promise<void> {
  const { images, cleanup } = await prepareRecipeShareImages(recipe)
  try {
    // Preparing takes time, and another task may have failed meanwhile. The `finally` below cleans
    // up after this early return too.
    if (trouble.first) return
    const { uploads } = await createDishInviteRecipeImageUploadUrls(inviteId, candidateId, {
      images: images.map(announcePicture),
    })
    const targets = new Map(uploads.map(target => [target.image_id, target]))
    const areAllWanted = images.every(({ imageId }) => targets.has(imageId))
    // All three conditions are needed. For the pictures cover and step, a reply of cover twice has
    // the right length, 2, but only 1 distinct target. A reply of cover and a stranger passes both
    // counts and fails on the missing step.
    if (uploads.length !== images.length || targets.size !== images.length || !areAllWanted) {
      throw new Error('INVITE_RECIPE_UPLOAD_IMAGES_MISMATCH')
    }
    await forEachInviteImageTask(images, PICTURES_AT_ONCE, trouble, async ({ imageId, uri }) => {
      const target = targets.get(imageId)
      if (target) await uploadDishInviteThumbnail(target, uri)
    })
    // Reached only when the picture tasks have ended without an error, so a recipe with a failed
    // upload isn't declared complete.
    await completeDishInviteRecipeImages(inviteId, candidateId)
  } finally {
    await cleanup()
  }
}
