import { cacheDirectory, deleteFile, fileInfo } from '../platform/files'
import { resizePicture } from '../platform/pictures'
import { randomUUID } from '../platform/random'
import { downloadPicture, repairLocalImageUri } from './pictureFiles'

export interface PictureSize {
  width: number
  quality: number
}

/**
 * Draws a picture smaller and smaller until it takes no more than so many bytes. Gives a new JPEG file in the cache
 * folder, which is the caller's to delete; nothing when the picture can't be drawn or never fits.
 */
export async function drawSmallPicture(
  source: string,
  sizes: PictureSize[],
  mostBytes: number,
): Promise<{ uri: string; sizeBytes: number } | undefined> {
  for (const size of sizes) {
    const uri = await resizePicture(source, size).then(
      picture => picture.uri,
      () => undefined,
    )
    if (!uri) continue
    const { size: sizeBytes = 0 } = await fileInfo(uri)
    if (sizeBytes > 0 && sizeBytes <= mostBytes) return { uri, sizeBytes }
    await deleteFile(uri).catch(() => {})
  }
  return undefined
}

/**
 * A picture as a data address, ready to stand in a page of the app's own. Fails when it can't be had, or doesn't come
 * from the web before the signal.
 */
export async function embedPicture(
  reference: string,
  size: Parameters<typeof resizePicture>[1],
  limit: AbortSignal,
): Promise<string> {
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
