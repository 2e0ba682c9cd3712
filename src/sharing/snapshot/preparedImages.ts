import { downloadPicture } from '../../data/pictureFiles'
import { type PictureToSend, preparePicture } from '../../data/picturesToSend'
import { isWebAddress } from '../../domain/webAddresses'
import { clock } from '../../platform/clock'
import { cacheDirectory, deleteFile, fileInfo } from '../../platform/files'
import { randomUUID } from '../../platform/random'
import { listRecipeImages, type RecipeToShare } from './recipeSnapshot'

export interface PreparedRecipeImages {
  /** The cover first, then those of the steps. */
  images: PictureToSend[]
  /** Deletes the files. To be called once they are sent, and also when that fails. */
  cleanup: () => Promise<void>
}

const SITE_LIMIT_MS = 20_000
const WIDTH = 1600
const MOST_BYTES = 1024 * 1024
const SIZES = [0.82, 0.68, 0.54].map(quality => ({ width: WIDTH, quality }))
/** No picture is left out for its weight. */
const LAST_SIZE = { width: WIDTH, quality: 0.4 }

/**
 * Leaves a lost picture out, which this phone can't show either. When another one fails, nothing of the others stays.
 */
export async function prepareRecipeShareImages(
  recipe: Pick<RecipeToShare, 'image' | 'steps'>,
): Promise<PreparedRecipeImages> {
  const files: string[] = []
  const cleanup = async () => {
    await Promise.all(files.splice(0).map(file => deleteFile(file).catch(() => {})))
  }
  try {
    const images: PictureToSend[] = []
    // One by one: an open photo takes some 50 MB.
    for (const { imageId, uri } of listRecipeImages(recipe)) {
      const source = await findPicture(uri, files)
      if (!source) continue
      const image = await preparePicture(imageId, source, SIZES, MOST_BYTES).catch(() =>
        preparePicture(imageId, source, [LAST_SIZE], Number.POSITIVE_INFINITY),
      )
      files.push(image.uri)
      images.push(image)
    }
    return { images, cleanup }
  } catch (error) {
    await cleanup()
    throw error
  }
}

/** The picture as a file, entered into the list when it is a copy; null when it is gone, or its site doesn't give it. */
async function findPicture(uri: string, files: string[]): Promise<string | null> {
  if (uri.startsWith('file:')) return (await fileInfo(uri)).exists ? uri : null
  if (!isWebAddress(uri)) return uri
  const copy = `${cacheDirectory()}recipe-share-${randomUUID()}.img`
  files.push(copy)
  return downloadPicture(uri, copy, clock.limit(SITE_LIMIT_MS)).then(
    () => copy,
    () => null,
  )
}
