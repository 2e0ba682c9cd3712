import { isSha256 } from '../../backup/media/digests'
import {
  type BackupMediaDigest,
  readMediaDigestCache,
  readRecipeThumbnailDigestCache,
  withIdentityCache,
} from '../../backup/media/identityCache'
import { imageTypeOf, isWebImageType, SIGNATURE_BYTES } from '../../backup/media/imageSignatures'
import {
  hasReusableMediaDigest,
  type ReusableMediaDigest,
  resolveReusableAppOwnedMediaSource,
  validatedManagedMedia,
} from '../../backup/media/knownMedia'
import {
  isImmutableAppOwnedMediaUri,
  managedLocator,
  mediaIdentity,
  recipeThumbnailCacheKey,
} from '../../backup/media/mediaIdentity'
import { collectSnapshotMediaUris } from '../../data/snapshotMedia'
import type { Recipe } from '../../domain/records'
import { readPart } from '../../platform/files'
import { listRecipeImages } from '../../sharing/snapshot/recipeSnapshot'
import { forEachInviteImageTask } from '../inviteImageTasks'

type InvitedRecipe = Pick<Recipe, 'id' | 'image' | 'thumbnailImage' | 'steps'>

/** A picture of a recipe as an invite names it, so that the back end takes it from the cloud backup. */
export interface InviteBackupImageSource {
  /** "cover", or "step:" and the place of the step. */
  image_id: string
  sha256: string
  size_bytes: number
  content_type: string
  content_md5?: string
}

/** What a cloud backup knows of the pictures that an invite shows. */
export interface PreparedInviteBackupImages {
  /** By the address of a picture. */
  mediaDigests: Map<string, string>
  /** That of the small picture, by the address of the cover. */
  thumbnailDigests: Map<string, string>
  /** By recipe, and only where every picture of it can be taken from the backup. */
  sources: Map<Recipe['id'], InviteBackupImageSource[]>
}

const FILES_AT_ONCE = 8
const MOST_BYTES_OF_RECIPE = 20 * 1024 * 1024

/** `onStart` is called once nobody else works with the pictures' digests any more. */
export function prepareDishInviteBackupImages(
  recipes: InvitedRecipe[],
  onStart?: () => void,
): Promise<PreparedInviteBackupImages> {
  return withIdentityCache(async () => {
    const known = await mapFiles(collectSnapshotMediaUris({ recipes }), value =>
      validatedManagedMedia(value, readMediaDigestCache()),
    )
    const mediaDigests = new Map<string, string>()
    for (const [value, digest] of known) {
      const sha256 = digest?.sha256.trim().toLowerCase()
      if (isSha256(sha256)) mediaDigests.set(value, sha256)
    }
    const sources = await findSources(recipes, known)
    return { mediaDigests, thumbnailDigests: findThumbnails(recipes, mediaDigests), sources }
  }, onStart)
}

/** The recipe's own small picture, or else the one made for the backup while the cover is the same. */
function findThumbnails(recipes: InvitedRecipe[], mediaDigests: Map<string, string>): Map<string, string> {
  const thumbnails = new Map<string, string>()
  for (const { image, thumbnailImage } of recipes) {
    const cover = image?.trim()
    if (!cover) continue
    const own = mediaDigests.get(thumbnailImage?.trim() ?? '')
    const made = readRecipeThumbnailDigestCache()[recipeThumbnailCacheKey(mediaIdentity(cover))]
    const now = mediaDigests.get(cover)
    const isOfCover = now ? now === made?.sourceSha256 : !managedLocator(cover)
    const thumbnail = own ?? (isOfCover ? made?.thumbnailSha256 : undefined)
    if (isSha256(thumbnail)) thumbnails.set(cover, thumbnail)
  }
  return thumbnails
}

async function findSources(
  recipes: InvitedRecipe[],
  known: Map<string, BackupMediaDigest | undefined>,
): Promise<PreparedInviteBackupImages['sources']> {
  const values = new Set(recipes.flatMap(recipe => listRecipeImages(recipe).map(({ uri }) => uri)))
  const verified = await mapFiles(values, value => verify(value, known.get(value)))
  const sources: PreparedInviteBackupImages['sources'] = new Map()
  for (const recipe of recipes) {
    const slots = listRecipeImages(recipe)
    const images = slots.flatMap(({ imageId, uri }) => {
      const digest = verified.get(uri)
      return digest ? [describe(imageId, digest)] : []
    })
    const isComplete = images.length > 0 && images.length === slots.length
    if (isComplete && fitInvite(images)) sources.set(recipe.id, images)
  }
  return sources
}

/** Whether an invite takes so much of one recipe. */
export const fitInvite = (images: InviteBackupImageSource[]): boolean =>
  images.reduce((sum, { size_bytes }) => sum + size_bytes, 0) <= MOST_BYTES_OF_RECIPE

const describe = (
  imageId: string,
  { sha256, size, mimeType, contentMd5 }: ReusableMediaDigest,
): InviteBackupImageSource => ({
  image_id: imageId,
  sha256: sha256.toLowerCase(),
  size_bytes: size,
  content_type: mimeType,
  content_md5: contentMd5,
})

/** The digest of a picture that guests can see and that is still what the backup holds. */
async function verify(
  value: string,
  digest: BackupMediaDigest | undefined,
): Promise<ReusableMediaDigest | undefined> {
  const isFit = hasReusableMediaDigest(digest) && digest.size > 0 && isWebImageType(digest.mimeType)
  if (!isFit || !isImmutableAppOwnedMediaUri(value)) return undefined
  if (managedLocator(value)) return digest
  const file = await resolveReusableAppOwnedMediaSource(value, digest)
  const start = file && (await readPart(file.sourceUri, 0, SIGNATURE_BYTES).catch(() => undefined))
  return start && imageTypeOf(start) === digest.mimeType ? digest : undefined
}

async function mapFiles<Result>(
  values: Iterable<string>,
  work: (value: string) => Promise<Result>,
): Promise<Map<string, Result>> {
  const results = new Map<string, Result>()
  await forEachInviteImageTask([...values], FILES_AT_ONCE, {}, async value => {
    results.set(value, await work(value))
  })
  return results
}
