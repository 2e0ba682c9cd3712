import { type PictureToSend, preparePicture } from '../../data/picturesToSend'
import { PictureTooLargeError } from '../../data/smallPictures'
import { isStorageFull } from '../../domain/storageFull'
import { deleteFile, fileInfo } from '../../platform/files'
import { type ImportImage, MOST_IMPORT_IMAGES } from '../importInput'
import { RecipeImportUploadError } from './uploadError'

/** A picked photo with the JPEG that is made of it for the way. */
export interface PreparedImportImage extends PictureToSend {
  /** The picked file, which stays as it is. */
  localUri: string
}

const MOST_BYTES = 2 * 1024 * 1024
const SIZES = [0.92, 0.82, 0.72, 0.62, 0.52, 0.42, 0.32].map(quality => ({ longest: 2048, quality }))

/** Gives them in their order. When one fails, nothing of the others stays. */
export async function prepareRecipeImportImages(images: ImportImage[]): Promise<PreparedImportImage[]> {
  requireImageCount(images)
  const inOrder = [...images].sort((a, b) => a.order - b.order)
  const ids = new Set<string>()
  for (const { id } of inOrder) {
    if (!/^[\w-]{1,64}$/.test(id) || ids.has(id)) {
      throw new RecipeImportUploadError('RECIPE_IMPORT_IMAGE_ID_INVALID')
    }
    ids.add(id)
  }
  const prepared: PreparedImportImage[] = []
  try {
    // One by one: an open photo takes some 50 MB.
    for (const image of inOrder) prepared.push(await prepareImage(image))
    return prepared
  } catch (error) {
    await deletePreparedFiles(prepared).catch(() => {})
    throw error
  }
}

export function requireImageCount({ length }: readonly unknown[]): void {
  if (length < 1 || length > MOST_IMPORT_IMAGES) {
    throw new RecipeImportUploadError('RECIPE_IMPORT_IMAGE_COUNT_INVALID')
  }
}

export async function deletePreparedFiles(prepared: PreparedImportImage[]): Promise<void> {
  for (const { uri } of prepared) if ((await fileInfo(uri)).exists) await deleteFile(uri)
}

async function prepareImage({ id, localUri }: ImportImage): Promise<PreparedImportImage> {
  const picture = await preparePicture(id, localUri, SIZES, MOST_BYTES).catch(error => {
    if (error instanceof PictureTooLargeError)
      throw new RecipeImportUploadError('RECIPE_IMPORT_IMAGE_TOO_LARGE')
    console.warn('[recipeImport] A photo could not be opened', error)
    throw isStorageFull(error) ? error : new RecipeImportUploadError('RECIPE_IMPORT_IMAGE_PREPARE_FAILED')
  })
  return { ...picture, localUri }
}
