import { resolveImageUriForWebPreview } from '../../data/pictureFiles'
import type { Recipe } from '../../domain/records'
import { buildRecipeShareSnapshot, listRecipeImages } from '../../sharing/snapshot/recipeSnapshot'
import type { DishInviteCandidate, InvitedRecipe } from '../dishInvite'

/** A dish as the guests' page shows it before the invite exists: recipe and pictures travel along. */
export interface PreviewCandidate extends DishInviteCandidate {
  recipe_snapshot: InvitedRecipe
  recipe_images: { image_id: string; url: string }[]
}

/** What a page can show by itself. */
const WEB_PICTURE = /^https?:\/\/|^data:image\/(jpeg|png|webp);base64,[a-z0-9+/=\s]+$/i

/** One for each recipe and meal. Fails when one of the pictures can't be shown. */
export async function buildDishInvitePreviewCandidates(
  recipes: Recipe[],
  mealIds: string[],
  showsImages: boolean,
): Promise<PreviewCandidate[]> {
  const candidates: PreviewCandidate[] = []
  for (const recipe of recipes) {
    const recipe_snapshot = inviteSnapshot(recipe)
    const recipe_images: PreviewCandidate['recipe_images'] = []
    for (const { imageId, uri } of listRecipeImages(recipe)) {
      const url = await resolveImageUriForWebPreview(uri)
      if (!WEB_PICTURE.test(url)) throw new Error('INVITE_PREVIEW_IMAGE_UNAVAILABLE')
      recipe_images.push({ image_id: imageId, url })
    }
    const cover = recipe_images.find(({ image_id }) => image_id === 'cover')?.url
    for (const [place, meal_type] of (mealIds.length > 0 ? mealIds : ['']).entries()) {
      candidates.push({
        id: `${recipe.id}:${meal_type || place}`,
        source_recipe_id: recipe.id,
        name: recipe_snapshot.name,
        category: recipe_snapshot.category,
        meal_type,
        image_url: (showsImages && cover) || '',
        has_recipe_detail: true,
        recipe_snapshot,
        recipe_images,
      })
    }
  }
  return candidates
}

export function inviteSnapshot(recipe: Recipe): InvitedRecipe {
  const { createdAt } = recipe
  return { ...buildRecipeShareSnapshot(recipe), ...(createdAt && { createdAt }) }
}

/** What a page takes without trouble. */
const MOST_PICTURE_LETTERS = 20 * 1024 * 1024

/** The same for a whole selection: dishes whose pictures fail, or that come when there are too many, go without. */
export async function buildPreviewSelection(
  recipes: Recipe[],
  mealIds: string[],
  showsImages: boolean,
  signal?: AbortSignal,
): Promise<PreviewCandidate[]> {
  const selection: PreviewCandidate[] = []
  let letters = 0
  for (const recipe of recipes) {
    if (signal?.aborted) break
    const build = (recipe: Recipe) => buildDishInvitePreviewCandidates([recipe], mealIds, showsImages)
    const withoutPictures = { ...recipe, image: undefined, steps: recipe.steps.map(toText) }
    const dishes = await build(letters < MOST_PICTURE_LETTERS ? recipe : withoutPictures).catch(() =>
      build(withoutPictures),
    )
    const [{ recipe_images = [] } = {}] = dishes
    letters += recipe_images.reduce((sum, { url }) => sum + url.length, 0)
    selection.push(...dishes)
  }
  return selection
}

const toText = ({ description }: { description: string }) => ({ description })
