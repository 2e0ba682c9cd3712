import type { CookRecord, NewCookRecord, Recipe, RecipeStep } from '../domain/records'
import { deleteFile } from '../platform/files'
import { normalizeStringImages } from './cookRecordPhotos'
import { keepPicture, listPersistedRecipeImageUris, pictureFolder, repairLocalImageUri } from './pictureFiles'

// Records hold references to picture files. Before a write these files are made to last, or the write fails; after
// a read they are found again when the app's folder has moved. Nothing found is written back: each read looks again.

/** What became of references that are others now. */
type Changes = ReadonlyMap<string, string>
type RecipePictures = Pick<Partial<Recipe>, 'image' | 'thumbnailImage' | 'steps'>
type RecordPhotos = Pick<Partial<CookRecord>, 'image' | 'images' | 'imageStyles' | 'imageSources'>

/** The recipe, or the changes to one, with pictures that last. */
export async function persistRecipePictures<Given extends RecipePictures>(recipe: Given): Promise<Given> {
  return withRecipePictures(recipe, await keepAll(recipeReferences([recipe])))
}

export async function repairRecipePictures<Given extends RecipePictures>(recipes: Given[]): Promise<Given[]> {
  const moved = await findMovedFiles(recipeReferences(recipes))
  return moved.size > 0 ? recipes.map(recipe => withRecipePictures(recipe, moved)) : recipes
}

function recipeReferences(recipes: RecipePictures[]): string[] {
  const references: (string | undefined)[] = []
  for (const { image, thumbnailImage, steps } of recipes) {
    references.push(image, thumbnailImage)
    for (const step of steps ?? []) references.push(stepPicture(step))
  }
  return references.filter(reference => !!reference) as string[]
}

/** The recipe with the references that are others now. Fields that are absent stay absent. */
export function withRecipePictures<Given extends RecipePictures>(recipe: Given, changes: Changes): Given {
  const { image, thumbnailImage, steps } = recipe
  const changed = { ...recipe }
  if (image) changed.image = changes.get(image) ?? image
  if (thumbnailImage) changed.thumbnailImage = changes.get(thumbnailImage) ?? thumbnailImage
  if (steps) {
    changed.steps = steps.map(step => {
      const picture = changes.get(stepPicture(step) ?? '')
      return picture === undefined ? step : { ...step, image: picture }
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
  if (!images) return image?.trim() ? { ...changes, image: await keepPicture(image) } : changes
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
  const changes = await keepAll(photos)
  const lasting = (photo: string) => changes.get(photo) ?? photo
  const images = normalizeStringImages(photos.map(lasting))
  const styles = new Map<string, string>()
  for (const photo of photos) {
    const style = imageStyles[photo] ?? imageStyles[lasting(photo)]
    if (style && !styles.has(lasting(photo))) styles.set(lasting(photo), style)
  }
  const sources = Object.entries(imageSources)
    .map(([photo, source]): [string, string] => [lasting(photo.trim()), source.trim()])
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

/** The records as they are read from the database: their lists of photos are in order. */
export async function repairRecordPhotos(records: CookRecord[]): Promise<CookRecord[]> {
  const moved = await findMovedFiles(
    records.flatMap(({ images = [], imageSources = {} }) => [...images, ...Object.values(imageSources)]),
  )
  return moved.size > 0 ? records.map(record => withRecordPhotos(record, moved)) : records
}

/** The record with the references that are others now. Its list of photos decides, not its cover. */
export function withRecordPhotos<Given extends RecordPhotos>(record: Given, changes: Changes): Given {
  const { images, imageStyles, imageSources } = record
  if (!images) return record
  const changed = (photo: string) => changes.get(photo) ?? photo
  const photos = normalizeStringImages(images.map(changed))
  return {
    ...record,
    image: photos[0],
    images: photos,
    imageStyles: imageStyles && mapEntries(imageStyles, (photo, style) => [changed(photo), style]),
    imageSources:
      imageSources && mapEntries(imageSources, (photo, source) => [changed(photo), changed(source)]),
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

let look: Promise<Set<string>> | undefined

/** One look into the folder answers for the pictures of long lists; those that load side by side share it. */
function lookIntoFolder(): Promise<Set<string>> {
  look ??= listPersistedRecipeImageUris()
    .then(uris => new Set(uris))
    .finally(() => {
      look = undefined
    })
  return look
}

/** Up to here it is quicker to look for each file than to list a folder of thousands. */
const FEW_REFERENCES = 30

async function findMovedFiles(references: string[]): Promise<Changes> {
  if (references.length <= FEW_REFERENCES) return convertAll(references, repairLocalImageUri)
  const present = await lookIntoFolder()
  return convertAll(
    references.filter(reference => !present.has(reference)),
    async reference => {
      const [, name] = /^file:.*\/recipe_images\/([^/?#]+)$/.exec(reference) ?? []
      const here = `${pictureFolder()}${name}`
      return name && present.has(here) ? here : repairLocalImageUri(reference)
    },
  )
}

/** Makes all pictures last. When one can't be copied, no copy of the others stays either. */
async function keepAll(references: string[]): Promise<Changes> {
  const copies = new Map<string, string>()
  const outcomes = await Promise.allSettled(
    [...new Set(references)].map(async reference => {
      const kept = await keepPicture(reference)
      if (kept !== reference) copies.set(reference, kept)
    }),
  )
  const failure = outcomes.find(outcome => outcome.status === 'rejected')
  if (!failure) return copies
  await Promise.allSettled([...copies.values()].map(deleteFile))
  throw failure.reason
}

/** Converts each reference once. */
async function convertAll(
  references: string[],
  convert: (reference: string) => Promise<string>,
): Promise<Changes> {
  const changes = new Map<string, string>()
  await Promise.all(
    [...new Set(references)].map(async reference => {
      const converted = await convert(reference)
      if (converted !== reference) changes.set(reference, converted)
    }),
  )
  return changes
}
