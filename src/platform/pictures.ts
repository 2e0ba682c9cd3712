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
  try {
    if (options.width) context.resize({ width: options.width })
    const drawn = await context.renderAsync()
    try {
      return await drawn.saveAsync({
        format: SaveFormat.JPEG,
        compress: options.quality,
        base64: options.base64,
      })
    } finally {
      drawn.release()
    }
  } finally {
    // A photo takes some 50 MB while it is open, and nobody else tells how soon it is let go.
    context.release()
  }
}
