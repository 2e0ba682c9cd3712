import { deleteFile, fileInfo } from '../platform/files'
import { resizePicture } from '../platform/pictures'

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
