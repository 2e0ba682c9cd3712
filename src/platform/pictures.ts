import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'

export interface ResizedPicture {
  /** A new file in the cache folder. */
  uri: string
  width: number
  height: number
  base64?: string
}

/** Draws a picture anew as JPEG, in the given width (its height follows) or in its own size without one. */
export async function resizePicture(
  uri: string,
  options: { width?: number; quality: number; base64?: boolean },
): Promise<ResizedPicture> {
  const context = ImageManipulator.manipulate(uri)
  if (options.width) context.resize({ width: options.width })
  const drawn = await context.renderAsync()
  return drawn.saveAsync({ format: SaveFormat.JPEG, compress: options.quality, base64: options.base64 })
}
