/*
 * Redraws pictures as JPEG in the browser: `resizePicture` decodes the source, works out the
 * target size, has `drawJpeg` paint it and stores the result as a new cache file. `drawJpeg`
 * closes the bitmap it is given, so each bitmap serves for one drawing.
 */
import { cacheDirectory, openFile, readBase64, writeFile } from './files.web'
import type { PictureSize, ResizedPicture } from './pictures'
import { randomUUID } from './random'

export type { PictureSize, ResizedPicture }

export async function resizePicture(
  uri: string,
  options: PictureSize & { quality: number; base64?: boolean },
): Promise<ResizedPicture> {
  const source = uri.startsWith('file:') ? await openFile(uri) : await (await fetch(uri)).blob()
  const picture = await createImageBitmap(source)
  // With `longest` 1000, a picture of 4000 x 3000 gets the scale 0.25 and becomes 1000 x 750; the
  // 1 keeps smaller pictures from growing.
  const scale = options.longest
    ? Math.min(1, options.longest / Math.max(picture.width, picture.height))
    : (options.width ?? picture.width) / picture.width
  const height = options.height ?? Math.max(1, Math.round(picture.height * scale))
  // Follows a height given alone: 4000 x 3000 at height 600 becomes 800 wide. At least 1, since an
  // empty canvas can't be encoded.
  const width = Math.max(1, Math.round(options.width ?? (picture.width * height) / picture.height))
  const drawn = await drawJpeg(
    picture,
    [0, 0, picture.width, picture.height],
    [width, height],
    options.quality,
  )
  const copy = `${cacheDirectory()}${randomUUID()}.jpg`
  await writeFile(copy, drawn)
  return { uri: copy, width, height, base64: options.base64 ? await readBase64(copy) : undefined }
}

/** Draws a part of a picture (left, top, width, height) in the given size. */
export function drawJpeg(
  picture: ImageBitmap,
  part: [number, number, number, number],
  [width, height]: [number, number],
  quality: number,
): Promise<Blob> {
  const canvas = new OffscreenCanvas(width, height)
  const context = canvas.getContext('2d')
  if (!context) throw new Error('The browser has no canvas for pictures')
  context.imageSmoothingQuality = 'high'
  context.drawImage(picture, ...part, 0, 0, width, height)
  // Frees the decoded pixels now and not at some later garbage collection.
  picture.close()
  return canvas.convertToBlob({ type: 'image/jpeg', quality })
}
