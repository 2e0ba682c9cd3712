import { withRecipePictures, withRecordPhotos } from '../../data/pictureReferences'
import type { CookRecord, Recipe } from '../../domain/records'
import type { ExportedCookRecord, ExportedRecipe } from '../payload/backupPayload'

// Android's own backup brings the library to a new phone, but maybe not its pictures. What the library shows there is
// gone, and stands in ours.

type Gone = ReadonlySet<string> | undefined

/** The changes that give a recipe its pictures back; nothing when none is gone or the backup has none either. */
export function recipePicturesForGone(
  local: Recipe,
  exported: ExportedRecipe,
  gone: Gone,
): Partial<Recipe> | undefined {
  const replacements = collect(gone, [
    [local.image, exported.image],
    [local.thumbnailImage, exported.thumbnailImage ?? exported.image],
    ...local.steps.map(({ description, image }, index): Pair => {
      const step = exported.steps?.[index]
      return [image, step?.description === description ? step.image : undefined]
    }),
  ])
  if (replacements.size === 0) return undefined
  const { image, thumbnailImage, steps } = withRecipePictures(local, replacements)
  return { image, thumbnailImage, steps }
}

/** The same for the photos of a cook record. */
export function recordPhotosForGone(
  local: CookRecord,
  exported: ExportedCookRecord,
  gone: Gone,
): Partial<CookRecord> | undefined {
  const photos = (local.images ?? []).map((photo, index): Pair => [photo, exported.images?.[index]])
  const sources = photos.map(
    ([photo = '', restored = '']): Pair => [local.imageSources?.[photo], exported.imageSources?.[restored]],
  )
  const replacements = collect(gone, [...photos, ...sources])
  if (replacements.size === 0) return undefined
  const { images, imageStyles, imageSources } = withRecordPhotos(local, replacements)
  return { images, imageStyles, imageSources }
}

type Pair = [local: string | undefined, restored: string | undefined]

const collect = (gone: Gone, pairs: Pair[]): Map<string, string> =>
  new Map(pairs.filter((pair): pair is [string, string] => !!pair[0] && !!pair[1] && !!gone?.has(pair[0])))
