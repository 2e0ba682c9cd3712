import { cacheDirectory, deleteFile, fileInfo } from '../platform/files'
import { type PictureSize, resizePicture } from '../platform/pictures'
import { randomUUID } from '../platform/random'
import { downloadPicture, repairLocalImageUri } from './pictureFiles'

export type DrawnSize = PictureSize & { quality: number }

/** A picture that takes too many bytes in every size that was tried. */
export class PictureTooLargeError extends Error {
  override name = 'PictureTooLargeError'
}

/**
 * Draws a picture in one size after the other, each time from the picture itself, until it takes no more than so many
 * bytes. Gives a new JPEG file in the cache folder, which is the caller's to delete. A size that can't be drawn is passed
 * over; when no other fits, its failure is raised.
 */
export async function shrinkPicture(
  source: string,
  sizes: DrawnSize[],
  mostBytes: number,
): Promise<{ uri: string; sizeBytes: number }> {
  let failure: unknown = new PictureTooLargeError(`${source} takes more than ${mostBytes} bytes`)
  for (const size of sizes) {
    try {
      const { uri } = await resizePicture(source, size)
      const { size: sizeBytes = 0 } = await fileInfo(uri)
      if (sizeBytes > 0 && sizeBytes <= mostBytes) return { uri, sizeBytes }
      await deleteFile(uri).catch(() => {})
      if (sizeBytes === 0) throw new Error(`${source} was drawn without a byte`)
    } catch (error) {
      failure = error
    }
  }
  throw failure
}

/**
 * A picture as a data address, ready to stand in a page of the app's own. Fails when it can't be had, or doesn't come
 * from the web before the signal.
 */
export async function embedPicture(reference: string, size: DrawnSize, limit: AbortSignal): Promise<string> {
  const made: string[] = []
  try {
    let source = `${cacheDirectory()}${randomUUID()}.img`
    if (/^https?:/i.test(reference)) {
      made.push(source)
      await downloadPicture(reference, source, limit)
    } else {
      source = await repairLocalImageUri(reference)
    }
    const { uri, base64 } = await resizePicture(source, { ...size, base64: true })
    made.push(uri)
    if (!base64) throw new Error(`${reference} could not be drawn`)
    return `data:image/jpeg;base64,${base64}`
  } finally {
    await Promise.all(made.map(file => deleteFile(file).catch(() => {})))
  }
}
