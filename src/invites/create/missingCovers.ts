/*
 * Adds covers to an invite that already exists. Candidates without an image are paired with local
 * recipes by recipe id, and each cover found is shrunk, uploaded and attached. Errors are gathered
 * until all covers have been tried, and then the first is thrown.
 */
import type { Recipe } from '../../domain/records'
import type { DishInvite } from '../dishInvite'
import { attachDishInviteImage, createDishInviteImageUploadUrl } from '../dishInviteApi'
import {
  cleanupDishInviteThumbnail,
  prepareDishInviteThumbnail,
  uploadDishInviteThumbnail,
} from '../inviteImages'
import { forEachInviteImageTask } from '../inviteImageTasks'

const COVERS_AT_ONCE = 3

/** Sends small pictures of the dishes that the invite lists without one. Fails in the end when one of them failed. */
export async function uploadMissingInviteImages(
  { id: inviteId, candidates }: DishInvite,
  recipes: Recipe[],
  known: { has(cover: string): boolean },
): Promise<void> {
  const bare = new Map(
    candidates.filter(dish => !dish.image_url).map(dish => [dish.source_recipe_id, dish.id]),
  )
  // Left out are recipes whose candidate has an image or is absent, blank covers, and covers that
  // `known` already holds.
  const missing = recipes.flatMap(({ id, image }) => {
    const [candidateId, cover] = [bare.get(id), image?.trim()]
    return candidateId && cover && !known.has(cover) ? [{ candidateId, cover }] : []
  })
  // In the order in which they occur, which may differ from the order of the dishes.
  const failures: unknown[] = []
  // One failed picture keeps none of the others from being sent.
  await forEachInviteImageTask(missing, COVERS_AT_ONCE, {}, ({ candidateId, cover }) =>
    sendCover(inviteId, candidateId, cover).catch(error => void failures.push(error)),
  )
  if (failures.length > 0) throw failures[0]
}

async function sendCover(inviteId: string, candidateId: string, cover: string): Promise<void> {
  const thumbnail = await prepareDishInviteThumbnail(cover)
  // A cover that yields no thumbnail is passed over and doesn't count as a failure.
  if (!thumbnail) return
  const { uri, contentType: content_type, sizeBytes: size_bytes } = thumbnail
  try {
    const target = await createDishInviteImageUploadUrl(inviteId, candidateId, { content_type, size_bytes })
    await uploadDishInviteThumbnail(target, uri)
    // Attaching comes last, so the invite doesn't refer to a picture whose upload failed.
    await attachDishInviteImage(inviteId, candidateId, { asset_key: target.asset_key, size_bytes })
  } finally {
    await cleanupDishInviteThumbnail(uri)
  }
}
