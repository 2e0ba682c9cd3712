import type { UploadTarget } from '../backend/sendFile'
import type { RecipeShareSnapshot } from '../sharing/snapshot/recipeSnapshot'
import type { InviteBackupImageSource } from './backedUpPictures/inviteBackupImages'

/** Begins the plan ids of invites that have no plan yet. No two invites share such an id. */
export const STANDALONE_PLAN = 'dish-invite:standalone:'

/** Guests choose among dishes for one meal of a day; the cook makes a menu of their votes. The back end keeps it. */
export interface DishInvite {
  id: string
  /** The plan that the menu is for, or an id of its own for an invite that began without one. */
  local_plan_id: string
  title: string
  invite_note: string
  kitchen_name: string
  /** A web address or a small embedded picture; empty without one. */
  kitchen_avatar_url: string
  /** "2026-07-10" */
  meal_date: string
  /** The ids of its meals, joined by ",". */
  meal_type: string
  /** Their names in the same order, joined by "、" or ", ". */
  meal_label: string
  /** How many dishes one guest may choose. */
  max_picks: number
  /** How many guests may answer. */
  max_responses: number
  response_count: number
  /** A full one still says "collecting". */
  status: 'collecting' | 'confirmed' | 'expired' | 'revoked'
  /** In the results the most voted come first. */
  candidates: DishInviteCandidate[]
  /** Lists of invites have it in place of the candidates. */
  candidate_count?: number
  /** The menu, once it is confirmed. */
  confirmed_items: DishInviteCandidate[]
  responses?: DishInviteResponse[]
}

/** A dish on offer. */
export interface DishInviteCandidate {
  id: string
  /** The cook's recipe. */
  source_recipe_id: number
  name: string
  category: string
  /** The meals that it is offered for, joined by ","; empty for every meal of the invite. */
  meal_type: string
  image_url: string
  /** Guests can read the recipe, pictures included. */
  has_recipe_detail?: boolean
  /** The back end couldn't take the recipe's pictures from the cook's backup. */
  recipe_backup_unavailable?: boolean
  vote_count?: number
  guest_names?: string[]
}

/** What one guest sent. */
export interface DishInviteResponse {
  id: string
  nickname: string
  custom_dish?: string
  /** What they don't eat, for example. */
  note?: string
}

/** A recipe as guests read it. */
export type InvitedRecipe = RecipeShareSnapshot & { createdAt?: string }

/** What the create screen says of a dish; the recipe itself is added as the invite is sent. */
export interface OfferedDish {
  source_recipe_id: number
  name: string
  category: string
  meal_type: string
  description: string
  image_url: string
  image_asset_sha256?: string
  image_thumbnail_asset_sha256?: string
}

export interface DishInviteCreateRequest<Candidate = OfferedDish>
  extends Omit<
    DishInvite,
    'id' | 'status' | 'response_count' | 'candidates' | 'candidate_count' | 'confirmed_items' | 'responses'
  > {
  allow_custom_dish: false
  expires_in_days: 3
  /** All that the library has, in its order: guests find the dishes by them. */
  categories: string[]
  candidates: Candidate[]
}

export type SentDish = OfferedDish & {
  recipe_snapshot: InvitedRecipe
  /** Left out when the phone has to send the pictures itself. */
  recipe_image_sources?: InviteBackupImageSource[]
}

/** Where the back end wants a picture. */
export interface InviteUploadTarget {
  upload: UploadTarget
}
