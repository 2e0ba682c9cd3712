import type { MediaDigest } from '../../backup/cloud/cloudBackupManifest'
import type { BackedUpRecipe } from '../../backup/matchingBackup'
import { isSha256 } from '../../backup/media/digests'
import { isWebImageType } from '../../backup/media/imageSignatures'
import { managedDocumentRelativePath } from '../../data/pictureFiles'
import type { Recipe } from '../../domain/records'
import { listRecipeImages } from '../../sharing/snapshot/recipeSnapshot'
import {
  fitInvite,
  type InviteBackupImageSource,
  type PreparedInviteBackupImages,
} from './inviteBackupImages'

/** By recipe id. Missing are the recipes with a picture that the back end can't take from the backup. */
export type InviteRecipeMedia = Record<string, RecipeMedia>

export interface RecipeMedia {
  images: InviteBackupImageSource[]
  /** Of the recipe's small picture in the backup. */
  thumbnailSha256?: string
}

const MOST_RECIPE_IMAGES = 101

/** Finds the pictures of recipes in a backup. On the phone they must lie in the app's folders. */
export function recipeMediaForSnapshot(recipes: BackedUpRecipe[], media: MediaDigest[]): InviteRecipeMedia {
  const pictures = new Map(media.filter(canBeShown).map(picture => [`blob://${picture.sha256}`, picture]))
  const recipeMedia: InviteRecipeMedia = {}
  for (const { id, onPhone, inBackup } of recipes) {
    const local = listRecipeImages(onPhone)
    const images = listRecipeImages(inBackup).flatMap(({ imageId, uri }) => {
      const picture = pictures.get(uri)
      return picture ? [describe(imageId, picture)] : []
    })
    const isComplete =
      images.length === local.length &&
      images.every(({ image_id }, index) => image_id === local[index]?.imageId)
    const isOwn = local.every(({ uri }) => managedDocumentRelativePath(uri) !== undefined)
    if (!isComplete || !isOwn || images.length > MOST_RECIPE_IMAGES || !fitInvite(images)) continue
    const thumbnailSha256 = pictures.get(inBackup.thumbnailImage ?? '')?.sha256
    recipeMedia[id] = { images, thumbnailSha256 }
  }
  return recipeMedia
}

const canBeShown = ({ sha256, mime_type, size_bytes }: MediaDigest): boolean =>
  isSha256(sha256) && isWebImageType(mime_type) && size_bytes > 0

const describe = (
  image_id: string,
  { sha256, size_bytes, mime_type }: MediaDigest,
): InviteBackupImageSource => ({
  image_id,
  sha256,
  size_bytes,
  content_type: mime_type,
})

/** The same for the recipes of one invite, by the addresses that their pictures have on this phone. */
export function preparedImagesForSnapshot(
  { recipeMedia }: { recipeMedia: InviteRecipeMedia },
  selectedRecipes: (Pick<Recipe, 'id'> & Partial<Pick<Recipe, 'image' | 'steps'>>)[],
): PreparedInviteBackupImages {
  const prepared: PreparedInviteBackupImages = {
    mediaDigests: new Map(),
    thumbnailDigests: new Map(),
    sources: new Map(),
  }
  for (const recipe of selectedRecipes) {
    const media = recipeMedia[recipe.id]
    if (!media) continue
    prepared.sources.set(recipe.id, media.images)
    const digests = new Map(media.images.map(({ image_id, sha256 }) => [image_id, sha256]))
    for (const { imageId, uri } of listRecipeImages(recipe)) {
      const sha256 = digests.get(imageId)
      if (sha256) prepared.mediaDigests.set(uri, sha256)
    }
    const cover = recipe.image?.trim()
    if (cover && media.thumbnailSha256) prepared.thumbnailDigests.set(cover, media.thumbnailSha256)
  }
  return prepared
}
