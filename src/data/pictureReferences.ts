import type { CookRecord, NewCookRecord, Recipe, RecipeStep } from '../domain/records'
import { normalizeStringImages } from './cookRecordPhotos'
import { listPersistedRecipeImageUris, persistImageUri, repairLocalImageUri } from './pictureFiles'

// Records hold references to picture files. Before a write these files are made to last; after a read they
// are found again when the app's folder has moved. Nothing found is written back: every load looks again.

type Convert = (reference: string) => string
type RecipePictures = Pick<Partial<Recipe>, 'image' | 'thumbnailImage' | 'steps'>
type RecordPhotos = Pick<Partial<CookRecord>, 'image' | 'images' | 'imageStyles' | 'imageSources'>

/** The recipe, or the changes to one, with pictures that last. */
export async function persistRecipePictures<Given extends RecipePictures>(recipe: Given): Promise<Given> {
  return withRecipePictures(recipe, await convertAll(recipeReferences(recipe), persistImageUri))
}

export async function repairRecipePictures<Given extends RecipePictures>(recipes: Given[]): Promise<Given[]> {
  const find = await findFiles(recipes.flatMap(recipeReferences))
  return recipes.map(recipe => withRecipePictures(recipe, find))
}

function recipeReferences({ image, thumbnailImage, steps }: RecipePictures): string[] {
  return [image, thumbnailImage, ...(steps ?? []).map(stepPicture)].filter(
    reference => !!reference,
  ) as string[]
}

/** Fields that are absent stay absent. */
function withRecipePictures<Given extends RecipePictures>(recipe: Given, convert: Convert): Given {
  const { image, thumbnailImage, steps } = recipe
  const changed = { ...recipe }
  if (image) changed.image = convert(image)
  if (thumbnailImage) changed.thumbnailImage = convert(thumbnailImage)
  if (steps?.some(stepPicture)) {
    changed.steps = steps.map(step => {
      const picture = stepPicture(step)
      return picture ? { ...step, image: convert(picture) } : step
    })
  }
  return changed
}

const stepPicture = (step: RecipeStep): string | undefined => step.image?.trim()

/** The new record with photos that last, its styles and sources under their new references. */
export async function persistNewRecordPhotos(record: NewCookRecord): Promise<NewCookRecord> {
  const { image, images, imageStyles, imageSources, ...rest } = record
  const photos = await persistPhotos(photosOf(record), record)
  return { ...rest, ...withoutEmpty(photos) }
}

/** The same for changes: an empty list of photos is a change too, and absent maps stay absent. */
export async function persistChangedRecordPhotos(changes: Partial<CookRecord>): Promise<Partial<CookRecord>> {
  const { image, images, imageStyles, imageSources } = changes
  if (!images) return image?.trim() ? { ...changes, image: await persistImageUri(image) } : changes
  const photos = await persistPhotos(normalizeStringImages(images), changes)
  return {
    ...changes,
    image: photos.images[0],
    images: photos.images,
    ...(imageStyles && { imageStyles: photos.imageStyles }),
    ...(imageSources && { imageSources: photos.imageSources }),
  }
}

async function persistPhotos(photos: string[], { imageStyles = {}, imageSources = {} }: RecordPhotos) {
  const convert = await convertAll(photos, persistImageUri)
  const images = normalizeStringImages(photos.map(convert))
  const styles = new Map<string, string>()
  for (const photo of photos) {
    const style = imageStyles[photo] ?? imageStyles[convert(photo)]
    if (style && !styles.has(convert(photo))) styles.set(convert(photo), style)
  }
  const sources = Object.entries(imageSources)
    .map(([photo, source]): [string, string] => [convert(photo.trim()), source.trim()])
    .filter(([photo, source]) => source !== '' && images.includes(photo))
  return { images, imageStyles: Object.fromEntries(styles), imageSources: Object.fromEntries(sources) }
}

function withoutEmpty({ images, imageStyles, imageSources }: Awaited<ReturnType<typeof persistPhotos>>) {
  const photos: RecordPhotos = {}
  if (images.length > 0) Object.assign(photos, { image: images[0], images })
  if (Object.keys(imageStyles).length > 0) photos.imageStyles = imageStyles
  if (Object.keys(imageSources).length > 0) photos.imageSources = imageSources
  return photos
}

export async function repairRecordPhotos(records: CookRecord[]): Promise<CookRecord[]> {
  const find = await findFiles(
    records.flatMap(({ imageStyles = {}, imageSources = {}, ...record }) => [
      ...photosOf(record),
      ...Object.keys(imageStyles),
      ...Object.entries(imageSources).flat(),
    ]),
  )
  return records.map(record => withFoundPhotos(record, find))
}

function withFoundPhotos(record: CookRecord, find: Convert): CookRecord {
  const photos = photosOf(record)
  if (photos.length === 0) return record
  const { imageStyles, imageSources } = record
  const images = normalizeStringImages(photos.map(find))
  return {
    ...record,
    image: images[0],
    images,
    imageStyles: imageStyles && mapEntries(imageStyles, (photo, style) => [find(photo), style]),
    imageSources: imageSources && mapEntries(imageSources, (photo, source) => [find(photo), find(source)]),
  }
}

/** The list, or the cover of a record that has none. */
function photosOf({ image, images = [] }: RecordPhotos): string[] {
  const photos = normalizeStringImages(images)
  return photos.length > 0 ? photos : normalizeStringImages([image])
}

function mapEntries(
  map: Record<string, string>,
  change: (key: string, value: string) => [string, string],
): Record<string, string> {
  return Object.fromEntries(Object.entries(map).map(([key, value]) => change(key, value)))
}

/** One look into the folder answers for most pictures of a long list; only the others are searched for. */
async function findFiles(references: string[]): Promise<Convert> {
  if (references.length === 0) return reference => reference
  const present = new Set(await listPersistedRecipeImageUris())
  return convertAll(
    references.filter(reference => !present.has(reference)),
    repairLocalImageUri,
  )
}

/** Converts each reference once and tells what became of it; any other stays as it is. */
async function convertAll(
  references: string[],
  convert: (reference: string) => Promise<string>,
): Promise<Convert> {
  const converted = new Map<string, string>()
  await Promise.all(
    [...new Set(references)].map(async reference => {
      converted.set(reference, await convert(reference))
    }),
  )
  return reference => converted.get(reference) ?? reference
}
