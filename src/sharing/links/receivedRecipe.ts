import type { DatabaseValue } from '../../data/DatabaseProvider'
import { trimmed } from '../../domain/json'
import {
  cleanupRecipeShareImages,
  downloadRecipeShareImages,
  type RecipeShareImageEntry,
} from '../snapshot/receivedImages'
import {
  mapRecipeShareToLocalRecipe,
  type RecipeShareSnapshot,
  readRecipeShareSnapshot,
} from '../snapshot/recipeSnapshot'
import type { PublicRecipeShare } from './recipeShareLinks'

/** A recipe that somebody else has shared. */
export interface ReceivedRecipe {
  /** The same for everybody who opens the link; empty when the back end gives none. */
  shareId: string
  recipe: RecipeShareSnapshot
  images: RecipeShareImageEntry[]
}

/** Null for a share without a named recipe. */
export function readReceivedRecipe({ share_id, recipe, images }: PublicRecipeShare): ReceivedRecipe | null {
  const snapshot = readRecipeShareSnapshot(recipe)
  return snapshot && { shareId: trimmed(share_id), recipe: snapshot, images }
}

export interface SavedRecipe {
  id: number
  /** Others were saved from the same link, in another window: while the pictures came, or just before this one. */
  outcome: 'added' | 'savedMeanwhile' | 'overtaken'
}

/** Brings the recipe into the library, which holds it only once. When that fails, no picture stays either. */
export async function saveReceivedRecipe(
  { shareId, recipe, images }: ReceivedRecipe,
  { addRecipe, getRecipeBySourceShareId }: Pick<DatabaseValue, 'addRecipe' | 'getRecipeBySourceShareId'>,
): Promise<SavedRecipe> {
  const files = await downloadRecipeShareImages(images)
  async function findSaved(outcome: SavedRecipe['outcome']): Promise<SavedRecipe | null> {
    const found = await getRecipeBySourceShareId(shareId)
    return found && { id: found.id, outcome }
  }
  let saved: SavedRecipe | null = null
  try {
    saved = await findSaved('savedMeanwhile')
    if (saved) return saved
    const own = mapRecipeShareToLocalRecipe({ share_id: shareId, recipe }, files)
    try {
      saved = { id: await addRecipe(own), outcome: 'added' }
    } catch (error) {
      saved = await findSaved('overtaken')
      if (!saved) throw error
    }
    return saved
  } finally {
    if (saved?.outcome !== 'added') await cleanupRecipeShareImages(files)
  }
}
