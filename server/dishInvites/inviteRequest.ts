import { distinctTexts } from '../../src/domain/distinctTexts'
import { isRecord } from '../../src/domain/json'
import type { DishInvite, DishInviteCandidate, InvitedRecipe } from '../../src/invites/dishInvite'
import { travelsInInvite } from '../../src/invites/invitePictureAddress'
import { readRecipeShareSnapshot } from '../../src/sharing/snapshot/recipeSnapshot'
import { ApiError } from '../http'

const MOST_PICKS = 10
const MOST_RESPONSES = 1000
const MOST_DAYS = 90
const DIGEST = /^[\da-f]{64}$/

/** What the cook writes once, and cook and guests read again. */
export type InviteDetails = Pick<
  DishInvite,
  | 'title'
  | 'invite_note'
  | 'kitchen_name'
  | 'kitchen_avatar_url'
  | 'meal_date'
  | 'meal_type'
  | 'meal_label'
  | 'max_picks'
  | 'max_responses'
> & {
  /** Those that the dishes have, in the order of the cook's library. Dishes without one come last. */
  categories: string[]
}

export interface NewDish
  extends Pick<DishInviteCandidate, 'source_recipe_id' | 'name' | 'category' | 'meal_type' | 'image_url'> {
  recipe: InvitedRecipe
  /** By which the cook's backup may know the dish's picture, the smallest first. */
  digests: string[]
  /** By which it may know the recipe's pictures; null when the phone sends them. */
  sources: { image_id: string; sha256: string; size_bytes: number }[] | null
}

export interface NewInvite {
  localPlanId: string
  details: InviteDetails
  days: number
  dishes: NewDish[]
}

/** Refuses an invite that no app of ours would send. */
export function readNewInvite(body: Record<string, unknown>): NewInvite {
  const candidates = Array.isArray(body.candidates) ? body.candidates : []
  const dishes = candidates.map(readDish)
  const max_picks = readCount(body, 'max_picks', MOST_PICKS)
  if (dishes.length < Math.max(2, max_picks)) {
    throw new ApiError(400, 'Offer at least two dishes, and as many as one guest may choose')
  }
  const title = readText(body, 'title', 80)
  const mealDate = readText(body, 'meal_date', 10)
  if (!title || !/^\d{4}-\d\d-\d\d$/.test(mealDate) || Number.isNaN(Date.parse(mealDate))) {
    throw new ApiError(400, 'Title or date are missing')
  }
  const used = distinctTexts(dishes.map(({ category }) => category))
  const known = distinctTexts(Array.isArray(body.categories) ? body.categories : [])
  return {
    localPlanId: readText(body, 'local_plan_id', 1000),
    details: {
      title,
      invite_note: readText(body, 'invite_note', 240),
      kitchen_name: readText(body, 'kitchen_name', 80),
      kitchen_avatar_url: readPictureAddress(body.kitchen_avatar_url),
      meal_date: mealDate,
      meal_type: readText(body, 'meal_type', 1000),
      meal_label: readText(body, 'meal_label', 1000),
      max_picks,
      max_responses: readCount(body, 'max_responses', MOST_RESPONSES),
      categories: distinctTexts([...known.filter(name => used.includes(name)), ...used]),
    },
    days: readCount(body, 'expires_in_days', MOST_DAYS),
    dishes,
  }
}

function readDish(candidate: unknown): NewDish {
  const dish = isRecord(candidate) ? candidate : {}
  const snapshot = readRecipeShareSnapshot(dish.recipe_snapshot)
  if (!snapshot || !Number.isSafeInteger(dish.source_recipe_id)) {
    throw new ApiError(400, 'A dish has no recipe')
  }
  const { createdAt } = dish.recipe_snapshot as InvitedRecipe
  return {
    source_recipe_id: Number(dish.source_recipe_id),
    name: asText(dish.name) || snapshot.name,
    category: asText(dish.category),
    meal_type: asText(dish.meal_type),
    image_url: readPictureAddress(dish.image_url),
    recipe: { ...snapshot, ...(typeof createdAt === 'string' && { createdAt }) },
    digests: [dish.image_thumbnail_asset_sha256, dish.image_asset_sha256].filter(isDigest),
    sources: Array.isArray(dish.recipe_image_sources) ? dish.recipe_image_sources.filter(isSource) : null,
  }
}

const isDigest = (value: unknown): value is string => typeof value === 'string' && DIGEST.test(value)

const isSource = (value: unknown): value is NonNullable<NewDish['sources']>[number] =>
  isRecord(value) && typeof value.image_id === 'string' && isDigest(value.sha256)

const asText = (value: unknown) => (typeof value === 'string' ? value.trim() : '')

function readText(body: Record<string, unknown>, name: string, mostLetters: number): string {
  const text = asText(body[name])
  if (text.length > mostLetters) throw new ApiError(400, `"${name}" is too long`)
  return text
}

function readCount(body: Record<string, unknown>, name: string, most: number): number {
  const count = Number(body[name])
  if (!Number.isInteger(count) || count < 1 || count > most) {
    throw new ApiError(400, `"${name}" must be 1 to ${most}`)
  }
  return count
}

/** A web address or a small embedded picture; nothing else is ever shown to guests. */
function readPictureAddress(value: unknown): string {
  const address = asText(value)
  return travelsInInvite(address) ? address : ''
}
