import { bytesToHex } from '@noble/hashes/utils.js'
import { isStorageFull } from '../../domain/storageFull'
import { sha256 } from '../../platform/digests'
import { deleteFile, fileInfo, readPart } from '../../platform/files'
import { resizePicture } from '../../platform/pictures'
import { type ImportImage, MOST_IMPORT_IMAGES } from '../importInput'
import { RecipeImportUploadError } from './uploadError'

/** A picked photo with the JPEG that is made of it for the way. */
export interface PreparedImportImage {
  imageId: string
  /** The picked file, which stays as it is. */
  localUri: string
  uploadUri: string
  order: number
  contentType: 'image/jpeg'
  sizeBytes: number
  sha256: string
}

const LONGEST_SIDE = 2048
const MOST_BYTES = 2 * 1024 * 1024
/** Tried in turn until the file is small enough. */
const QUALITIES = [0.92, 0.82, 0.72, 0.62, 0.52, 0.42, 0.32]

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
  for (const { uploadUri, localUri } of prepared) await deleteGenerated(uploadUri, localUri)
}

async function deleteGenerated(uri: string, localUri: string): Promise<void> {
  if (uri !== localUri && (await fileInfo(uri)).exists) await deleteFile(uri)
}

async function prepareImage({ id, localUri, order }: ImportImage): Promise<PreparedImportImage> {
  let uploadUri = localUri
  /** Always from the photo itself, so that no quality is lost twice. */
  const draw = async (quality: number, size: { width?: number; height?: number } = {}) => {
    await deleteGenerated(uploadUri, localUri)
    const drawn = await resizePicture(localUri, { ...size, quality }).catch(error => {
      console.warn('[recipeImport] A photo could not be opened', error)
      throw isStorageFull(error) ? error : new RecipeImportUploadError('RECIPE_IMPORT_IMAGE_PREPARE_FAILED')
    })
    uploadUri = drawn.uri
    return drawn
  }
  try {
    const [best = 1, ...lower] = QUALITIES
    const { width, height } = await draw(best)
    const isTooLarge = Math.max(width, height) > LONGEST_SIDE
    const size = isTooLarge ? { [width >= height ? 'width' : 'height']: LONGEST_SIDE } : {}
    if (isTooLarge) await draw(best, size)
    let sizeBytes = await measure(uploadUri)
    for (const quality of lower) {
      if (sizeBytes <= MOST_BYTES) break
      await draw(quality, size)
      sizeBytes = await measure(uploadUri)
    }
    if (sizeBytes === 0) throw new RecipeImportUploadError('RECIPE_IMPORT_IMAGE_PREPARE_FAILED')
    if (sizeBytes > MOST_BYTES) throw new RecipeImportUploadError('RECIPE_IMPORT_IMAGE_TOO_LARGE')
    const digest = bytesToHex(sha256(await readPart(uploadUri, 0, sizeBytes)))
    return { imageId: id, localUri, uploadUri, order, contentType: 'image/jpeg', sizeBytes, sha256: digest }
  } catch (error) {
    await deleteGenerated(uploadUri, localUri)
    throw error
  }
}

async function measure(uri: string): Promise<number> {
  const { isDirectory, size = 0 } = await fileInfo(uri)
  return isDirectory ? 0 : size
}
