import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'

export interface ResizedPicture {
  /** A new file in the cache folder. */
  uri: string
  width: number
  height: number
  base64?: string
}

/** One side, which the other follows; its own size without. */
export interface PictureSize {
  width?: number
  height?: number
  /** In place of a side: neither becomes longer than this, and a smaller picture stays as it is. */
  longest?: number
}

/** Draws a picture anew as JPEG. */
export async function resizePicture(
  uri: string,
  options: PictureSize & { quality: number; base64?: boolean },
): Promise<ResizedPicture> {
  const context = ImageManipulator.manipulate(uri)
  try {
    const { width, height, longest } = options
    if (width || height) context.resize({ width, height })
    if (longest) {
      const whole = await context.renderAsync()
      const isWide = whole.width >= whole.height
      if (Math.max(whole.width, whole.height) > longest) {
        context.resize(isWide ? { width: longest } : { height: longest })
      }
      whole.release()
    }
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
