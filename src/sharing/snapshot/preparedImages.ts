import { bytesToHex } from '@noble/hashes/utils.js'
import { downloadPicture } from '../../data/pictureFiles'
import { clock } from '../../platform/clock'
import { sha256 } from '../../platform/digests'
import { cacheDirectory, deleteFile, fileInfo, readPart } from '../../platform/files'
import { resizePicture } from '../../platform/pictures'
import { randomUUID } from '../../platform/random'
import { listRecipeImages, type RecipeToShare } from './recipeSnapshot'

/** A picture of a recipe, made ready for the way. */
export interface RecipeShareImage {
  /** What the recipe's snapshot calls it. */
  imageId: string
  /** The file to send, for as long as the set isn't cleaned up. */
  uri: string
  contentType: 'image/jpeg'
  sizeBytes: number
  /** 64 hexadecimal digits in lower case. */
  sha256: string
}

export interface PreparedRecipeImages {
  /** The cover first, then those of the steps. */
  images: RecipeShareImage[]
  /** Deletes the files. To be called once they are sent, and also when that fails. */
  cleanup: () => Promise<void>
}

const SITE_LIMIT_MS = 20_000
const WIDTH = 1600
const MOST_BYTES = 1024 * 1024
/** Tried in turn until the file is small enough; the last one does at any size. */
const QUALITIES = [0.82, 0.68, 0.54, 0.4]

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
    const images: RecipeShareImage[] = []
    // One by one: an open photo takes some 50 MB.
    for (const { imageId, uri } of listRecipeImages(recipe)) {
      const source = await findPicture(uri, files)
      if (source) images.push({ imageId, ...(await prepareImage(source, files)) })
    }
    return { images, cleanup }
  } catch (error) {
    await cleanup()
    throw error
  }
}

// Both enter every file that they make into the list.

/** The picture as a file; null when that is gone, or when its site doesn't give it. */
async function findPicture(uri: string, files: string[]): Promise<string | null> {
  if (uri.startsWith('file:')) return (await fileInfo(uri)).exists ? uri : null
  if (!/^https?:/i.test(uri)) return uri
  const copy = `${cacheDirectory()}recipe-share-${randomUUID()}.img`
  files.push(copy)
  return downloadPicture(uri, copy, clock.limit(SITE_LIMIT_MS)).then(
    () => copy,
    () => null,
  )
}

async function prepareImage(source: string, files: string[]): Promise<Omit<RecipeShareImage, 'imageId'>> {
  let drawn = ''
  let sizeBytes = 0
  for (const quality of QUALITIES) {
    drawn = (await resizePicture(source, { width: WIDTH, quality })).uri
    files.push(drawn)
    sizeBytes = (await fileInfo(drawn)).size ?? 0
    if (sizeBytes <= MOST_BYTES) break
  }
  const digest = bytesToHex(sha256(await readPart(drawn, 0, sizeBytes)))
  return { uri: drawn, contentType: 'image/jpeg', sizeBytes, sha256: digest }
}
